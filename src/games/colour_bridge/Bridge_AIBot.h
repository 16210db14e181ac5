#pragma once

#include "characters/bots/BotState.h"
#include "engine/data/Asset.h"
#include "games/colour_bridge/Bridge_Tile.h"

// How well a bot plays on the bridge. One row of assets/data/bridge_bots.json.
struct SO_BridgeAIDifficulty {
  float m_normalDelay = 0.3f;  // seconds until it reacts
  float m_lapseChance = 0.2f;  // that it takes longer:
  float m_lapseMinDelay = 1.5f, m_lapseMaxDelay = 4;
  float m_mistakeChance = 0;              // that it runs for a wrong colour at first
  float m_mistakeRealizeDuration = 1.5f;  // seconds until it sees that
  float m_arrivalMargin = 0.4f;           // metres
  float m_destinationRandomOffset = 0.6f;
};

// Crosses the bridge as a player does: to a tile of the called colour, the farther ahead the better. It is done once it
// stands there, until it is entered again.
class Bridge_AIBot : public BotState {
 public:
  SO_BridgeAIDifficulty m_difficulty;
  Ref<Transform> m_finishPoint;  // none: ahead
  float m_searchRadius = 20;     // metres
  Event<float> OnTicked;

  bool HasArrived() const { return m_hasArrived; }
  void Stop() { SetMoveDirection(kZero); }

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 private:
  float ReactionDelay() const;
  Bridge_Tile* FindBestSafeTile() const;
  Bridge_Tile* FindNearestWrongTile() const;
  void SetTarget(Bridge_Tile* tile);

  Ref<Bridge_Tile> m_target;
  Vec3 m_destination{0};
  float m_reaction = 0;  // seconds left
  float m_mistake = 0;
  bool m_isWaiting = false, m_hasArrived = false, m_isMistaken = false;
};

// Stands.
class Bridge_HoldStillState : public BotState {
 public:
  void OnEnter() override { SetMoveDirection(kZero); }
  void OnTick(float /*dt*/) override { SetMoveDirection(kZero); }
};
