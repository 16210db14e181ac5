/*
 * Logs contacts, takes a picture of the screen and resizes parts of the interface.
 */
#include "ui/DeveloperHelpers.h"

#include "engine/graphics/Screen.h"
#include "engine/physics/Collider.h"
#include "engine/program/Log.h"

void CollisionLogger::Tell(bool wanted, const char* what, const Collider& other) const {
  if (wanted) Log::Info("{} {} {}", object().Name(), what, other.object().Name());
}

Routine DEV_SCREENSHOT::Take() {
  co_await NextFrame();
  if (Screen::IsOpen()) rawImage->SetTexture(std::make_shared<Texture>(Screen::Read()));
}

void ScaleByRatio::ScaleChildren(const Object& parent) const {
  for (int i = 0; i < parent.ChildCount(); ++i) {
    const Object& child = parent.Child(i);
    // Multiplies the present size, so a second call with 2 makes it four times as large. Children
    // without a rect are still searched.
    if (child.rect()) child.rect()->SetSize(child.rect()->Size() * scaleRatio);
    ScaleChildren(child);
  }
}
