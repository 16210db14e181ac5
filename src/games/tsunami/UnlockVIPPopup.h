#pragma once

#include "core/Utils_UIController.h"
#include "gameplay/machines/MotorTriggerZone.h"
#include "gameplay/screen/MRecPopup.h"

// Opens the glass tunnel for this visit, for an advertisement.
class UnlockVIPPopup : public MRecPopup {
 public:
  Ref<ButtonEffectLogic> m_unlockButton;

  void Build();
  void Init() override;
  void SetSafeZones(const std::vector<Ref<Object>>& objects) { m_safeZones = objects; }
  void Unlock();

 private:
  std::vector<Ref<Object>> m_safeZones;  // what goes
};

// Before the tunnel.
class TB_VIPZone : public MotorTriggerZone {
 public:
  Ref<UnlockVIPPopup> m_popup;
  std::vector<Ref<Object>> m_safeZones;  // its doors, and this zone: once it is open, nobody is asked again

 protected:
  void OnInteract() override {
    if (!Utils_UIController::on_off_reward_button()) return;  // there would be nothing to press
    m_popup->SetSafeZones(m_safeZones);
    m_popup->Show();
  }
};
