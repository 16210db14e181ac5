/*
 * Lets one name, Tween, start movements of rects, groups, graphics and images. The static type of
 * the argument picks a small wrapper, whose methods hand TweenValue a getter, a setter, the object
 * and the goal. What comes back is a TweenOf, on which the caller chains duration, easing and the
 * like. The wrappers hold only references, so the element has to outlive them.
 */
#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/time/Tween.h"

// Movements of the interface:
//
//   Tween(group).FadeTo(0).For(0.5f).RealTime();
//   Tween(card.rect()).MoveTo({0, 0}).From({-800, 0}).Ease(Ease::OutBack).For(0.3f);
//
// To scale or turn an element, move its transform.

class RectTweens {
 public:
  explicit RectTweens(Rect& rect) : m_rect(rect) {}
  TweenOf<Vec2> MoveTo(Vec2 anchoredPosition) const {
    return TweenValue<&Rect::AnchoredPosition, &Rect::SetAnchoredPosition>(m_rect, anchoredPosition);
  }
  TweenOf<float> MoveToX(float x) const { return TweenValue<&Rect::AnchoredX, &Rect::SetAnchoredX>(m_rect, x); }
  TweenOf<float> MoveToY(float y) const { return TweenValue<&Rect::AnchoredY, &Rect::SetAnchoredY>(m_rect, y); }
  TweenOf<Vec2> SizeTo(Vec2 size) const { return TweenValue<&Rect::Size, &Rect::SetSize>(m_rect, size); }

 private:
  Rect& m_rect;
};
inline RectTweens Tween(Rect& rect) { return RectTweens(rect); }

class GroupTweens {
 public:
  explicit GroupTweens(Group& group) : m_group(group) {}
  TweenOf<float> FadeTo(float alpha) const { return TweenValue<&Group::Alpha, &Group::SetAlpha>(m_group, alpha); }

 private:
  Group& m_group;
};
inline GroupTweens Tween(Group& group) { return GroupTweens(group); }

class GraphicTweens {
 public:
  explicit GraphicTweens(Graphic& graphic) : m_graphic(graphic) {}
  TweenOf<float> FadeTo(float alpha) const { return TweenValue<&Graphic::Alpha, &Graphic::SetAlpha>(m_graphic, alpha); }
  TweenOf<Colour> ColourTo(Colour colour) const {
    return TweenValue<&Graphic::GetColour, &Graphic::SetColour>(m_graphic, colour);
  }

 private:
  Graphic& m_graphic;
};
inline GraphicTweens Tween(Graphic& graphic) { return GraphicTweens(graphic); }

// Fill needs the Image itself, while the base's reference is private and knows only a Graphic;
// hence the second one.
class ImageTweens : public GraphicTweens {
 public:
  explicit ImageTweens(Image& image) : GraphicTweens(image), m_image(image) {}
  TweenOf<float> FillTo(float share) const { return TweenValue<&Image::Fill, &Image::SetFill>(m_image, share); }

 private:
  Image& m_image;
};
// An Image fits the Graphic overload too, but this is the closer match. Through a Graphic& the
// other is taken, without FillTo.
inline ImageTweens Tween(Image& image) { return ImageTweens(image); }
