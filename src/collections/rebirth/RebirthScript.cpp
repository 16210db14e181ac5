/*
 * Runs the rebirth popup, whose rebirths are earned by a condition or by watching advertisements.
 * Both ways end in PerformRebirth, which saves the new count and takes the parts through it.
 * InitRebirthState finds these parts below the popup and sets them up for the saved count. While
 * the popup is open, Poll keeps the progress and the button up to date.
 */
#include "collections/rebirth/RebirthScript.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdsManager.h"
#include "core/saves/GamePrefs.h"

namespace {

constexpr float kPollSeconds = 2;

AnalyticsLogger::Parameters Counted(int rebirth) {
  return {{GameConstants::ParamRebirthIndex, std::to_string(rebirth)}};
}

void Celebrate() { ParticleManager::PlayConfetti(); }

}  // namespace

void RebirthScript::Build() {
  AddDialog({.title = "Rebirth", .colour = Colours::Purple}, [this] {
    Add<Row>("Numbers", {.gap = 24}, [this] {
      m_currentRebirthText = Add<Text>("Now", {.text = "0", .textSize = 64});
      Add<Text>({.text = ">", .textSize = 48, .colour = Colours::Slate});
      m_nextRebirthText = Add<Text>("Next", {.text = "1", .textSize = 64, .colour = Colours::Yellow});
    });
    // An empty column between the numbers and the price.
    m_parts = Add<Column>("Parts", {.at = At::Across(), .gap = 20}).object();
    m_price = Add<Text>("Price", {.at = At::Across(), .textSize = 30, .colour = Colours::Slate, .wrap = true});
    Add<Row>("Buttons", {.gap = 24}, [this] {
      m_rebirthButton =
          Add<ButtonEffectLogic>("Rebirth", {.size = {280, 100}, .text = "Rebirth", .colour = Colours::Green});
      m_rebirthAdCount.m_button = Add<ButtonEffectLogic>(
          "Watch", {.size = {220, 100}, .text = "0/1", .icon = "film", .colour = Colours::Purple});
      m_rebirthAdCount.m_text = m_rebirthAdCount.m_button->Label();
    });
  });
}

// Call it after Build, which makes the button, and before Init and InitRebirthState, which choose
// by m_adRebirthButton between one ad and a count of them.
void RebirthScript::CostOneAd() {
  m_adRebirthButton = m_rebirthAdCount.m_button;
  m_adRebirthButton->SetText("Skip");
}

void RebirthScript::Init() {
  if (InitStatsOnBaseUICall) InitRebirthState();
  KeepRebirthStatsOnSkip = false;
  BasePopup::Init();
  m_rebirthButton->OnClick.Add(*this, &RebirthScript::OnRebirthClicked);
  // Both names mean the same button once CostOneAd was called, so just one handler is bound; with
  // two, a tap would ask for two ads.
  if (m_adRebirthButton) {
    m_adRebirthButton->OnClick.Add(*this, [this] { WatchAd(&RebirthScript::OnAdRebirthWatched); });
  } else {
    m_rebirthAdCount.m_button->OnClick.Add(*this, [this] { WatchAd(&RebirthScript::OnAdCounted); });
    m_rebirthAdCount.OnFilled = [this] { OnAdCounterFilled(); };
  }
}

void RebirthScript::InitRebirthState() {
  // Parts have to be in place by now: one added later is not in the list until this runs again.
  m_rebirthComponents = object().FindAllBelow<RebirthComponent>(Search::All);
  m_rebirthCondition = object().FindBelow<RebirthCondition>(Search::All);
  if (m_rebirthCondition)
    m_price->Format("You give up {}, and earn more from then on.", m_rebirthCondition->WhatGoes());
  // Read before ResetAdCounter, which takes the number of ads from it.
  m_currentRebirth = GamePrefs::GetRebirthCount();
  if (!m_adRebirthButton) ResetAdCounter();
  m_rebirthAdCount.m_button->object().SetActive(Utils_UIController::on_off_reward_button());
  ShowNumbers();
  for (RebirthComponent* part : m_rebirthComponents) {
    part->SetupForRebirth(m_currentRebirth);
    part->Refresh(m_currentRebirth);
  }
  RefreshCondition();
}

void RebirthScript::Show() {
  OnShow.Raise();
  RefreshCondition();
  BasePopup::Show();
  // Showing it twice must not leave two polls running.
  m_polling.Stop();
  m_polling = Start(Poll());
}

void RebirthScript::Hide() {
  m_polling.Stop();
  BasePopup::Hide();
}

Routine RebirthScript::Poll() {
  // Refreshes at once, then every two seconds. Once Polling is false the routine ends, and the
  // next Show starts it anew.
  while (Polling) {
    RefreshCondition();
    co_await Seconds(kPollSeconds);
  }
}

void RebirthScript::RefreshCondition() {
  if (m_rebirthCondition) m_rebirthCondition->RefreshProgress();
  m_rebirthButton->SetInteractable(CanRebirth());
}

// --- Earned ---

void RebirthScript::OnRebirthClicked() {
  // Asked again, because the button may show a state that is up to two seconds old.
  if (!CanRebirth()) return;
  Celebrate();
  KeepRebirthStatsOnSkip = false;
  PerformRebirth();
}

// --- For advertisements ---

void RebirthScript::WatchAd(void (RebirthScript::*watched)()) {
  // The popup may be gone when the ad ends; then the reward does nothing.
  const auto reward = [self = Ref(*this), watched] {
    if (self) std::invoke(watched, *self);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_rebirth);
}

void RebirthScript::OnAdRebirthWatched() {
  Rebirth();
  AnalyticsLogger::LogEvent(GameConstants::RewardedRebirthEventName(), Counted(m_currentRebirth));
}

void RebirthScript::OnAdCounted() { m_rebirthAdCount.AddProgress(1); }

void RebirthScript::OnAdCounterFilled() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedRebirthEventName(), Counted(m_currentRebirth));
  Rebirth();
}

// The way for ads: it doesn't ask CanRebirth, as the ad stands in for the condition. The flag is
// set before PerformRebirth, so it already holds while the parts apply the rebirth.
void RebirthScript::Rebirth() {
  KeepRebirthStatsOnSkip = true;
  Celebrate();
  PerformRebirth();
}

void RebirthScript::ResetAdCounter() {
  // The first rebirth takes one ad, and after two rebirths the next takes three.
  m_rebirthAdCount.m_adAmount = m_currentRebirth + 1;
  m_rebirthAdCount.Init();
}

// --- Both ---

void RebirthScript::PerformRebirth() {
  // Raised and saved first, since everything below works with the new count.
  GamePrefs::SetRebirthCount(++m_currentRebirth);
  if (!m_adRebirthButton) ResetAdCounter();
  AnalyticsLogger::LogEvent(GameConstants::RebirthEventName(), Counted(m_currentRebirth));
  ShowNumbers();
  // Each part gets the event, then its new state, then shows it. Refresh comes last because parts
  // such as RebirthMoneyPreview show what SetupForRebirth has stored.
  for (RebirthComponent* part : m_rebirthComponents) {
    part->ApplyRebirth(m_currentRebirth);
    part->SetupForRebirth(m_currentRebirth);
    part->Refresh(m_currentRebirth);
  }
  // After the parts, as a RebirthRequirement has only now got its new goal.
  RefreshCondition();
  // An ad's reward can come when the popup is already closed.
  if (isShow) Hide();
}

void RebirthScript::ShowNumbers() {
  if (!SetRebirthText) return;
  m_currentRebirthText->Format("{}", m_currentRebirth);
  m_nextRebirthText->Format("{}", m_currentRebirth + 1);
}
