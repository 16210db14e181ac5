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
