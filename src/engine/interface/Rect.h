#pragma once

#include "engine/objects/Object.h"

// Where an element hangs in its parent's rectangle. {x, y} is counted from the middle, x to the right and y up; the
// others hang it at an edge and count inwards from there, or stretch it between edges. In a Column, Row or Grid only
// the stretching counts: it fills the room that is left.
struct At {
  float x = 0, y = 0;         // of the pivot, from the anchors
  Vec2 from{0.5f}, to{0.5f};  // the anchors, as shares of the parent: 0 left or bottom, 1 right or top
  Vec2 pivot{0.5f};
  Vec2 margin{0};  // how much shorter than the parent a stretched element is

  static At Left(float x = 0, float y = 0) { return {x, y, {0, 0.5f}, {0, 0.5f}, {0, 0.5f}}; }
  static At Right(float x = 0, float y = 0) { return {-x, y, {1, 0.5f}, {1, 0.5f}, {1, 0.5f}}; }
  static At Top(float y = 0, float x = 0) { return {x, -y, {0.5f, 1}, {0.5f, 1}, {0.5f, 1}}; }
  static At Bottom(float y = 0, float x = 0) { return {x, y, {0.5f, 0}, {0.5f, 0}, {0.5f, 0}}; }
  static At TopLeft(float x = 0, float y = 0) { return {x, -y, {0, 1}, {0, 1}, {0, 1}}; }
  static At TopRight(float x = 0, float y = 0) { return {-x, -y, {1, 1}, {1, 1}, {1, 1}}; }
  static At BottomLeft(float x = 0, float y = 0) { return {x, y, {0, 0}, {0, 0}, {0, 0}}; }
  static At BottomRight(float x = 0, float y = 0) { return {-x, y, {1, 0}, {1, 0}, {1, 0}}; }

  // From edge to edge, with margins.
  static At Fill(float margin = 0) { return Fill(margin, margin, margin, margin); }
  static At Fill(float left, float top, float right, float bottom) {
    return {(left - right) / 2, (bottom - top) / 2, {0, 0}, {1, 1}, Vec2(0.5f), {left + right, top + bottom}};
  }
  static At Across(float margin = 0, float y = 0) { return {0, y, {0, 0.5f}, {1, 0.5f}, Vec2(0.5f), {2 * margin, 0}}; }
  static At AcrossTop(float margin = 0, float y = 0) { return {0, -y, {0, 1}, {1, 1}, {0.5f, 1}, {2 * margin, 0}}; }
  static At AcrossBottom(float margin = 0, float y = 0) { return {0, y, {0, 0}, {1, 0}, {0.5f, 0}, {2 * margin, 0}}; }
  static At Upright(float margin = 0, float x = 0) { return {x, 0, {0.5f, 0}, {0.5f, 1}, Vec2(0.5f), {0, 2 * margin}}; }
  static At UprightLeft(float margin = 0, float x = 0) { return {x, 0, {0, 0}, {0, 1}, {0, 0.5f}, {0, 2 * margin}}; }
  static At UprightRight(float margin = 0, float x = 0) { return {-x, 0, {1, 0}, {1, 1}, {1, 0.5f}, {0, 2 * margin}}; }
  bool StretchesAcross() const { return from.x != to.x; }
  bool StretchesUpright() const { return from.y != to.y; }
};

class Canvas;
class Graphic;
class Group;

// Sets sizes and places that follow from an element's contents: lists, and texts that take the room they need.
class Arranger {
 public:
  virtual void Arrange() = 0;
  virtual bool PlacesChildren() const { return false; }

 protected:
  ~Arranger() = default;
};

// The rectangle of an interface element, in units of the reference resolution. Every component of the interface
// brings one along. Sizes and places are right whenever they are read, also while asleep or inactive.
//
// The place is that of the object's Transform: whoever moves that moves the element, and its anchored position
// follows.
//
// Alone, it holds others together:  Add<Rect>({.at = At::Fill()}, [&] { ... });
class Rect : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;  // others read it when they wake

  struct Settings {
    At at;
    Vec2 size{0};
  };
  void Build(const Settings& settings) { Hang(settings.at, settings.size); }

  Rect();
  Rect(const Rect& other);
  ~Rect() override;

  static Rect& Of(Object& object);  // the object's own, added if there is none
  static Rect& Of(const Component& component) { return Of(component.object()); }

  void Hang(const At& at, Vec2 size);  // a stretched side takes its length from the parent instead

  Vec2 Size() const { return m_size; }
  float Width() const { return m_size.x; }
  float Height() const { return m_size.y; }
  void SetSize(Vec2 size);
  void SetWidth(float width) { SetSize({width, m_size.y}); }
  void SetHeight(float height) { SetSize({m_size.x, height}); }

  Vec2 AnchoredPosition() const;  // of the pivot, from the anchors
  float AnchoredX() const { return AnchoredPosition().x; }
  float AnchoredY() const { return AnchoredPosition().y; }
  void SetAnchoredPosition(Vec2 position);
  void SetAnchoredX(float x) { SetAnchoredPosition({x, AnchoredY()}); }
  void SetAnchoredY(float y) { SetAnchoredPosition({AnchoredX(), y}); }

  Rect* Parent() const;  // none for the rectangle of a canvas
  Vec2 ParentSize() const;
  Vec2 Pivot() const { return m_pivot; }
  void SetPivot(Vec2 pivot);
  bool StretchesAcross() const { return m_from.x != m_to.x; }
  bool StretchesUpright() const { return m_from.y != m_to.y; }

  // The corners, counted from the pivot: local points of the element's Transform.
  Vec2 Min() const { return -m_pivot * m_size; }
  Vec2 Max() const { return (Vec2(1) - m_pivot) * m_size; }
  Vec3 Middle() const;  // in the world; on an overlay canvas that is in screen pixels

  // --- For the parts of the interface ---

  void SetArranger(Arranger* arranger) { m_arranger = arranger; }
  void DropArranger(const Arranger* arranger) {  // if it is still the one
    if (m_arranger == arranger) m_arranger = nullptr;
  }
  void ContentsChanged();  // a child came, went, changed its size or its place among the others, or was switched
  void ParentChanged();    // another one, or another size
  void Stretch(int axis, float room);                        // by a list: fills the room, less its own margin
  void ClipContents(bool clips = true) { m_clips = clips; }  // nothing below is seen outside of it

 private:
  friend class Canvas;
  friend class Graphic;
  friend class Group;
  friend class Walk;
  void Resize(Vec2 size);
  Vec2 AnchorPoint() const;

  Vec2 m_size{0};
  Vec2 m_from{0.5f}, m_to{0.5f}, m_pivot{0.5f};
  Vec2 m_beyond{0};  // the size, less what the anchors span
  Vec2 m_anchor{0};  // where the anchors are, from the parent's pivot
  Arranger* m_arranger = nullptr;
  bool m_arranging = false;
  bool m_clips = false;
  Graphic* m_graphics = nullptr;  // the first of those on the object
  Group* m_group = nullptr;
  Canvas* m_canvas = nullptr;
};
