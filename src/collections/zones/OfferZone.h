#pragma once

#include "collections/items/ShopItem.h"
#include "engine/interface/Text.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scene.h"
#include "gameplay/using/AdUnlockZone.h"

// A pedestal that shows an item of a list. Whoever comes is offered it, by the manager above it.
class OfferZone : public AdUnlockZone {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
  };
  void Build(const Settings& settings);

  Event<OfferZone&> OnTryUnlock;
  Ref<Figure> m_figure;

  int Index() const override { return m_item; }
  void SetItem(int item);      // -1: nothing is there
  virtual void Refresh() = 0;  // shows its item, or goes if there is nothing to offer

 protected:
  Text& AddLabel(const char* name, float height, float size);  // over the item, but never right before the eye
  void ShowModel(const DisplayItem& item, int ring);
  static int RingOf(int item) { return item < 15 ? 0 : 1; }  // the better half of a list has another
  void TryUnlock() override { OnTryUnlock.Raise(*this); }

 private:
  int m_item = -1;
};

// The zones of one kind on a map. The map says where they stand and what they offer.
class ZoneManager : public Component {
 public:
  std::vector<Ref<OfferZone>> m_zones;  // all below it

  void PlaceZones(const std::vector<Ref<Transform>>& places);  // by their order
  void Assign(const std::vector<int>& items);                  // who gets none is hidden

 protected:
  void Wake() override;
  virtual void Open(OfferZone& zone) = 0;  // the player has come
};
