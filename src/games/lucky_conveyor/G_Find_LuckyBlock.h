#pragma once

#include "characters/Visitors.h"
#include "collections/album/CollectiblePickup.h"
#include "engine/effects/Particles.h"
#include "gameplay/RarityWeight.h"

// Opened, it rises and spins while a figure flickers over it; then it slows down until one is left, which floats to
// where the player can take it.
class G_Find_LuckyBlock : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    std::string name;
    std::string model = "blocks/basic";
    std::vector<RarityWeight> odds;
  };
  void Build(const Settings& settings);

  Ref<Transform> luckyBlock;  // what rises
  Ref<Transform> collectPos;
  Ref<Visitors> triggerBox;
  Ref<Object> luckBlockIndicator;  // seen while the player is in reach
  Ref<CollectiblePickup> brainRotData;
  Ref<Particles> openFX, doneFX;
  std::string luckyBlockName;
  std::vector<RarityWeight> rarityWeight;
  std::vector<int> ids;  // what the flicker shows
  float openYOffset = 1.6f;

  void Open();  // nothing while it is opening
  bool Opening() const { return m_opening.Running(); }
  int WonId() const { return m_wonId; }

 protected:
  void Wake() override;

 private:
  Routine Spin();
  Routine Flicker();
  Routine ChangeFigure(int id);
  void LetTake(bool taken);

  Vec3 m_figureScale{1}, m_figureHome{0};
  float m_restY = 0;
  int m_wonId = -1;
  RoutineHandle m_opening, m_flicker, m_change;
};
