#pragma once

#include "characters/checkpoints/CheckpointProgress.h"
#include "characters/player/PlayerNotifiers.h"

#include <string>
#include <vector>

// What others may ask the manager of a course for.
class CheckpointProvider {
 public:
  virtual ~CheckpointProvider() = default;
  Event<> OnCheckpointReached;  // by the player, going forward
  Event<> OnCheckpointChanged;  // by the player, in whatever way

  virtual const CheckpointInfo* GetNextCheckpointInfo() const = 0;  // none after the last
  virtual int GetPlayerCheckpoint() const = 0;
  virtual int GetCheckpointCount() const = 0;
  virtual const std::vector<Ref<Object>>& GetCheckpoints() const = 0;
};

// Knows how far everybody has come on a course, brings the dead back to where they were, and keeps the bots near the
// player so that it stays a race.
class CheckpointManager : public Component,
                          public PlayerDeathNotifier,
                          public PlayerRespawnNotifier,
                          public CheckpointProvider {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;

  std::vector<Ref<Object>> Checkpoints;      // in the order of the course; the first is its start
  std::vector<Ref<WaypointNode>> Waypoints;  // where bots go on from each
  Ref<CheckpointProgress> m_player;
  std::vector<Ref<CheckpointProgress>> m_bots;
  int MaxBehind = 0, MaxAhead = 2;  // where bots come back, counted from the player
  int MaxAfterLastCheckpoint = 2;   // bots keep this far from the end
  bool saveCheckpoint = false;
  std::string mapName;
  float m_rotation = 0;

  void SetPlayerCheckpoint(int id);
  void SetCheckpoint(CheckpointProgress& character, int id);
  void RunCheckpointActions(CheckpointProgress& character);
  void RespawnAll();
  void ToggleAllBots();
  void SaveCurrentCheckpoint(int id);
  void TeleportPlayerToNextCheckpoint() { OfferSkip(1); }  // for an advertisement
  void SkipCheckpointByAd() { OfferSkip(0); }              // the same, for the buttons of the screens
  int GetCheckpointIndex(const Object& checkpoint) const;  // -1: it is none

  const CheckpointInfo* GetNextCheckpointInfo() const override;
  int GetPlayerCheckpoint() const override { return m_player ? m_player->CurrentCheckpointId : 0; }
  int GetCheckpointCount() const override { return static_cast<int>(Checkpoints.size()); }
  const std::vector<Ref<Object>>& GetCheckpoints() const override { return Checkpoints; }

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void Watch(CheckpointProgress& character);
  void OnCharacterCheckpointReached(CheckpointProgress& character, Object& checkpoint);
  void OnCharacterDeath(CheckpointProgress& character);
  Routine RespawnLater(Ref<CheckpointProgress> character);
  void BringBackBots();
  void PullBotsToPlayer(int count);
  void TeleportFarBots();
  void PlaceBotNearPlayer(CheckpointProgress& bot);
  int ForBots(int id) const;  // within what they may reach
  void OfferSkip(int loggedAhead);

  std::vector<CheckpointInfo> m_infos;
  RoutineHandle m_playerRespawn;
  bool m_botsShown = false;
};
