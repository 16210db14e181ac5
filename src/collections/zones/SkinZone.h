#pragma once

#include "collections/items/SkinWingShopState.h"
#include "engine/models/Figure.h"
#include "gameplay/machines/RingPad.h"

// A pad that shows a skin. Who stays on it puts it on if it is his, or gets it for an advertisement.
class SkinZone : public RingPad, public ShopStateHolder {
 public:
  void Build(const Settings& settings);
  void SetSkin(int skin);
  int Skin() const { return m_skin; }

 protected:
  void Wake() override;
  void Begin() override;
  void OnRingEmpty() override;

 private:
  void OnAdWatched();
  void ShowPrice() const { m_adIcon->SetActive(!ShopState->IsSkinOwned(m_skin)); }

  Ref<Figure> m_figure;
  int m_skin = 0;
};

// Above such pads: each shows another skin that the player doesn't have. When there are too few, the others stay as
// they are.
class SkinZoneSpawner : public Component {
 protected:
  void Begin() override;
};
