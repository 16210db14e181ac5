/*
 * Keeps an element's size and place in step with its parent and its contents. A new size goes down
 * through Resize to the children's ParentChanged, and up through ContentsChanged to the arrangers
 * of this element and its parent. m_beyond holds what the size adds to the span of the anchors,
 * and m_anchor remembers where they were, so that the anchored position survives when they move.
 */
#include "engine/interface/Rect.h"

namespace {

constexpr float kSame = 1e-4f;  // units; what differs by less isn't worth a new layout

bool Same(Vec2 a, Vec2 b) { return std::abs(a.x - b.x) < kSame && std::abs(a.y - b.y) < kSame; }

}  // namespace

Rect::Rect() {
  object().m_rect = this;
  object().SetLayer(kInterfaceLayer);
  ParentChanged();
}

// The arranger, graphics, group and canvas belong to the original and aren't taken over.
Rect::Rect(const Rect& other)
    : Component(other),
      m_size(other.m_size),
      m_from(other.m_from),
      m_to(other.m_to),
      m_pivot(other.m_pivot),
      m_beyond(other.m_beyond),
      m_anchor(other.m_anchor),
      m_clips(other.m_clips) {
  object().m_rect = this;
}

Rect::~Rect() { object().m_rect = nullptr; }

Rect& Rect::Of(Object& object) { return object.rect() ? *object.rect() : object.With<Rect>(); }

Rect* Rect::Parent() const {
  const Object* parent = object().Parent();
  return parent ? parent->rect() : nullptr;
}

Vec2 Rect::ParentSize() const {
  const Rect* parent = Parent();
  return parent ? parent->Size() : Vec2(0);
}

void Rect::Hang(const At& at, Vec2 size) {
  m_from = at.from;
  m_to = at.to;
  m_pivot = at.pivot;
  const Vec2 span = (at.to - at.from) * ParentSize();
  if (StretchesAcross()) size.x = span.x - at.margin.x;
  if (StretchesUpright()) size.y = span.y - at.margin.y;
  // With At::Fill(10) in a parent 800 wide, the width is 780 and this is -20; at 1000 it becomes
  // 980. Without stretching the span is 0, and this is the size itself.
  m_beyond = size - span;
  m_anchor = AnchorPoint();
  SetAnchoredPosition({at.x, at.y});
  Resize(size);
  // Resize stays silent if the size is the same, but the parent's list must still learn of new
  // stretching.
  if (Rect* parent = Parent()) parent->ContentsChanged();
}

void Rect::SetSize(Vec2 size) {
  const Vec2 span = (m_to - m_from) * ParentSize();
  for (int axis = 0; axis < 2; ++axis)  // a side that stays keeps its margin
    if (size[axis] != m_size[axis]) m_beyond[axis] = size[axis] - span[axis];
  Resize(size);
}

void Rect::SetPivot(Vec2 pivot) {
  m_pivot = pivot;
  // Read before m_anchor changes, as it is counted from there.
  const Vec2 anchored = AnchoredPosition();
  m_anchor = AnchorPoint();
  SetAnchoredPosition(anchored);
  for (int i = 0; i < object().ChildCount(); ++i)
    if (Rect* child = object().Child(i).rect()) child->ParentChanged();
}

// The anchors lie along the pivot's share of the span between them.
Vec2 Rect::AnchorPoint() const {
  const Rect* parent = Parent();
  return parent ? parent->Min() + glm::mix(m_from, m_to, m_pivot) * parent->Size() : Vec2(0);
}

Vec2 Rect::AnchoredPosition() const { return Vec2(transform().LocalPosition()) - m_anchor; }

void Rect::SetAnchoredPosition(Vec2 position) {
  transform().SetLocalPosition({m_anchor + position, transform().LocalPosition().z});
}

Vec3 Rect::Middle() const { return transform().ToWorld({(Min() + Max()) * 0.5f, 0}); }

void Rect::Stretch(int axis, float room) {
  Vec2 size = m_size;
  // m_beyond stays untouched, so a list can call this again and again: room for 300 and a margin
  // of 20 give 280 each time.
  size[axis] = room + m_beyond[axis];
  Resize(size);
}

void Rect::Resize(Vec2 size) {
  if (Same(size, m_size)) return;
  m_size = size;
  // The children come first, so that the arranger below measures them at their new sizes.
  for (int i = 0; i < object().ChildCount(); ++i)
    if (Rect* child = object().Child(i).rect()) child->ParentChanged();
  if (m_arranging) return;  // the own contents ask for this size; see below
  ContentsChanged();
  if (Rect* parent = Parent()) parent->ContentsChanged();
}

void Rect::ContentsChanged() {
  // Arrange resizes this element and its children, which leads back here; the flag ends that
  // circle.
  if (!m_arranger || m_arranging) return;
  const Vec2 before = m_size;
  m_arranging = true;
  m_arranger->Arrange();
  m_arranging = false;
  if (Rect* parent = Parent(); parent && !Same(m_size, before)) parent->ContentsChanged();
}

void Rect::ParentChanged() {
  const Vec2 anchored = AnchoredPosition();
  m_anchor = AnchorPoint();
  SetAnchoredPosition(anchored);
  const Rect* parent = Parent();
  if (parent && parent->m_arranger && parent->m_arranger->PlacesChildren()) return;  // that sets the size too
  // Without stretching this yields the size it had, and Resize returns at once.
  Resize((m_to - m_from) * ParentSize() + m_beyond);
}
