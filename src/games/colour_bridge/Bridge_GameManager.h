#pragma once

#include "engine/data/Asset.h"
#include "engine/effects/Particles.h"
#include "games/colour_bridge/Bridge_TileSpawner.h"
#include "games/colour_bridge/SO_BridgeColorData.h"

inline const Asset<SO_BridgeColorData> kBridgeColours("bridge_colours");

// The turns of the bridge, which never stop: all tiles take a colour, one colour is called, and after a countdown all
// others drop. While nobody is near the bridge is switched off: the turns go on unseen.
class Bridge_GameManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;  // tiles register when they wake, and after the keys' own colours
  static inline Ref<Bridge_GameManager> Instance;

  Ref<Transform> m_playerTransform;
  Ref<Bridge_TileSpawner> m_spawner;
  Ref<Object> m_progressBar;                                 // shown while the bridge is on
  Ref<Particles> m_teleportParticle;                         // for who is carried somewhere; may be missing
  const SO_BridgeColorData* m_colorData = &*kBridgeColours;  // none: the keys' own colours
  float m_countdownDuration = 7, m_afterDropDelay = 5;       // seconds
  int m_maxSafeTileDistance = 3;                             // rows from the player within which the called colour lies
  float m_calledUntil = kInfinity;                           // along z: who is past it only sees the tiles

  Event<Colour, const std::string&> OnTurnStart;  // the colour that is called, and its name
  Event<float> OnCountdownTick;                   // the share of the countdown that is left
  Event<> OnTurnHide;
  static inline PerScene<Event<bool>> OnBridgeActiveChanged;

  int SafeColorIndex = -1;  // none yet
  bool IsCountingDown = false;
  int Turn() const { return m_turn; }
  bool IsBridgeActive() const { return m_isActive; }
  const std::vector<Ref<Bridge_Tile>>& Tiles() const { return m_tiles; }

  void RegisterTile(Bridge_Tile& tile);
  void UnregisterTile(Bridge_Tile& tile) { std::erase(m_tiles, Ref(tile)); }
  void SetBridgeActive(bool active);
  int ChooseSafeColor(int colours) const;

 protected:
  void Wake() override;
  void Begin() override { Start(TakeTurns()); }
  void Frame() override;

 private:
  bool IsHeard() const;
  void CallAnew();
  Routine TakeTurns();
  int ColourCount() const;
  void RandomizeTileColors(int colours);
  void RefreshTiles();
  void SetAllTilesVisible(bool visible);
  void HideUnsafeTiles();

  std::vector<Ref<Bridge_Tile>> m_tiles;
  bool m_isActive = true, m_wasHeard = true;
  int m_turn = 0;
  Colour m_safeColour;
  std::string m_safeName;
  float m_left = 1;
};
