/*
 * Stocks the zones with creatures, counts and ages them, and runs the two timed events. The list
 * of lying creatures belongs to the Controller, and m_currentAmount of the zones has to agree with
 * it. Being taken or laid down arrives through RequestPause in HandlePause, while Tick removes
 * those whose time is up; both then call Refill. TierOf and ZoneOf have to undo each other, as a
 * zone is filled by the one and counted by the other.
 */
#include "gameplay/creatures/StockedField.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/BrainrotInteract.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/Brainrot_Pool.h"

namespace {

constexpr int kShortestLife = 10, kLongestLife = 59;  // seconds
constexpr float kMargin = 2, kAbove = 10;
constexpr float kNear = 60;  // metres; farther away they keep still
constexpr const char *kCelestial = "celestial", *kAdminAbuse = "admin_abuse";

void LogEvent(const std::string& name, const char* which) { AnalyticsLogger::LogEvent(name, {{"event", which}}); }

}  // namespace

void StockedField::BeginGame() {
  for (const auto& zone : m_spawnZones) {
    zone->Init();
    zone->PlayerEnterZone.Add(*this, [this](TsunamiSpawnZone& entered) { SetCurrentZone(&entered); });
    zone->PlayerExitZone.Add(*this, [this](TsunamiSpawnZone& left) {
      // Where zones touch, he may enter the next before he leaves the last. Without this check the
      // late exit would wipe out the new zone.
      if (m_currentZone == &left) SetCurrentZone(nullptr);
    });
  }
  // Null is let through even when no zone was set, so this hides the label and tells the listeners
  // where things stand.
  SetCurrentZone(nullptr);
  for (int i = 0; i < Last(); ++i) FillZone(*m_spawnZones[static_cast<std::size_t>(i)], TierOf(i));
  Every(1, &StockedField::Tick);
  if (m_celestialCountdown) {
    m_celestialCountdown->OnCountdownComplete.Add(*this, &StockedField::StartCelestialEvent);
    m_celestialCountdown->StartCountdown(std::max(GamePrefs::GetCelestialEventInterval(), 1));
  }
  if (m_adminAbuseCountdown) {
    m_adminAbuseCountdown->OnCountdownComplete.Add(*this, &StockedField::StartAdminAbuseEvent);
    m_adminAbuseCountdown->StartCountdown(GamePrefs::GetAdminAbuseInterval());
  }
}

// --- Creatures ---

void StockedField::FillZone(TsunamiSpawnZone& zone, int tier, int seconds) {
  const auto& ids = Controller->BrainrotDataSO->m_rarityWeights.at(static_cast<std::size_t>(tier)).RarityWeight.m_ids;
  // The count isn't raised in this loop but by HandlePause, through SetPaused(false) below. If
  // ZoneOf led to another zone for this tier, this one would never be full and the loop would go
  // on.
  while (zone.m_currentAmount < zone.m_spawnLimit) {
    const std::optional<Vec3> place = FindPlace(zone);
    if (!place) return;  // the next one to go makes room
    const TsunamiBrainrot_Data& kind = *Controller->BrainrotDataSO->Find(*Random::Pick(ids));
    BrainrotInteract& interact = Controller->SpawnBrainrot(kind, Controller->PickMutation().MutationEnum);
    PlinthBaseBrainrot& creature = *interact.m_brainrot;
    interact.transform().Place(*place, Euler(0, Random::Between(-180.0f, 180.0f), 0));
    // The extra second is taken off again by TickTimer below: 60 becomes 61, and the label first
    // shows 60.
    creature.RemainingTime = 1 + (seconds > 0 ? seconds : Random::Between(kShortestLife, kLongestLife));
    // This comes before TickTimer, which writes the label just for a creature that is near.
    creature.SetVisible(true);            // who was here before may have been far away
    creature.TickTimer();                 // it shows its own time
    creature.RequestPause.Remove(*this);  // it may have lived here before
    // The handler has to be in place before SetPaused(false), which makes it list and count the
    // new creature.
    creature.RequestPause.Add(*this, &StockedField::HandlePause);
    creature.SetPaused(false);
    Settled(creature);
  }
}

std::optional<Vec3> StockedField::FindPlace(TsunamiSpawnZone& zone) {
  const Bounds box = zone.m_zone->WorldBounds();
  // The ray starts above the box and keeps 2 from its sides, so a box from 0 to 20 is used from 2
  // to 18. It has to be wider than 4 both ways. Where the ray misses the zone, the top of the box
  // serves as ground.
  const Vec3 above{Random::Between(box.min.x + kMargin, box.max.x - kMargin), box.max.y + kAbove,
                   Random::Between(box.min.z + kMargin, box.max.z - kMargin)};
  const auto ground = zone.m_zone->Raycast({above, -kUp});
  return ground ? ground->point : Vec3{above.x, box.max.y, above.z};
}

// Somebody takes it, or lays it down again.
void StockedField::HandlePause(PlinthBaseBrainrot& creature, bool paused) {
  // Tells whether it was lying until now. The count changes just when a lying one is taken (-1) or
  // one that wasn't lying is laid down (+1). Laying down one that already lies lists it again but
  // counts nothing.
  const bool lay = std::erase(Controller->m_activeBrainrots, Ref(creature)) > 0;
  creature.SetVisible(true);  // wherever it goes with its carrier
  if (!paused) Controller->m_activeBrainrots.emplace_back(creature);
  if (lay != paused) return;
  const int tier = creature.Data->RarityOrder;
  m_spawnZones.at(static_cast<std::size_t>(ZoneOf(tier)))->m_currentAmount += paused ? -1 : 1;
  if (paused) Refill(tier);
}

void StockedField::Refill(int tier) {
  const int zone = ZoneOf(tier);
  // The last zone is left out, so what is taken from there isn't replaced before the next
  // celestial event.
  if (zone != Last()) FillZone(*m_spawnZones[static_cast<std::size_t>(zone)], tier, kReplacedFor);
}

void StockedField::Tick() {
  // A copy, because the loop removes creatures from the list and Refill adds new ones. Those new
  // ones get their first tick here a second later.
  const std::vector<Ref<PlinthBaseBrainrot>> lying = Controller->m_activeBrainrots;
  const BrainrotCarrier* player = BrainrotInteractUsers::Player();
  for (const auto& creature : lying) {
    creature->SetVisible(!player || FlatDistance(creature->Position(), player->Position()) < kNear);
    creature->TickTimer();
    if (creature->RemainingTime > 0) continue;
    std::erase(Controller->m_activeBrainrots, creature);
    // The tier is read before the creature goes back to the pool, and the count drops before
    // Refill, which would otherwise find the zone full.
    const int tier = creature->Data->RarityOrder;
    Brainrot_Pool::Instance->Return(*creature);
    --m_spawnZones.at(static_cast<std::size_t>(ZoneOf(tier)))->m_currentAmount;
    Refill(tier);
  }
}

bool StockedField::IsLying(const PlinthBaseBrainrot& creature) const {
  return std::ranges::any_of(Controller->m_activeBrainrots, [&](const auto& other) { return other == &creature; });
}

PlinthBaseBrainrot* StockedField::FindLying(int tier) const {
  const auto& lying = Controller->m_activeBrainrots;
  const auto first = std::ranges::find(lying, tier, [](const auto& creature) { return creature->Data->RarityOrder; });
  return first == lying.end() ? nullptr : first->Get();
}

// --- Zones ---

int StockedField::ZoneAt(Vec3 place) const {
  const auto distance = [place](const auto& zone) { return Distance(zone->m_zone->Closest(place), place); };
  // Of equally near zones the first wins, the one closer to home. Without zones the result is 0.
  return static_cast<int>(std::ranges::min_element(m_spawnZones, {}, distance) - m_spawnZones.begin());
}

void StockedField::SetCurrentZone(TsunamiSpawnZone* zone) {
  if (zone && m_currentZone == zone) return;
  m_currentZone = zone;
  if (m_currentZoneText) {
    if (zone)
      m_currentZoneText->Show(zone->m_rarity->Rarity, zone->m_rarity->m_rarityColor);
    else
      m_currentZoneText->Hide();
  }
  OnCurrentZoneChanged.Raise(zone);
}

// --- Events ---

void StockedField::StartCelestialEvent() {
  LogEvent(GameConstants::StartEventEventName(), kCelestial);
  // The rarest tier goes to the outermost zone. Creatures still lying there count against its
  // limit, so the event just fills up what is missing.
  FillZone(*m_spawnZones.back(), static_cast<int>(Controller->BrainrotDataSO->m_rarityWeights.size()) - 1,
           m_celestialSeconds);
  G67_NotifyManager::ShowCenterNotice("The rarest have landed far out!", Colours::Cyan, 5);
  m_celestialCountdown->StartCountdown(std::max(GamePrefs::GetCelestialEventInterval(), 1));
}

void StockedField::StartAdminAbuseEvent() {
  LogEvent(GameConstants::StartEventEventName(), kAdminAbuse);
  // The clock is hidden while it rains. RainMutations shows it again and starts the next countdown
  // after the cycle, so two rains can't overlap by the clock.
  m_adminAbuseCountdown->object().SetActive(false);
  m_rain->object().SetActive(true);
  Start(RainMutations());
}

Routine StockedField::RainMutations() {
  OnAdminAbuse.Raise(true);
  co_await m_rain->CycleRoutine();
  m_adminAbuseCountdown->object().SetActive(true);
  m_adminAbuseCountdown->StartCountdown(GamePrefs::GetAdminAbuseInterval());
  OnAdminAbuse.Raise(false);
  LogEvent(GameConstants::EndEventEventName(), kAdminAbuse);
}

void StockedField::SkipCelestial() {
  LogEvent(GameConstants::RewardedSkipEventEventName(), kCelestial);
  // Takes 90 seconds off: with 300 left, 210 remain. The countdown has to exist, as it isn't
  // checked here.
  m_celestialCountdown->AddSeconds(-kSkipped);
}

void StockedField::SkipAdminAbuse() {
  LogEvent(GameConstants::RewardedSkipEventEventName(), kAdminAbuse);
  m_adminAbuseCountdown->AddSeconds(-kSkipped);
}
