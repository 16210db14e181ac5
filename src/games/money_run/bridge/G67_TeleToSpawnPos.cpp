/*
 * Whoever enters the finish gets a new checkpoint by number, and the player is paid as well.
 * Reward works out the sum, books cup and dollars, shows them, and tells its listeners last, when
 * everything is already counted.
 */
#include "games/money_run/bridge/G67_TeleToSpawnPos.h"

#include "characters/Character.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/bridge/G67_World.h"
#include "ui/money/ShortNumberFormat.h"

void G67_TeleToSpawnPos::TriggerEntered(Collider& other) {
  if (other.HasTag(kPlayerTag)) {
    _checkpointManager->SetPlayerCheckpoint(currentSpawnPos);
    Reward();
  } else if (other.HasTag(kBotTag)) {
    // The progress sits on the bot's object or below it; a bot without one is left alone.
    if (auto* bot = other.object().FindBelow<CheckpointProgress>())
      _checkpointManager->SetCheckpoint(*bot, currentSpawnPos);
  }
}

void G67_TeleToSpawnPos::Reward() {
  G67_DollarsManager& dollars = *G67_DollarsManager::Instance;
  const int map = G67_World::Instance->GetCurrentMap();
  dollars.AddCups(1);
  AnalyticsLogger::LogEvent(GameConstants::TakeCupEventName(), {{"map_index", std::to_string(map)}});
  // All factors multiply: a rebirth multiplier of 1.5 and a reward of 1000 pay 1500 on map 1 and
  // 4500 on map 2.
  const float pays = G67_Rebirth::Instance->GetMultiplier() * static_cast<float>(dollars.GetDollarReward()) *
                     (map == 2 ? kMap2Pays : 1);
  const int64_t reward = ToInt64(pays);
  dollars.AddDollars(reward);
  G67_NotifyManager::ShowTopNotice(Format("A cup, and {0} dollars!", ShortNumberFormat::Format(reward)),
                                   Colour(0, 1, 0), 2);
  AudioManager::Play("vault-opens");
  ParticleManager::PlayConfetti();
  OnPlayerFinished.Raise();
}
