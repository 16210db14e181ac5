#pragma once

#include "characters/player/OutOfTheWay.h"
#include "characters/player/PlayerView.h"
#include "engine/cameras/Camera.h"

// On what stands across the way, along its z, with colliders that cameras look through: while it is between the camera
// and the player it can't be seen.
class SeenThrough : public OutOfTheWay {
 protected:
  float Seen(const PlayerView& view) const override {
    const Camera* camera = Camera::Main();
    const auto isPast = [this](const Transform& who) { return transform().ToLocal(who.Position()).z > 0; };
    return camera && isPast(*view.m_target) != isPast(camera->transform()) ? 0.0f : 1.0f;
  }
};
