#pragma once

#include "collections/album/CollectiblePickup.h"
#include "ui/ComponentPool.h"

// Lends out things to find, for games in which they come and go:
//
//   CollectiblePickup& pickup = CollectibleSpawner::Instance->Spawn(album.PickWeightedId(), place);
class CollectibleSpawner : public Component {
 public:
  static inline Ref<CollectibleSpawner> Instance;

  ComponentPool<CollectiblePickup> Pool;

  void Build() {
    const AsTemplate templates;
    Pool.Configure(Add<CollectiblePickup>("To find", {}), 20);
  }
  CollectiblePickup& Spawn(int id, Vec3 place) {
    CollectiblePickup& pickup = Pool.Get(&object());
    pickup.m_disableOnGet = true;
    pickup.m_id = id;
    pickup.transform().SetPosition(place);
    pickup.object().SetActive(true);
    pickup.SetCollectible(id);
    return pickup;
  }

 protected:
  void Wake() override {
    Instance = *this;
    Pool.Prewarm(&object());
  }
};
