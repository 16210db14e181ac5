#pragma once

#include "collections/trails/TrailItemShopPopup.h"
#include "engine/effects/SpriteRenderer.h"
#include "gameplay/using/AdPurchasableZone.h"

// A trail that a map offers for advertisements, over a pad.
class WorldShopItem : public Component {
 public:
  bool Refreshed = false;  // keeps what it offers

  void Build();
  void SetController(TrailController& trails) { m_controller = &trails; }
  void SetTrail(int trail);
  int Trail() const { return m_id; }  // -1: none
  TrailController* Controller() const { return m_controller; }

 protected:
  void Wake() override;

 private:
  void OnBought();

  int m_id = -1;
  TrailController* m_controller = nullptr;  // of a shop in the same scene
  Ref<AdPurchasableZone> m_zone;
  Ref<Image> m_sprite;
  Ref<Text> m_name, m_multi;
};
