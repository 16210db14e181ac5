/*
 * Enters a group in its element's rect, where LetsUse finds it while walking up from an element to
 * the root. One group that isn't interactable is enough to refuse.
 */
#include "engine/interface/Group.h"

Group::Group() { Rect::Of(*this).m_group = this; }

Group::Group(const Group& other)
    : Component(other),
      m_alpha(other.m_alpha),
      m_interactable(other.m_interactable),
      m_blocksPointers(other.m_blocksPointers) {
  rect().m_group = this;
}

Group::~Group() { rect().m_group = nullptr; }

bool Group::LetsUse(const Object& element) {
  for (const Object* above = &element; above; above = above->Parent())
    if (above->rect() && above->rect()->m_group && !above->rect()->m_group->m_interactable) return false;
  return true;
}
