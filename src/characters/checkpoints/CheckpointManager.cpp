/*
 * Tracks checkpoint progress, respawns the dead and places bots around the player. Wake builds
 * m_infos parallel to Checkpoints, loads the saved number if saving is on and subscribes to the
 * characters; Begin relies on this when it brings the player to its checkpoint. Later, touches
 * raise a character's number, deaths start a delayed respawn, and direct calls set the number
 * outright. A touch only records the checkpoint, whereas RunCheckpointActions brings the character
 * to the recorded one and revives it.
 */
#include "characters/checkpoints/CheckpointManager.h"

#include "characters/checkpoints/CheckpointTrigger.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"
#include "core/saves/GamePrefs.h"
#include "engine/maths/Random.h"

namespace {

constexpr float kRespawnSeconds = 2;
constexpr int kPulledBots = 2;  // at each checkpoint that the player reaches
constexpr int kFar = 2;         // checkpoints

void LogCheckpoint(const std::string& event, EventParameter checkpoint) {
  checkpoint.name = GameConstants::ParamCheckpointIndex;
  AnalyticsLogger::LogEvent(event, {std::move(checkpoint)});
}

void OfferBreak(where placement) {
  AdsManager::ShowInterstitialWithBreakNotice(AnalyticsTracker::GetCurrentMiniGameId(), placement);
}

}  // namespace

void CheckpointManager::Wake() {
  for (int i = 0; i < GetCheckpointCount(); ++i) {
    const auto at = static_cast<std::size_t>(i);
    m_infos.push_back({i, at < Waypoints.size() ? Waypoints[at] : nullptr, Checkpoints[at]->transform(), m_rotation});
  }
  // With six checkpoints, a saved 9 becomes 5.
  if (saveCheckpoint)  // the course may have become shorter
    m_player->CurrentCheckpointId = std::clamp(GamePrefs::GetSavedCheckpoint(mapName), 0, GetCheckpointCount() - 1);
  Watch(*m_player);
  for (const Ref<CheckpointProgress>& bot : m_bots) Watch(*bot);
  // Set only when no handler is there yet. Bringing the player back then means killing it, so the
  // return takes the usual path of death and delayed respawn.
  if (const auto& returns = PlayerSpawnReset::Instance; returns && !returns->m_bringBack)
    returns->m_bringBack = [death = Ref(m_player->object().FindInParents<Parkour_DeathEvent>())] {
      if (death) death->Kill();
    };
}

void CheckpointManager::Watch(CheckpointProgress& character) {
  const Object& object = character.object();
  object.FindInParents<CheckpointTrigger>()->OnCheckpointReached.Add(*this,
                                                                     &CheckpointManager::OnCharacterCheckpointReached);
  object.FindInParents<Parkour_DeathEvent>()->OnDeath.Add(*this, &CheckpointManager::OnCharacterDeath);
  character.AddActions(object.FindAll<CheckpointAction>());
}

void CheckpointManager::Begin() {
  RunCheckpointActions(*m_player);
  OnCheckpointChanged.Raise();
  if (!saveCheckpoint) {
    BringBackBots();
    return;
  }
  // Flags before the saved checkpoint turn green without being touched again; the one at the saved
  // checkpoint isn't among them.
  for (int i = 0; i < GetPlayerCheckpoint(); ++i)
    if (auto* flag = Checkpoints[static_cast<std::size_t>(i)]->FindBelow<FlagCheckpoint>()) flag->Activate();
  if (GetPlayerCheckpoint() > 0) TeleportFarBots();
}

// --- Where everybody is ---

int CheckpointManager::GetCheckpointIndex(const Object& checkpoint) const {
  const auto found = std::ranges::find_if(Checkpoints, [&](const Ref<Object>& one) { return one == &checkpoint; });
  return found == Checkpoints.end() ? -1 : static_cast<int>(found - Checkpoints.begin());
}

const CheckpointInfo* CheckpointManager::GetNextCheckpointInfo() const {
  const int next = GetPlayerCheckpoint() + 1;
  return next < GetCheckpointCount() ? &m_infos[static_cast<std::size_t>(next)] : nullptr;
}

void CheckpointManager::RunCheckpointActions(CheckpointProgress& character) {
  character.RunCheckpointActions(m_infos[static_cast<std::size_t>(character.CurrentCheckpointId)]);
}

void CheckpointManager::SetPlayerCheckpoint(int id) {
  if (id < 0 || id >= GetCheckpointCount()) return;  // a dead player still waits to come back
  // SetCheckpoint revives the player at once, so the pending respawn must not raise
  // OnPlayerRespawned afterwards.
  m_playerRespawn.Stop();
  if (m_player) SetCheckpoint(*m_player, id);
}

void CheckpointManager::SetCheckpoint(CheckpointProgress& character, int id) {
  if (id < 0 || id >= GetCheckpointCount()) return;
  character.CurrentCheckpointId = id;
  if (m_player == &character) {
    SaveCurrentCheckpoint(id);
    OnCheckpointReached.Raise();
    OnCheckpointChanged.Raise();
  }
  RunCheckpointActions(character);
}

void CheckpointManager::SaveCurrentCheckpoint(int id) {
  if (saveCheckpoint) GamePrefs::SetSavedCheckpoint(mapName, id);
}

// Progress only goes forward.
void CheckpointManager::OnCharacterCheckpointReached(CheckpointProgress& character, Object& checkpoint) {
  const int id = GetCheckpointIndex(checkpoint);
  // A checkpoint that isn't in the list has index -1 and is dropped here as well, since numbers
  // start at 0.
  if (id <= character.CurrentCheckpointId) return;
  character.CurrentCheckpointId = id;
  if (m_player != &character) return;
  OfferBreak(where::inter_checkpoint_reached);
  LogCheckpoint(GameConstants::CheckpointReachedEventName(), {.value = int64_t{id}});
  SaveCurrentCheckpoint(id);
  OnCheckpointReached.Raise();
  OnCheckpointChanged.Raise();
  PullBotsToPlayer(kPulledBots);
}

// --- Death and return ---

void CheckpointManager::OnCharacterDeath(CheckpointProgress& character) {
  if (m_player != &character) {
    Start(RespawnLater(character));
    return;
  }
  m_playerRespawn.Stop();
  // Only the player's routine is kept in a handle, so that SetPlayerCheckpoint can cancel it.
  m_playerRespawn = Start(RespawnLater(character));
  OnPlayerDied.Raise();
  OfferBreak(where::inter_player_respawn);
  LogCheckpoint(GameConstants::PlayerDeadEventName(), {.value = std::to_string(GetPlayerCheckpoint())});
}

Routine CheckpointManager::RespawnLater(Ref<CheckpointProgress> character) {
  co_await Seconds(kRespawnSeconds);
  // The character may be gone after the wait, and again after the listeners of OnPlayerRespawned
  // have run, hence the second test below.
  if (!character) co_return;
  const bool isPlayer = m_player == character;
  if (isPlayer) OnPlayerRespawned.Raise();
  if (!character || !character->m_deathToggler->IsDead) co_return;  // somebody has revived it meanwhile
  if (!isPlayer) PlaceBotNearPlayer(*character);
  RunCheckpointActions(*character);
}

void CheckpointManager::RespawnAll() {
  if (m_player) RunCheckpointActions(*m_player);
  OnCheckpointChanged.Raise();
  BringBackBots();
}

void CheckpointManager::BringBackBots() {
  for (const Ref<CheckpointProgress>& bot : m_bots)
    if (bot) RunCheckpointActions(*bot);
}

// --- The race ---

int CheckpointManager::ForBots(int id) const {
  // With ten checkpoints and MaxAfterLastCheckpoint at 2, ids stop at 8; on a course of one the
  // inner minimum is -1 and the outer maximum makes it 0.
  return std::clamp(id, 0,
                    std::max(0, std::min(GetCheckpointCount() - MaxAfterLastCheckpoint, GetCheckpointCount() - 1)));
}

void CheckpointManager::PullBotsToPlayer(int count) {
  // Bots level with the player are included, and being drawn puts them back at that checkpoint.
  std::vector<Ref<CheckpointProgress>> behind;
  for (const Ref<CheckpointProgress>& bot : m_bots)
    if (bot && bot->CurrentCheckpointId <= GetPlayerCheckpoint()) behind.push_back(bot);
  Random::Shuffle(behind);
  behind.resize(std::min(behind.size(), static_cast<std::size_t>(count)));
  for (const Ref<CheckpointProgress>& bot : behind) SetCheckpoint(*bot, GetPlayerCheckpoint());
}

void CheckpointManager::TeleportFarBots() {
  for (const Ref<CheckpointProgress>& bot : m_bots) {
    if (!bot) continue;
    if (!bot->isTeleportToPlayerFar) return;
    const int player = GetPlayerCheckpoint();
    // With the player at 3 a bot at 0 is moved; with the player at 2 it stays.
    if (std::abs(bot->CurrentCheckpointId - player) > kFar)
      SetCheckpoint(*bot, ForBots(Random::Below(player - 1, player + 1)));
  }
}

void CheckpointManager::PlaceBotNearPlayer(CheckpointProgress& bot) {
  const int player = GetPlayerCheckpoint(), ahead = bot.CurrentCheckpointId - player;
  // With the player at 5, a bot at 5, 6 or 7 keeps its number unless ForBots lowers it; one at 4
  // or 8 draws another.
  const bool far = ahead < 0 || ahead > kFar;
  bot.CurrentCheckpointId =
      ForBots(far ? Random::Below(player - MaxBehind, player + MaxAhead) : bot.CurrentCheckpointId);
}

void CheckpointManager::ToggleAllBots() {
  // m_botsShown starts out false, so the first call switches the bots off.
  for (const Ref<CheckpointProgress>& bot : m_bots)
    if (bot) bot->object().Parent()->SetActive(m_botsShown);
  m_botsShown = !m_botsShown;
}

// --- A checkpoint for an advertisement ---

void CheckpointManager::OfferSkip(int loggedAhead) {
  const int id = GetPlayerCheckpoint();
  if (id >= GetCheckpointCount() - 1) return;
  // The number logged is fixed when the offer is made, but the step is counted when the reward
  // comes. At checkpoint 4, OfferSkip(1) logs 5 and OfferSkip(0) logs 4, and both lead to 5 if
  // nothing has changed meanwhile. The manager may be gone by then, so self is tested.
  const auto skip = [self = Ref(*this), id, loggedAhead] {
    LogCheckpoint(GameConstants::RewardedSkipCheckpointEventName(), {.value = std::to_string(id + loggedAhead)});
    if (self) self->SetPlayerCheckpoint(self->GetPlayerCheckpoint() + 1);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), skip, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_skip_checkpoint);
}
