/*
 * Sends paper pictures along a belt and uses them again. Send takes one from the pool, places and
 * dresses it and starts its ride; at the end of the ride a callback hands it to Recycle, which
 * puts it back. That callback finds the belt through the static Instance, so the belt must be
 * awake before a ride ends.
 */
#include "games/lucky_conveyor/G_Find_BrainrotConveyor.h"

#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "games/lucky_conveyor/ToyData.h"

namespace {
constexpr float kSpeed = 1.5f;  // metres a second
constexpr Vec2 kPaper{1.2f, 1.3f};
}  // namespace

void G_Find_CollectibleBrainrotConveyor::Build(const Settings& settings) {
  CollectiblePickup::Build(settings);
  m_renderer->object().SetActive(false);
  Object& paper = AddObject("Paper", {.at = {0, 0.82f, 0}});
  paper.With<Billboard>().m_way = Billboard::Way::Upright;
  {
    const ::Inside inside(paper);
    m_frame = Add<MeshRenderer>("Frame");
    // The frame is 0.14 larger than the sheet, which leaves a border of 0.07 all round. Sheet and
    // picture lie 0.02 and 0.06 further forward, so neither sinks into what is behind it.
    m_frame->Show(Shapes::Box({kPaper + 0.14f, 0.05f}, 0.02f));
    Add<MeshRenderer>("Sheet", {.at = {0, 0, 0.02f}}).Show(Shapes::Box({kPaper, 0.05f}, 0.02f), Colours::White);
    m_picture = Add<SpriteRenderer>("Picture", {.height = 1.15f, .at = {0, 0, 0.06f}, .turn = {0, 180, 0}});
  }
  Add<WorldCanvas>("Rarity", {.at = {0, 1.78f, 0}, .size = {300, 60}, .unit = 0.006f}, [this] {
    rarityText = Add<Text>({.textSize = 44});
  }).With<Billboard>();
  m_tick->transform().SetLocalPosition({0, 2.2f, 0});
}

void G_Find_CollectibleBrainrotConveyor::SetCollectible(int id) {
  const CollectibleData& figure = CollectibleManager::Instance->At(id);
  const CollectibleRarity_SO& rarity = *figure.m_rarity;
  m_id = id;
  m_picture->SetSprite(figure.m_sprite);
  m_frame->SetColour(rarity.m_rarityColor);
  ShowTick(CollectibleManager::Instance->IsUnlocked(id));
  rarityText->SetText(rarity.Rarity);
  rarityText->SetColour(rarity.m_rarityColor);
}

void G_Find_CollectibleBrainrotConveyor::Travel(Vec3 from, Vec3 to) {
  // An earlier ride has to end first, or two would move the same figure at once.
  m_ride.Stop();
  m_ride =
      GoodsBelt::Ride(transform(), from, to, kSpeed, [this] { G_Find_BrainrotConveyor::Instance->Recycle(*this); });
}

void G_Find_CollectibleBrainrotConveyor::TurnedOff() {
  CollectiblePickup::TurnedOff();
  m_ride.Stop();
}

int G_Find_BrainrotConveyor::DrawId() { return DrawToy(rarityWeight); }

void G_Find_BrainrotConveyor::Send(int id, Vec3 from, int) {
  auto& figure = m_figures.Get(&object());
  figure.m_id = id;
  // Placed before it is switched on, so a figure used again doesn't appear where its last ride
  // ended.
  figure.transform().SetPosition(from);
  figure.object().SetActive(true);
  figure.SetCollectible(id);
  figure.Travel(from, endPos->Position());
}
