#pragma once

#include "gameplay/screen/RaceIconBar.h"

// Beside the screen: the places of the player and his rivals on their way. Each game says what counts as far:
//
//   class DepthBar : public RaceBar {
//     float ToProgress(Vec3 position) const override { return -position.y / kDeepest; }
//   };
//
// The faces are those of the RaceIconBar beside it: who is taken out of its m_rivals isn't shown.
class RaceBar : public Component {
 public:
  std::vector<Ref<Component>> m_bots;  // in the order of their faces
  Ref<Component> m_player;             // none: the first character with a motor

  void Build(Sprite goal = "trophy");  // what is at its top

 protected:
  void Begin() override;
  void Frame() override;

  virtual float ToProgress(Vec3 position) const = 0;  // 0: at the foot of the bar, 1: at its top
  virtual void UpdateProgress(float /*progress*/) {}  // the player's, in each frame
};
