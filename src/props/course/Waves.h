#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "gameplay/waves/GTS_TsunamiPool.h"

// A wall of water: whom it touches, it kills. Its front looks to +z. It passes over the ground at the height of a knee,
// so that who lies in a ditch is safe. The angrier it looks, the faster it is.
class WallOfWater : public Component {
 public:
  static constexpr float kHeight = 6, kThickness = 1.6f, kAboveGround = 0.3f;

  struct Settings {
    GTS_TsunamiType type = GTS_TsunamiType::_normal;
    float width = 32;
  };
  void Build(const Settings& settings);

  static float SpeedOf(GTS_TsunamiType type);  // metres a second
};

// What waves are made of, without harm and as large as you like; and the face that tells how fast something is: 6 m
// high, towards +z.
void ShowWater(MeshRenderer& on, float width);
MeshData AngryFace(float speed);

// All fourteen kinds, ready to be sent:
//
//   AddWaves();
//   GTS_Tsunami* wave = GTS_TsunamiPool::Instance->Get(GTS_TsunamiType::_slow);
//   wave->transform().SetPosition(far);
//   GTS_TsunamiPool::Instance->Send(*wave);
//   Tween(*wave).MoveTo(near).For(distance / wave->_speed)...
GTS_TsunamiPool& AddWaves(float width = 32);
