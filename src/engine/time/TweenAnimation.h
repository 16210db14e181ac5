#pragma once

#include "engine/objects/NotCopied.h"
#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

// A motion that a scene gives to an object, for others to play:
//
//   coin.With<TweenAnimation>().m_motion = [](Transform& self) {
//     return Tween(self).Spin(kUp, 360).Ease(Ease::Linear).For(2).Repeat(kEndless);
//   };
class TweenAnimation : public Component {
 public:
  std::function<TweenHandle(Transform&)> m_motion;
  bool m_automatic = true;  // plays whenever it is turned on

  void Play();    // goes on after a pause
  void Rewind();  // back to the place where it was first played, without playing
  void Restart();
  void Pause();
  void Stop();
  bool Playing() const { return m_handle.Running() && !m_paused; }

 protected:
  void TurnedOn() override;
  void TurnedOff() override { Stop(); }

 private:
  NotCopied<std::optional<Place>> m_start;
  TweenHandle m_handle;
  bool m_paused = false;
};
