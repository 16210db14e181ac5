#pragma once

#include "collections/zones/MapPopup.h"

// The maps of a game of climbing or training, with what each makes of the player.
class TeleportPopup : public MapPopup {
 public:
  Ref<Image> m_towerImage;  // shows what is climbed on the current map; may be missing

  void Build() { AddMaps("Maps", "On a new map everybody is stronger."); }
  void Init() override;

 protected:
  std::string About(int map) const override;
};
