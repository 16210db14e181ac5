#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "engine/scenes/Scene.h"

// A checkpoint with a flag, which turns green. Whoever comes back to it stands on its place and looks along its +z,
// where the way goes on. Behind it he needs 5 m of free floor, or the view comes too close.
class FlagPost : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    Vec2 size{6, 4};            // where it is noticed, around its place
    float high = 4.5f;          // up to what he can't fly over
    Vec3 flag{-2.2f, 0, 2.6f};  // where it stands, out of his way and of his sight
  };
  void Build(const Settings& settings);
};
