#pragma once

#include "characters/moving/TrainingState.h"
#include "collections/widgets/OnOffToggle.h"
#include "engine/interface/Touch.h"
#include "engine/interface/TouchArea.h"
#include "games/punch_wall/PunchWallController.h"
#include "ui/buttons/ButtonEffectLogic.h"

// While he is on a machine: taps make him train, and faster and faster. Enough of them, and for some seconds he is a
// machine himself.
class TrainClickerUI : public Component, public TouchReceiver {
 public:
  static constexpr float kFastest = 3, kBoost = 6;  // times as fast as usual
  static constexpr float kBoostSeconds = 5, kLentSeconds = 180;

  void Build();  // over the whole screen

  Ref<TrainingState> m_trainingState;
  Ref<PunchWallController> m_trainingScript;
  float m_baseMaxCooldown = 1.5f;  // seconds for one repetition

  void OnTap();
  void TryRep();
  void StartBoost();
  void SetMultiplier(float multiplier, bool clamp = true);
  float Multiplier() const { return m_currentMultiplier; }

  void SetAutoClicking(bool on);
  void SetAutoGranted(bool granted);
  void SetTripleSpeed(bool on);
  void OnAutoPressed();  // both cost an advertisement, and last for three minutes
  void OnTripleSpeedPressed();
  bool IsAutoClicking() const { return AutoClicking; }

  void Pressed(const Touch& /*touch*/) override { OnTap(); }

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;
  void Frame() override;

 private:
  float ClickSpeed() const { return AutoClicking && m_tripleSpeed ? kFastest : 1; }  // without taps
  void AutoClickingChanged();
  bool WalksOff();
  void FallOff(float dt);
  void ShowTripleButton();
  void ShowHint(bool shown);

  float m_currentMultiplier = 1;
  float m_falloffDuration = 0.3f, m_falloff = 0;
  bool m_fallsOff = false;
  float m_sinceRep = 0;
  bool m_ready = true, m_boosted = false;
  bool AutoClicking = false, m_autoGranted = false, m_tripleSpeed = false;

  bool m_keysRest = true;  // until he has let go of them

  float m_defaultWidth = 0;  // of the bar, for one
  Ref<Image> m_superFillImage, m_trainBarImage, m_effectImage;
  Ref<Text> m_multiplierText;
  Ref<Transform> m_hintAnim;
  Ref<ButtonEffectLogic> m_auto, m_auto3x, m_camButton;
  Ref<Object> m_autoAdImage;
  Ref<OnOffToggle> m_autoGraphic;
  TweenHandle m_boost, m_effectAnim, m_autoTimer, m_tripleTimer;
};
