#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "core/CountdownText.h"
#include "gameplay/screen/LentFlight.h"
#include "games/tower_climb/TowerSlap.h"
#include "ui/popups/NoticePlate.h"

// What a climber has on his screen: the next flag and a jetpack for an advertisement, after a while a slap, and a
// warning while the worm is near.
class Tower_UIManager : public Component {
 public:
  static inline Ref<Tower_UIManager> Instance;

  Ref<CheckpointManager> m_course;
  Ref<TowerSlap> slapAction;
  Ref<Object> slapObj;  // on his hand from the unlocking on

  Ref<Object> uiDeep;  // all of it but the warning
  Ref<ButtonEffectLogic> btnSkip, btnSlap, m_slapUnlockBtn;
  Ref<LentFlight> btnSummonJetpack;
  Ref<Image> m_slapFill, m_slapReadyIcon;
  Ref<CountdownText> m_slapUnlockText;
  float m_slapCooldown = 8;  // seconds
  int m_slapUnlockDelay = 180;

  void Build();
  void SetWarning(bool on) const;
  void AdviseToHide(bool on) const { m_advice->object().SetActive(on); }

 protected:
  void Wake() override;
  void Begin() override { m_slapUnlockText->StartCountdown(m_slapUnlockDelay); }

 private:
  void AddHelp();
  void AddSlapButton();
  void OnSlapReady() const;
  void UnlockSlap() const;
  void Slap();

  Ref<NoticePlate> m_advice;
  TweenHandle m_rest;  // of the hand
};
