#include "games/lucky_conveyor/G_Find_BrainrotConveyor.h"

#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "games/lucky_conveyor/ToyData.h"

namespace {
constexpr float kSpeed = 1.5f;   // metres a second
constexpr float kPaper = 0.07f;  // how thick it is
}  // namespace

void G_Find_CollectibleBrainrotConveyor::Build(const Settings& settings) {
  CollectiblePickup::Build(settings);
  m_renderer->transform().SetLocalScale({0.95f, 0.95f, kPaper});
  Add<WorldCanvas>("Rarity", {.at = {0, 1.55f, 0}, .size = {300, 60}, .unit = 0.006f}, [this] {
    rarityText = Add<Text>({.textSize = 44});
  }).With<Billboard>();
  m_tick->transform().SetLocalPosition({0, 1.95f, 0});
}

void G_Find_CollectibleBrainrotConveyor::SetCollectible(int id) {
  CollectiblePickup::SetCollectible(id);
  const CollectibleRarity_SO& rarity = *CollectibleManager::Instance->At(id).m_rarity;
  rarityText->SetText(rarity.Rarity);
  rarityText->SetColour(rarity.m_rarityColor);
}

void G_Find_CollectibleBrainrotConveyor::Travel(Vec3 from, Vec3 to) {
  m_ride.Stop();
  m_ride =
      GoodsBelt::Ride(transform(), from, to, kSpeed, [this] { G_Find_BrainrotConveyor::Instance->Recycle(*this); });
  transform().SetRotation(Yaw(-90));  // its front to the player's side
}

void G_Find_CollectibleBrainrotConveyor::TurnedOff() {
  CollectiblePickup::TurnedOff();
  m_ride.Stop();
}

int G_Find_BrainrotConveyor::DrawId() { return DrawToy(rarityWeight); }

void G_Find_BrainrotConveyor::Send(int id, Vec3 from, int) {
  auto& figure = m_figures.Get(&object());
  figure.m_id = id;
  figure.transform().SetPosition(from);
  figure.object().SetActive(true);
  figure.SetCollectible(id);
  figure.Travel(from, endPos->Position());
}
