/*
 * Gives points of speed once the pad's advertisements have been watched. Build makes the pad and
 * its sign and has to come before Wake, which writes the amount on the sign and listens for the
 * unlocking. m_speed is set from outside and must be there when the pad is unlocked.
 */
#include "games/keyboard_escape/KB_SpeedAdZone.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"
#include "ui/markers/BillboardManager.h"

void KB_SpeedAdZone::Build(const Settings& settings) {
  m_speedAdd = settings.gives;
  m_ads = settings.ads;
  m_zone = Add<AdPurchasableZone>("Zone", {.at = settings.at, .yaw = 180});
  const Inside inside(*m_zone);  // which is gone where there are no advertisements
  auto& canvas = Add<WorldCanvas>("Gives", {.at = {0, 2, 0}, .size = {300, 110}}, [this] {
    m_speedText = Add<Text>({.at = At::Fill(), .textSize = 48, .colour = Colours::Cyan});
  });
  m_tr = canvas.transform();
}

void KB_SpeedAdZone::Wake() {
  MoneyView::SetFormattedShortNumber(m_speedAdd, *m_speedText, "<icon=speed> +{0}{1}");
  m_zone->Init(m_ads);
  m_zone->OnUnlock.Add(*this, [this] {
    AnalyticsLogger::LogEvent(GameConstants::RewardedSpeedEventName(), {{GameConstants::ParamValueIndex, m_ads}});
    m_speed->AddMoney(m_speedAdd);
    ParticleManager::PlayConfetti();
  });
}

void KB_SpeedAdZone::Begin() { BillboardManager::Register(*m_tr); }
