#pragma once

#include "collections/eggs/HatchEggPopup.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "collections/shops/UnlockWingPopup.h"
#include "collections/zones/EggZoneManager.h"
#include "collections/zones/PetZoneManager.h"
#include "collections/zones/SkinZoneManager.h"
#include "collections/zones/TeleportLocation.h"
#include "collections/zones/WingsManager.h"

// Nests with eggs, and pedestals with pets, skins and wings. The same ones stand on all maps of a game, each time in
// other places and with something else.
class MapZones : public Component {
 public:
  struct Settings {
    int eggs = 3, pets = 3, skins = 2, wings = 2;  // the most that a map has
    Ref<HatchEggPopup> hatching;
    Ref<UnlockPetPopup> petOffer;
    Ref<UnlockSkinPopup> skinOffer;
    Ref<UnlockWingPopup> wingOffer;
  };
  void Build(const Settings& settings);

  Ref<EggZoneManager> m_eggs;
  Ref<PetZoneManager> m_pets;
  Ref<SkinZoneManager> m_skins;
  Ref<WingsManager> m_wings;

  void Show(const TeleportLocation& map);

 protected:
  void Wake() override;

 private:
  Ref<HatchEggPopup> m_hatching;
};
