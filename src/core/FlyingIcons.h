#pragma once

#include "engine/interface/Sprite.h"
#include "engine/objects/Object.h"
#include "engine/time/TweenHandle.h"

#include <vector>

// Icons that burst out, and then stream into a counter, whose picture hops at each.
//
//   auto& gain = counter.With<FlyingIcons>();
//   gain.m_moneyTarget = picture.transform();
//   gain.AddIcons("coin");  // below what is being built
//   ...
//   gain.Play();
class FlyingIcons : public Component {
 public:
  Ref<Transform> m_moneyTarget;                 // the counter's picture
  std::vector<Ref<Transform>> m_moneyGraphics;  // below one parent; hidden when nothing flies
  bool m_playSound = false;

  void AddIcons(Sprite icon, int count = 10);
  void Play();  // again from the start, if it is under way

 protected:
  void TurnedOff() override;
  virtual void FlightsStart() {}  // the burst is over
  bool Bursts() const { return playRoutine.Running(); }

 private:
  Routine Fly();
  void OnIconArrived(Transform& icon);

  std::vector<TweenHandle> iconMotions;
  RoutineHandle playRoutine;
};
