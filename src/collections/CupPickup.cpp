/*
 * Builds a trophy with a trigger around it and turns the player's arrival into quest progress, a
 * log entry, confetti and cups. Collecting switches the cup off, and m_there keeps it from paying
 * again until EnableCollider(true) puts it back.
 */
#include "collections/CupPickup.h"

#include "collections/CollectionDataManager.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "gameplay/lessons/QuestManager.h"

void CupPickup::Build(const Settings& settings) {
  auto& cup = With<Figure>();
  cup.Build({.model = "trophy", .at = settings.at, .turn = {0, settings.yaw, 0}, .scale = Vec3(settings.size)});
  cup.Values().Set(Property::Glow, 0.4f);
  if (settings.width > 0) {
    constexpr float kHigh = 60;  // nor does anybody jump over it
    auto& reach = With<BoxCollider>();
    // Divided by the size to make up for the figure's scale: at size 2, a width of 10 is set as 5.
    reach.SetSize(Vec3(settings.width, kHigh, 2 * settings.reach) / settings.size);
    reach.SetTrigger();
  } else {
    auto& reach = With<SphereCollider>();
    reach.SetRadius(settings.reach / settings.size);
    reach.SetTrigger();
  }
  Add<Particles>("Glitter", {.effect = "sparkle", .at = {0, 0.9f, 0}, .scale = settings.size, .plays = true});
}

void CupPickup::EnableCollider(bool there) {
  // The new state is stored and the old one compared, so a repeated call neither switches anything
  // nor raises OnChanged.
  if (std::exchange(m_there, there) == there) return;
  Get<Collider>().Enable(there);
  Get<Figure>().Enable(there);
  object().Child(0).SetActive(there);
  OnChanged.Raise(there);
}

void CupPickup::Came(Collider&) {
  if (!m_there) return;
  if (const auto& quests = QuestManager::Instance) {
    quests->ReportProgress(QuestType::Win, 1);
    quests->ReportProgress(QuestType::Type1, 1);
  }
  Collect();
}

void CupPickup::Collect() {
  // Called directly, this pays without telling the quests; only Came() reports to them.
  if (!m_there) return;
  AnalyticsLogger::LogEvent(
      GameConstants::TakeCupEventName(),
      {{GameConstants::ParamValueIndex, std::to_string(CollectionDataManager::CurrentLocation())}});
  ParticleManager::PlayConfetti();
  m_cupAnimator->AddMoney(m_cupMultiplier);
  EnableCollider(false);
}
