/*
 * Creates the zones of each kind once and moves and refills them for every map. Build makes them
 * and hands each manager its popup, Wake ties the nests to the hatching popup, and Show takes
 * places and items from the map's layout. The eggs themselves come from the map's own data.
 */
#include "collections/zones/MapZones.h"

namespace {

template <class Manager, class Zone>
Manager& AddZones(const char* name, int count) {
  auto& manager = Add<Manager>(name);
  const Inside inside(manager);
  // Numbered from 1: three nests are called "Nest 1" to "Nest 3".
  for (int i = 0; i < count; ++i) Add<Zone>(fmt::format("{} {}", name, i + 1), {});
  return manager;
}

}  // namespace

void MapZones::Build(const Settings& settings) {
  With<CollectionShopStateBinder>();
  m_hatching = settings.hatching;
  m_eggs = AddZones<EggZoneManager, HatchEggZone>("Nest", settings.eggs);
  m_pets = AddZones<PetZoneManager, PetUnlockZone>("Pet", settings.pets);
  m_pets->m_petPopup = settings.petOffer;
  m_skins = AddZones<SkinZoneManager, SkinUnlockZone>("Skin", settings.skins);
  m_skins->m_skinPopup = settings.skinOffer;
  m_wings = AddZones<WingsManager, WingUnlockZone>("Wings", settings.wings);
  m_wings->m_wingPopup = settings.wingOffer;
}

void MapZones::Wake() {
  // Taken over before any price is shown; without a money controller the manager keeps its own
  // default icon.
  if (m_hatching->m_moneyController) m_eggs->m_money = m_hatching->m_moneyController->m_icon;
  // SetMapEggs raises this event, so the popup must be listening before the first Show.
  m_eggs->OnMapChanged.Add(*this, [this](const EggsData& eggs) { m_hatching->SetMap(eggs); });
  m_eggs->OnOpenEgg.Add(*this, [this](int egg) {
    // The egg is set first, so that the popup opens with the right one.
    m_hatching->SetEgg(egg);
    m_hatching->Show();
  });
}

void MapZones::Show(const TeleportLocation& map) {
  const MapLayout& layout = *map.m_posHolder;
  m_eggs->PlaceEggs(layout.m_eggPos);
  m_eggs->SetMapEggs(map.m_eggsData);
  m_pets->PlaceZones(layout.m_petPos);
  m_pets->AssignPets(layout.m_petIds);
  m_skins->PlaceZones(layout.m_skinPos);
  // An assigner on the skin manager takes the place of the layout's list of skins.
  if (const auto* assigner = m_skins->Find<SkinZoneAssigner>())
    assigner->Assign();
  else
    m_skins->AssignSkins(layout.m_skinIds);
  m_wings->PlaceZones(layout.m_wingPos);
  m_wings->AssignWings(layout.m_wingsIds);
}
