/*
 * Plays the opening of a lucky block, whose result is settled before the show begins. Open hides a
 * figure left from last time, draws the winner and starts Spin, which turns the block while
 * Flicker and ChangeFigure show other figures. Both of these dress and scale the same pickup, so
 * Spin stops them before it shows the winner. Wake records the places and the scale that each
 * opening goes back to.
 */
#include "games/lucky_conveyor/G_Find_LuckyBlock.h"

#include "characters/player/OutOfTheWay.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/maths/Random.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Tween.h"
#include "games/lucky_conveyor/G_Find_LuckMultiplier.h"
#include "games/lucky_conveyor/ToyData.h"

namespace {

constexpr int kHalfTurns = 20, kQuickHalfTurns = 10;
constexpr float kHalfTurn = 0.2f, kSlowerBy = 0.05f;  // seconds
constexpr float kRise = 0.7f, kChange = 0.2f;

}  // namespace

void G_Find_LuckyBlock::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  luckyBlockName = settings.name;
  rarityWeight = settings.odds;
  // At least one id is needed: Flicker divides by ids.size(), and Spin picks from the list. An id
  // that is in two entries is listed twice and so is picked more often.
  for (const RarityWeight& entry : rarityWeight) ids.insert(ids.end(), entry.m_ids.begin(), entry.m_ids.end());

  Add<MeshRenderer>("Stand", {.at = {0, 0.2f, 0}}).Show(Shapes::Cylinder(1.5f, 0.4f, 0.08f, 40), Colours::Navy);
  Add<BoxCollider>("Solid", {.at = {0, 1, 0}, .size = {2, 2, 2}});
  luckyBlock = Add<Figure>("Block", {.model = settings.model, .at = {0, 0.4f, 0}, .scale = Vec3(1.6f)}).transform();
  luckyBlock->object().With<OutOfTheWay>().m_radius = 1.2f;
  Add<WorldCanvas>("Name", {.at = {0, 0.2f, -1.55f}, .size = {300, 60}, .unit = 0.008f},
                   [&settings] { Add<Text>({.text = settings.name, .textSize = 46}); });

  collectPos = AddObject("Collect here", {.at = {0, 0.1f, -3}}).transform();
  brainRotData = Add<CollectiblePickup>("Figure", {.at = {0, 3.65f, 0}});  // above the risen block
  brainRotData->m_renderer->transform().SetLocalScale(1.1f);
  openFX = Add<Particles>("Opening", {.effect = "magic", .at = {0, 1.4f, 0}});
  doneFX = Add<Particles>("Done", {.effect = "starburst", .at = {0, 4, 0}});

  auto& reach = Add<BoxCollider>("Reach", {.at = {0, 1, -0.5f}, .size = {3.7f, 3, 7}, .trigger = true});
  triggerBox = reach.With<Visitors>();
  auto& ring = Add<MeshRenderer>("In reach", {.at = {0, 0.02f, 0}});
  ring.Show(Shapes::Torus(2, 0.08f), Colours::Usable).SetCastsShadow(false);
  luckBlockIndicator = ring.object();
}

void G_Find_LuckyBlock::Wake() {
  // Read before the first opening, because the tweens change scale, place and height. The scale is
  // the 1.1 set in Build.
  m_figureScale = brainRotData->m_renderer->transform().LocalScale();
  m_figureHome = brainRotData->Position();
  m_restY = luckyBlock->LocalPosition().y;
  luckBlockIndicator->SetActive(false);
  brainRotData->object().SetActive(false);
  LetTake(false);
  triggerBox->OnCame.Add(*this, [this](Collider&) {
    G_Find_LuckMultiplier::Instance->SetTarget(*this, true);
    luckBlockIndicator->SetActive(true);
  });
  triggerBox->OnWent.Add(*this, [this](Collider&) {
    G_Find_LuckMultiplier::Instance->SetTarget(*this, false);
    luckBlockIndicator->SetActive(false);
  });
}

void G_Find_LuckyBlock::LetTake(bool taken) { brainRotData->Get<SphereCollider>().Enable(taken); }

void G_Find_LuckyBlock::Open() {
  if (Opening()) return;
  brainRotData->object().SetActive(false);  // also one that he left there
  brainRotData->transform().SetPosition(m_figureHome);
  LetTake(false);
  triggerBox->object().SetActive(false);
  openFX->Play();
  // Luck counts as it is at this moment; a boost that starts or runs out during the spin no longer
  // changes the result.
  m_wonId = DrawToy(rarityWeight, G_Find_LuckMultiplier::Instance->multy);
  m_opening = Start(Spin());
}

Routine G_Find_LuckyBlock::Spin() {
  // Not awaited, so the block rises while it already turns. Flicker starts once it is up.
  Tween(*luckyBlock).MoveLocalTo(Axis::Y, m_restY + openYOffset).For(kRise).Ease(Ease::Linear).OnDone([this] {
    m_flicker = Start(Flicker());
  });
  float seconds = kHalfTurn;
  for (int done = 0; done < kHalfTurns; ++done) {
    co_await Tween(*luckyBlock).Spin(kUp, 180).For(seconds).Ease(Ease::Linear);
    if (done % 2 == 0) {
      // The first eleven half turns take 0.2 s each; then the time grows by 0.05 s after every
      // second one, up to 0.45 s for the last. All twenty take 5.25 s together.
      if (done >= kQuickHalfTurns) seconds += kSlowerBy;
      if (!m_flicker.Running()) m_change = Start(ChangeFigure(*Random::Pick(ids)));
    }
    AudioManager::Play("tick");
  }
  // Left running, either could shrink the winner or put another figure in its place.
  m_flicker.Stop();
  m_change.Stop();
  // A negative m_wonId means that nothing was drawn; then any figure from the list is given.
  co_await ChangeFigure(m_wonId >= 0 ? m_wonId : *Random::Pick(ids));
  AudioManager::PlayCongratsSound();
  doneFX->Play();
  Tween(*luckyBlock).MoveLocalTo(Axis::Y, m_restY).For(kRise).Ease(Ease::Linear);
  // The block sinks at the same time, as its tween isn't awaited. The figure can be taken only
  // after it has arrived, and only then does the block react to the player again.
  co_await Tween(brainRotData->transform()).MoveTo(collectPos->Position()).For(1);
  openFX->Stop();
  LetTake(true);
  triggerBox->object().SetActive(true);
}

// One after another, quicker than the eye can choose.
Routine G_Find_LuckyBlock::Flicker() {
  constexpr float kShown = 0.1f;
  Transform& figure = brainRotData->m_renderer->transform();
  // Shrunk to nothing before it is switched on, so the last figure doesn't flash up at full size.
  figure.SetLocalScale(0);
  brainRotData->object().SetActive(true);
  for (int i = 0; i < kHalfTurns; ++i) {
    // The index wraps round, so a short list is shown several times. Twenty figures of 0.2 s each
    // make 4 s.
    brainRotData->SetCollectible(ids[static_cast<std::size_t>(i) % ids.size()]);
    co_await Tween(figure).ScaleTo(m_figureScale).For(kShown);
    co_await Tween(figure).ScaleTo(0).For(kShown);
  }
}

Routine G_Find_LuckyBlock::ChangeFigure(int id) {
  Transform& figure = brainRotData->m_renderer->transform();
  // The figure is exchanged at scale 0, where the change can't be seen. Shrinking and growing take
  // 0.4 s together.
  co_await Tween(figure).ScaleTo(0).For(kChange);
  brainRotData->object().SetActive(true);
  brainRotData->SetCollectible(id);
  co_await Tween(figure).ScaleTo(m_figureScale).For(kChange);
}
