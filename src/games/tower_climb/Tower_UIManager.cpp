/*
 * Builds the climber's screen and runs the slap from its waiting time to its use. Build has to
 * come before Wake, which hooks up the buttons that it made, and m_course must be set by then.
 * Begin starts the countdown; its end lets the unlock button be tapped, that tap trades it for the
 * slap button, and each slap then starts a rest. What lies under uiDeep can be switched off as
 * one, apart from the warning and the advice.
 */
#include "games/tower_climb/Tower_UIManager.h"

#include "core/ads/RewardButtonGate.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/popups/WarningFlash.h"

void Tower_UIManager::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  const Image& worm = *AddWarningFlash("model/tower_climb/worm", {}).m_warningImage;
  worm.rect().SetSize(Vec2(90));  // the plate ends above the pins and their metres
  m_advice = Add<NoticePlate>("Advice", {.at = At::Top(132), .text = "<shake>Hide!</shake>", .textSize = 60});
  // As a child of the plate the worm's picture comes and goes with the advice, so AdviseToHide
  // needs to switch only one object.
  worm.object().SetParent(&m_advice->object());
  worm.object().MoveFirst();
  m_advice->Hide();
  Object& deep = AddObject("Main");
  Rect::Of(deep).Hang(At::Fill(), {});
  uiDeep = deep;
  const Inside main(deep);
  AddHelp();
  AddSlapButton();
}

void Tower_UIManager::AddHelp() {
  constexpr Vec2 kButton{104, 104};
  Add<Column>("Help", {.at = At::TopRight(28, 156), .gap = 20}, [&] {
    btnSkip = Add<ButtonEffectLogic>("Next flag", {.size = kButton, .icon = "flag", .colour = Colours::Purple});
    btnSkip->With<RewardButtonGate>();
    btnSummonJetpack = Add<LentFlight>("Jetpack", {.size = kButton, .icon = "model/jetpack"});
    m_slapUnlockBtn =
        Add<ButtonEffectLogic>("Slap soon", {.size = kButton, .icon = "model/slap-hand", .colour = Colours::Orange});
  });
  // The time and the star hang in the unlock button, so they vanish with it in UnlockSlap.
  const Inside slap(*m_slapUnlockBtn);
  auto& wait = Add<Text>("Wait", {.at = At::Bottom(-6), .textSize = 30});
  m_slapUnlockText = wait.With<CountdownText>();
  m_slapUnlockText->m_display = wait;
  m_slapUnlockText->m_format = "{0}:{1:02}";
  m_slapReadyIcon = Add<Image>("Ready", {.at = At::TopRight(-10, -10), .size = Vec2(40), .sprite = "star"});
}

void Tower_UIManager::AddSlapButton() {
  constexpr float kRound = 150;
  btnSlap = Add<ButtonEffectLogic>(
      "Slap",
      {.at = At::BottomRight(52, 386), .size = Vec2(kRound), .icon = "model/slap-hand", .colour = Colours::Orange});
  btnSlap->Face()->SetBox({.round = kRound / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  btnSlap->hasSound = false;
  btnSlap->With<TappedByKey>().m_key = Key::F;
  btnSlap->object().SetActive(false);
  const Inside button(*btnSlap);
  m_slapFill =
      Add<Image>("Rests", {.at = At::Fill(), .colour = Colours::Ink.WithAlpha(0.5f), .box = {.round = kRound / 2}});
  m_slapFill->SetFilling(Filling::Clockwise);
  m_slapFill->SetFill(0);
}

void Tower_UIManager::Wake() {
  Instance = *this;
  btnSkip->OnClick.Add(*m_course, &CheckpointManager::TeleportPlayerToNextCheckpoint);
  btnSlap->OnClick.Add(*this, &Tower_UIManager::Slap);
  m_slapUnlockBtn->OnClick.Add(*this, &Tower_UIManager::UnlockSlap);
  m_slapUnlockBtn->SetInteractable(false);
  m_slapReadyIcon->object().SetActive(false);
  m_slapUnlockText->OnCountdownComplete.Add(*this, &Tower_UIManager::OnSlapReady);
}

// The slap isn't his yet: the button only becomes tappable, and UnlockSlap waits for that tap.
void Tower_UIManager::OnSlapReady() const {
  m_slapUnlockText->m_display->SetText("Slap!");
  m_slapUnlockBtn->SetInteractable(true);
  m_slapReadyIcon->object().SetActive(true);
}

void Tower_UIManager::UnlockSlap() const {
  btnSlap->object().SetActive(true);
  if (slapObj) slapObj->SetActive(true);
  m_slapUnlockBtn->object().SetActive(false);
}

void Tower_UIManager::Slap() {
  // The running tween is the lock as well: with a cooldown of 8 seconds the shade is half gone
  // after 4, and a tap before its end does nothing.
  if (m_rest.Running()) return;
  slapAction->Trigger();
  m_rest = Tween(*m_slapFill).FillTo(0).From(1).For(m_slapCooldown).Ease(Ease::Linear);
}

void Tower_UIManager::SetWarning(bool on) const {
  if (WarningFlash::Instance) on ? WarningFlash::Instance->StartWarning() : WarningFlash::Instance->Stop();
}
