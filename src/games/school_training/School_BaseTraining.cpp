/*
 * Runs a training machine for the player and for bots. Use puts the player on it, adds the
 * machine's bonus and makes it move; StopTraining takes both back. Bots set a flag and the
 * movement, but get no bonus here. Who the player trains with is known to
 * School_StateMachineInitializer, which is asked each time.
 */
#include "games/school_training/School_BaseTraining.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "engine/maths/Random.h"
#include "games/school_training/School_CharacterTraining.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_StateMachineInitializer.h"

const char* School_BaseTraining::ClipOf(School_RsType type) {
  return type == School_RsType::None ? nullptr : type == School_RsType::Energy ? "train energy" : "train speed";
}

// Ranges with the energy ratio: 0 gives 0.9, and 0.5 gives 1.4.
float School_BaseTraining::ShownPace() { return 0.9f + School_DataController::Instance->GetEnergyRatio(); }

void School_BaseTraining::Build(const Settings& settings, const char* name) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  SetPrice(settings.ads > 0 ? Kestrin_BuyType::Ads : Kestrin_BuyType::Free, settings.ads);
  nameIndicator = settings.ads > 0 ? fmt::format("{} x{}", name, kBetter) : name;
  posIndicator = AddObject("Button", {.at = {0, 2.6f, 0}}).transform();
}

void School_BaseTraining::Wake() {
  machineTrigger->OnWent.Add(*this, [this](Collider&) {
    if (IsPlayerTraining()) School_StateMachineInitializer::Instance->StopTraining();
  });
}

bool School_BaseTraining::IsPlayerTraining() const {
  const auto& player = School_StateMachineInitializer::Instance;
  return player && player->Machine() == this;
}

void School_BaseTraining::Use() {
  auto& player = *School_StateMachineInitializer::Instance;
  player.StartTraining(*this);
  // Without this, a refused start would add a bonus that no StopTraining takes back.
  if (!IsPlayerTraining()) return;  // he is dead
  AddBonus(1);
  Move(true, School_DataController::Instance->GetSpeedTier());
  if (rsType == School_RsType::None) return;
  const auto event = m_hasAds ? GameConstants::RewardedTrainingEventName : GameConstants::TrainingEventName;
  const char* type = rsType == School_RsType::Speed ? "speed" : rsType == School_RsType::Energy ? "energy" : "all";
  AnalyticsLogger::LogEvent(event(), {{GameConstants::ParamTrainingType, std::string(type)}});
}

void School_BaseTraining::StopTraining() {
  AddBonus(-1);
  Move(false, -1);
  if (IsInRange()) OnEnterRange();  // he may want to go on
}

void School_BaseTraining::AddBonus(double sign) const {
  // Ordinary machines change nothing. One for energy that costs advertisements adds (0, 2) at the
  // start and (0, -2) at the end, so type and price must stay the same in between.
  if (TrainingMultiplier() == 1) return;
  const double more = sign * TrainingMultiplier();
  School_CharacterTraining::Instance->AddBonuses(rsType == School_RsType::Energy ? 0 : more,
                                                 rsType == School_RsType::Speed ? 0 : more);
}

void School_BaseTraining::OnBotStart() {
  m_botTrains = true;
  Move(true, Random::Between(-2, 1));
}

void School_BaseTraining::OnBotStop() {
  m_botTrains = false;
  // The player may still be on it, and then it has to go on moving.
  if (!IsPlayerTraining()) Move(false, -1);
}
