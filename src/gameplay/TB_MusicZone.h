#pragma once

#include "characters/moving/DeadMovementState.h"
#include "engine/physics/Collider.h"
#include "engine/sound/SoundClip.h"

// Before the bases, on a trigger: one tune for those who are at home, and another for those who are out. Home is where
// z is greater.
class TB_MusicZone : public Component {
 public:
  SoundClip m_runMusic, m_baseIdleMusic, m_adminIdleMusic;
  Ref<DeadMovementState> m_playerDeath;  // he comes back at home
  bool IsIdling = false;

  void SetIdling(bool idling);
  void SetAdminMusic(bool admin);  // at home, while an event lasts

 protected:
  void Wake() override;
  void Begin() override { SetIdling(true); }  // everybody begins at home
  void TriggerLeft(Collider& other) override;

 private:
  void Play() const;
  bool m_admin = false;
};
