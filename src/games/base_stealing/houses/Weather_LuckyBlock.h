#pragma once

#include "engine/interface/Text.h"
#include "engine/models/Figure.h"
#include "games/base_stealing/houses/ConveyorBlock.h"

// Offers the weathers in turn, with the machine of each.
class Weather_LuckyBlock : public ConveyorBlock {
 public:
  struct Settings {};
  void Build(const Settings&);

  static inline int SpawnIndex = -1;  // the weather that it brought last
  Ref<Text> nameText;
  Ref<Figure> m_look;

  void Prepare() override;

 private:
  void AskForAd();
};
