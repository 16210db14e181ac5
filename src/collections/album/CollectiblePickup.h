#pragma once

#include "characters/Visitors.h"
#include "engine/models/Figure.h"

// Something in the world that belongs into the album. It stays where it is, with a tick once it has been found.
class CollectiblePickup : public Visitors {
 public:
  struct Settings {
    Vec3 at{0};
    int id = 0;
  };
  void Build(const Settings& settings);

  int m_id = 0;
  bool m_disableOnGet = false;  // goes back to the pool of the CollectibleSpawner
  Ref<Figure> m_renderer;
  Ref<Object> m_tick;

  virtual void SetCollectible(int id);
  void ShowTick(bool found) { m_tick->SetActive(found); }

 protected:
  void Begin() override { SetCollectible(m_id); }
  void Came(Collider& who) override;
};
