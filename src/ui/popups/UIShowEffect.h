#pragma once

#include "engine/interface/Rect.h"

enum class ShowType { Automatic, Manual };
enum class ShowEffectType { Left, Right, Down, Up, Scale };

// Brings an element in from an edge of the screen, or lets it grow, and takes it away again.
class UIShowEffect : public Component {
 public:
  ShowType showType = ShowType::Automatic;  // shows when it is switched on, and is switched off once hidden
  ShowEffectType showEffectTypeState = ShowEffectType::Left;
  bool setUpdate = true;  // also while the game is paused
  float timeShow = 0.25f;
  float effectMove = 15;  // how far it swings past its place
  float settleTime = 0.1f;

  void Show();
  void Hide();

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  void Prepare();
  Rect& rect() const { return Rect::Of(*this); }
  void Leave();

  Vec2 shownPosition{0}, hiddenPosition{0}, overshoot{0};
  Vec3 shownScale{1};
  bool prepared = false;
};
