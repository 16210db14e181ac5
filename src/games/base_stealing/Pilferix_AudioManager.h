#pragma once

#include "engine/objects/Component.h"

// The sounds of the yard.
class Pilferix_AudioManager : public Component {
 public:
  static inline Ref<Pilferix_AudioManager> Instance;

  void PlaySellBrainrot();
  void PlayCongrats();
  void PlayLocked();
  void PlayGravityCoil();
  void PlaySpeedCoil();
  void PlayBuy();  // money is picked up
  void PlayUnlockSlot();
  void PlayWarning();
  void PlayBrainrotVoice(int id, bool force);  // unforced: at most one in three seconds

 protected:
  void Wake() override { Instance = *this; }

 private:
  void CanPlayBrainRotSound() { m_canPlayVoice = true; }
  bool m_canPlayVoice = true;
};
