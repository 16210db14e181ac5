#pragma once

#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/moving/WalkingState.h"
#include "collections/zones/CheckpointShopZonePlacer.h"
#include "core/MoneyGainEffect.h"
#include "games/tower_climb/TowerWinTrigger.h"

// Beside the manager of the course: one climb after another, and what each is worth.
class TowerRun : public Component {
 public:
  int m_topPays = 120;
  Ref<TowerWinTrigger> m_top;
  Ref<MoneyGainEffect> m_pays;
  Ref<WalkingState> m_player;
  std::vector<Ref<FlagCheckpoint>> m_flags;
  Ref<CheckpointShopZonePlacer> m_skins;  // go along with him

 protected:
  void Wake() override;

 private:
  void Win();  // he stands until he is asked to go on: a thumb on the stick would carry him off
  void BeginAnew();

  bool m_won = false;
};
