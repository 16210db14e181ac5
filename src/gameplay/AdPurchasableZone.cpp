#include "gameplay/AdPurchasableZone.h"

#include "core/AdsManager.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "engine/interface/Tweens.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/CapsuleCollider.h"
#include "ui/Utils_UIController.h"

void AdPurchasableZone::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  auto& area = With<CapsuleCollider>();
  area.SetTrigger();
  area.SetCapsule(settings.radius, std::max(2.0f, 2 * settings.radius), {0, 1, 0});
  constexpr float kUnits = 100;  // a metre
  Add<WorldCanvas>("Ring", {.at = {0, 0.03f, 0}, .turn = {90, 0, 0}, .size = Vec2(2 * settings.radius * kUnits)}, [&] {
    const Box ring{.round = settings.radius * kUnits, .rim = 14, .rimColour = settings.colour};
    Add<Image>("Empty", {.at = At::Fill(), .colour = settings.colour.WithAlpha(0.15f), .box = {.round = ring.round}});
    missionFill = Add<Image>("Fill", {.at = At::Fill(), .colour = settings.colour.WithAlpha(0.35f), .box = ring});
    missionFill->SetFilling(Filling::Clockwise);
    Add<Image>("Ad", {.at = {0, 20}, .size = Vec2(80), .sprite = "film"});
    m_adText = Add<Text>("Count", {.at = {0, -50}, .text = "0/1", .textSize = 44});
  });
}

void AdPurchasableZone::Wake() {
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void AdPurchasableZone::Init(int advertisements) {
  m_maxAd = std::max(advertisements, 1);
  m_currentAd = 0;
  m_adText->Format("{}/{}", m_currentAd, m_maxAd);
}

void AdPurchasableZone::OnMotorEnter(CharacterMotor&) {
  if (Instant) return ShowAd();
  fillTween = Tween(*missionFill).FillTo(0).From(1).For(m_duration).Ease(Ease::Linear).OwnedBy(*this).OnDone([this] {
    ShowAd();
  });
}

void AdPurchasableZone::OnMotorExit(CharacterMotor&) { RefillRing(); }

void AdPurchasableZone::TurnedOff() {
  MotorTriggerZone::TurnedOff();
  RefillRing();
}

void AdPurchasableZone::RefillRing() {
  fillTween.Stop();
  if (missionFill) missionFill->SetFill(1);
}

void AdPurchasableZone::ShowAd() {
  const auto reward = [self = Ref(*this)] {
    if (self) self->OnAdWatched();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_brainrot_item_in_map);
}

void AdPurchasableZone::OnAdWatched() {
  if (++m_currentAd >= m_maxAd) OnInteract();
  m_adText->Format("{}/{}", m_currentAd, m_maxAd);
}

void AdPurchasableZone::OnInteract() {
  m_currentAd = 0;
  OnUnlock.Raise();
}
