#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "core/CountdownText.h"
#include "engine/animation/ClipPlayer.h"
#include "gameplay/chases/RoomGuard.h"

// Guards a room, and is deadly to touch while he hunts. With a countdown he lets whoever comes have a head start. When
// the player comes back to a checkpoint, he is at his post again.
class General_BotChase : public RoomGuard {
 public:
  static constexpr int kHeadStart = 5;  // seconds

  Ref<CountdownText> m_cnt;          // may be missing, or serve several rooms
  Ref<Parkour_DeathEvent> m_player;  // whom he is after
  Ref<Object> m_mouth;               // what is deadly of him
  Ref<ClipPlayer> m_clip;            // moves him, while he moves

 protected:
  void Begin() override;
  void Frame() override;
  void Notice(Object& who) override;
  void TurnedOff() override;

 private:
  void Tick();
  void EndGrace();
  void StopGrace();
  void OnPlayerDied();

  static inline Ref<General_BotChase> s_waits;  // whose countdown runs
  int m_secondsLeft = 0;                        // of it
};
