/*
 * Keeps one object as the picture of a marker's part and lays it out again on each Show. The
 * object is made anew only when it is missing or its sprite or template changes; size, place, turn
 * and colour are set every time. Show returns true when the object is a new one.
 */
#include "ui/markers/IndicatorPart.h"

#include "engine/scenes/Scene.h"

bool IndicatorPicture::Show(const IndicatorPart& part, Object& holder, const MarkerPlace& place,
                            std::optional<float> range, Vec2 at) {
  const bool onScreen = place.OnScreen();
  const IndicatorLook& look = onScreen ? part.onScreen : part.offScreen;
  // A look without a picture borrows the other's, so a part that names it once keeps the same
  // object when it crosses the screen's edge.
  const IndicatorLook& picture = look.HasPicture() ? look : onScreen ? part.offScreen : part.onScreen;
  if (!part.enabled || !picture.HasPicture()) {
    Remove();
    return false;
  }
  const bool isNew = !m_object || m_sprite != picture.sprite || m_template != picture.object;
  if (isNew) Make(picture, holder);
  m_group->BlockPointers(part.raycastTarget);

  const float far = range.value_or(1);
  // Without a range, or with a hidden look, the size is 0: the object stays, and needn't be made
  // again when it returns.
  float size = range && !look.hide ? look.size : 0;
  // With size 2 and range 0.25 this gives 1.5, or 0.5 when reversed.
  if (look.scaleWithRange) size *= look.reverse ? far : 1 - far;
  Transform& transform = m_object->transform();
  transform.SetLocalScale(size);
  transform.SetLocalPosition({at + look.offset, 0});
  transform.SetLocalEulerAngles({0, 0, look.rotation + (!onScreen && part.offScreenRotates ? place.angle : 0)});
  m_group->SetAlpha(look.fadeWithRange ? 1 - far : look.colour.a);
  // Tints the face's own colour and leaves its alpha alone: the look's alpha goes to the group.
  if (m_face) m_face->SetColour(Vec4(m_faceColour) * Vec4(Vec3(look.colour), 1));
  return isNew;
}

void IndicatorPicture::Make(const IndicatorLook& picture, Object& holder) {
  Remove();
  const Inside inside(holder);
  m_object = picture.sprite ? Add<Image>("Sprite", {.sprite = picture.sprite}).object()
                            : Copy(*picture.object, CopyTo{.parent = &holder});
  m_group = m_object->GetOrAdd<Group>();
  m_face = m_object->Find<Graphic>();
  // A template may have its graphic one level down; only the first child is tried.
  if (!m_face && m_object->ChildCount()) m_face = m_object->Child(0).Find<Graphic>();
  if (m_face) {
    m_face->CatchPointers();  // its group decides
    // Kept as it was before any tint: Show multiplies from this each time, so tints don't pile up.
    m_faceColour = m_face->GetColour();
  }
  m_sprite = picture.sprite;
  m_template = picture.object;
}

void IndicatorPicture::Remove() {
  if (m_object) m_object->Destroy();
  // Cleared at once, so that the next Show sees that there is none and makes one.
  m_object = nullptr;
}
