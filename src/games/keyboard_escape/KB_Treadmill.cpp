/*
 * Reports who trains and what has been unlocked through static events; what the training gives is
 * worked out by those who listen. Build makes m_interact only if advertisements are asked for, and
 * Wake takes its absence to mean unlocked. Each watched advertisement goes to OnAdWatched and the
 * last one to Unlock, while Relock leads back to the beginning. m_unlocked and m_offered together
 * decide in ShowState what is seen, and m_playerOn keeps entering and leaving in pairs.
 */
#include "games/keyboard_escape/KB_Treadmill.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scene.h"
#include "props/Treadmill.h"
#include "ui/markers/BillboardManager.h"

void KB_Treadmill::Build(const Settings& settings) {
  With<BoxCollider>().Build({.at = settings.at,
                             .turn = {0, settings.yaw, 0},
                             .size = {1.1f, 2.2f, 1.9f},
                             .centre = {0, 1.3f, 0},
                             .trigger = true});
  With<Treadmill>().Build({.sparks = settings.multiplier > 1 ? "sparkle" : "dust"});
  m_multiValue = settings.multiplier;
  isInCheckPoint = settings.inCheckpoint;
  auto& display = Add<WorldCanvas>("Multiplier", {.at = {0, 2.6f, 0}, .size = {220, 110}}, [this] {
    m_trainingText = Add<Text>({.at = At::Fill(), .textSize = 56, .colour = Colours::White});
  });
  m_display = display.transform();
  // m_interact stays empty then, so NeedsAds() is false: Wake unlocks it, and Relock does nothing.
  if (settings.ads == 0) return;
  m_interact = Add<EventInteract>("Unlock", {.at = {0, 1.2f, 0}});
  m_interact->nameIndicator = "Open";
  m_interact->_disIndicator = 1.9f;
  m_interact->HideOnClick = false;
  m_interact->m_hasAds = true;
  m_interact->countAds = settings.ads;
}

void KB_Treadmill::Wake() {
  m_unlocked = !NeedsAds();
  ShowState();
  if (m_unlocked) return;
  m_interact->CheckCanEnter = [this] { return !m_unlocked && Utils_UIController::on_off_reward_button(); };
  m_interact->InteractAction.Add(
      *this, [this] { ShowRewardedFor(*this, where::rw_buy_treadmill, &KB_Treadmill::OnAdWatched); });
}

void KB_Treadmill::Begin() {
  BillboardManager::Register(*m_display);
  Offer(Utils_UIController::on_off_reward_button());
}

void KB_Treadmill::Offer(bool offered) {
  m_offered = offered;
  ShowState();
}

void KB_Treadmill::ShowState() {
  // An unlocked one is seen whatever is offered; a locked one only while its advertisements can be
  // had.
  object().SetActive(m_unlocked || m_offered);
  m_trainingText->Format(m_unlocked ? "x{0}" : "<icon=lock> x{0}", m_multiValue);
  m_trainingText->SetColour(m_unlocked ? Colours::White : Colours::Cyan);
}

void KB_Treadmill::OnAdWatched() {
  if (m_unlocked) return;
  // With countAds at 3 the first two only renew the prompt, and the third unlocks.
  if (++m_interact->curAds >= m_interact->countAds) return Unlock();
  if (m_interact->IsInRange()) m_interact->OnEnterRange();  // with the new count
}

void KB_Treadmill::Unlock() {
  const auto event = isInCheckPoint ? GameConstants::RewardedBuyTreadmillInCheckpointEventName
                                    : GameConstants::RewardedBuyTreadmillEventName;
  AnalyticsLogger::LogEvent(event(), {{GameConstants::ParamValueIndex, m_interact->countAds}});
  m_unlocked = true;
  ShowState();
  m_interact->OnExitRange();
  PlayerUnlockTreadmill->Raise(*this);
  // He may have been standing on it while it was locked, when Came did nothing for him.
  if (!Inside().empty()) StartTraining();
}

void KB_Treadmill::Relock() {
  if (!NeedsAds()) return;
  m_interact->curAds = 0;
  m_unlocked = false;
  // Comes before ShowState, which may turn the object off, so that the listeners hear of his
  // leaving first.
  EndTraining();
  ShowState();
}

void KB_Treadmill::Came(Collider&) {
  if (m_unlocked) StartTraining();
}

void KB_Treadmill::Went(Collider&) { EndTraining(); }

void KB_Treadmill::StartTraining() {
  // Raised only when m_playerOn changes, so a second call during the same visit, from Came or
  // Unlock, does nothing.
  if (!std::exchange(m_playerOn, true)) PlayerEnterTreadmill->Raise(*this);
}

void KB_Treadmill::EndTraining() {
  if (std::exchange(m_playerOn, false)) PlayerExitTreadmill->Raise(*this);
}
