#pragma once

#include "gameplay/machines/MotorTriggerZone.h"
#include "gameplay/using/AdUnlockTracker.h"

// A zone in the world that offers an item for advertisements, and is gone once it is unlocked.
class AdUnlockZone : public MotorTriggerZone, public AdUnlockListener {
 public:
  std::vector<Ref<Object>> m_ringParticles;  // one for each level; may be empty

  void SetRingLevel(int level);  // which of them is seen
  void UpdateProgress(int current, int required) override {
    if (current >= required) OnUnlockComplete();
  }

 protected:
  void OnInteract() override { TryUnlock(); }
  virtual void TryUnlock() { WatchAction.Raise(*this); }
  virtual void OnUnlockComplete() { object().SetActive(false); }
  void Destroyed() override { ReleaseAction.Raise(*this); }

 private:
  int m_ringLevel = -1;  // none
};
