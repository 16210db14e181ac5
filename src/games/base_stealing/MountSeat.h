#pragma once

#include "engine/models/Figure.h"
#include "games/base_stealing/popups/SO_ShopData.h"

// A creature that carries somebody.
class MountSeat : public Component {
 public:
  struct Settings {
    const MountShopData* mount = nullptr;
  };
  void Build(const Settings& settings);

  Vec3 m_sitPos{0};  // of the rider's feet
};
