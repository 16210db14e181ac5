#pragma once

#include "engine/objects/Component.h"

// The sounds of the yard.
class Pilferix_AudioManager : public Component {
 public:
  static void PlaySellBrainrot();
  static void PlayCongrats();
  static void PlayLocked();
  static void PlayGravityCoil();
  static void PlaySpeedCoil();
  static void PlayBuy();  // money is picked up
  static void PlayUnlockSlot();
  static void PlayWarning();
  static void PlayBrainrotVoice(int id, bool force);  // unforced: at most one in three seconds

 protected:
  void Wake() override { Instance = *this; }

 private:
  static inline Ref<Pilferix_AudioManager> Instance;

  void CanPlayBrainRotSound() { m_canPlayVoice = true; }
  bool m_canPlayVoice = true;
};
