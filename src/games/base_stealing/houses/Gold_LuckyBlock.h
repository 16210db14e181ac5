#pragma once

#include "engine/interface/Text.h"
#include "games/base_stealing/houses/ConveyorBlock.h"

// Pays the more, the more the player's house is worth.
class Gold_LuckyBlock : public ConveyorBlock {
 public:
  struct Settings {};
  void Build(const Settings&);

  Ref<Text> profitText;

  void Prepare() override;
  void Collect() override;
  int64_t Value() const { return m_value; }

 private:
  void AskForAd();

  int64_t m_value = 0;
};
