/*
 * Carries a breakable block from its placing to its return to the pool. Init fits a pooled block
 * to its kind and opens it to blows. Interact takes the damage, moves the health bar and, once no
 * hit points are left, goes through Break, which tells the listeners, and Hide, which shrinks the
 * block and then returns it. One variant keeps a model of its own; the other borrows one in Init
 * and must give it back through ReleaseAttachments before the next Init.
 */
#include "games/lucky_block/Lucky_Block.h"

#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/time/Sequence.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_PoolController.h"

namespace {

constexpr float kPulse = 0.08f;  // seconds
constexpr float kNothing = 0.01f;
constexpr float kBarStays = 5;  // seconds after the player's last blow
constexpr float kOutside = 0.4f;
constexpr float kFlash = 0.7f;

}  // namespace

void Lucky_Block::Build() {
  object().SetTag(kBlockTag);
  With<BoxCollider>();
  look = AddObject("Look").transform();
}

void Lucky_Block::Init(const BlockData& kind, Vec3 position, float yaw) {
  data = &kind;
  canInteract = true;
  currentHp = kind.hp;
  eventType = Brainrot_EventAdminType::None;
  auto& collider = Get<BoxCollider>();
  collider.SetCentre(kind.centerCollider * kind.scale);
  collider.SetSize(kind.sizeCollider * kind.scale);
  transform().Place(position, Yaw(yaw));
  object().SetActive(true);
  Tween(*look).ScaleTo(kind.scale).From(kNothing).For(kPulse).Ease(Ease::Linear);
  // They wobble, each in its own time.
  look->SetLocalRotation(Euler(0, 0, -2.5f));
  Tween(*look)
      .TurnLocalTo(Euler(0, 0, 2.5f))
      .For(Random::Between(0.7f, 1.1f))
      .Ease(Ease::InOutSine)
      .Repeat(kEndless, Cycle::ThereAndBack);
}

void Lucky_Block::Interact(bool byPlayer, int damage, Object& hitter) {
  if (!canInteract) return;
  const Ref self(*this);
  g_lucky->OnBlockHit.Raise(hitter);
  // Listeners of OnBlockHit may have destroyed or broken this block, so both are checked again
  // before the damage counts.
  if (!self || !canInteract) return;
  const int before = currentHp;
  currentHp -= damage;
  PlayHitEffect();
  hideTween.Stop();  // a bot's blow keeps an open bar open
  // With 3 points left, a blow of 5 leaves -2: IsBroken holds, so the player gets neither a
  // countdown nor a new bar, and an open bar jumps to its end without a slide.
  if (byPlayer && !IsBroken()) hideTween = After(kBarStays, &Lucky_Block::CloseBar);
  if (byPlayer && !IsBroken() && !healthUI) {
    healthUI = Lucky_PoolController::Instance->GetHealthBar();
    healthUI->Show(Above(0.35f), data->blockName);
  }
  if (healthUI) healthUI->SetHp(before, currentHp, data->hp, !IsBroken());
  if (IsBroken()) Break(byPlayer);
}

void Lucky_Block::CloseBar() {
  if (healthUI) healthUI->Hide();
  // The bar goes back to the pool by itself after shrinking; forgetting it at once lets the next
  // blow fetch another.
  healthUI = nullptr;
}

void Lucky_Block::PlayHitEffect() {
  Lucky_ParticleController::PlayBlockHit(Position() + data->centerCollider * data->scale, data->colorPar);
  const float size = data->scale;
  Sequence(*look)
      .Then(Tween(*look).ScaleTo(size - 0.1f).For(kPulse).Ease(Ease::OutExpo))
      .Then(Tween(*look).ScaleTo(size).For(kPulse).Ease(Ease::InExpo));
}

void Lucky_Block::Break(bool byPlayer) {
  // Closed first, so that a listener of the event can't break it again. The event comes before
  // Hide because listeners still read the kind, place and mark.
  canInteract = false;
  if (byPlayer || AudioManager::HearsFrom(Position())) Lucky_AudioController::PlayOneShot("block-break");
  g_lucky->OnBlockBroken.Raise(byPlayer, *this);
  Hide();
}

void Lucky_Block::Hide() {
  // The blow that broke it has just started a pulse on the same scale, which would fight the
  // shrinking.
  StopTweens(*look);
  Tween(*look).ScaleTo(kNothing).For(kPulse).Ease(Ease::Linear).OnDone([self = Ref(*this)] {
    if (self) Lucky_PoolController::Instance->Return(*self);
  });
}

void Lucky_Block::ReleaseAttachments() {
  hideTween.Stop();
  StopTweens(*look);
  if (healthUI) healthUI->Release();
  if (eventUI) eventUI->Release();
  // Init doesn't clear these, so a reused block would otherwise hold labels that the pool may have
  // lent elsewhere.
  healthUI = nullptr;
  eventUI = nullptr;
}

Vec3 Lucky_Block::GetMiningPosition() const {
  // A collider 2 wide at scale 1 gives 2 * 0.5 + 0.4 = 1.4 from the block's position.
  const Vec3 half = data->sizeCollider * (data->scale * 0.5f) + kOutside;
  return Position() + Vec3(Random::Sign() * half.x, 0, Random::Sign() * half.z);
}

void Lucky_Block::SetEventType(Brainrot_EventAdminType type) {
  // The type is stored even on a broken block; the marker needs a change of type and a block still
  // open to blows.
  if (std::exchange(eventType, type) == type || !canInteract) return;
  if (!eventUI) eventUI = Lucky_PoolController::Instance->GetEventMarker();
  eventUI->Show(Above(0.5f), type);
}

// --- Those that show a model ---

void Lucky_BlockStatic::Build() {
  Lucky_Block::Build();
  const Inside inside(look->object());
  m_figure = Add<Figure>("Model", {.model = "blocks/basic"});
}

void Lucky_BlockStatic::Init(const BlockData& kind, Vec3 position, float yaw) {
  m_figure->Show(kind.ModelName());
  m_figure->Values().Remove(Property::Flash);
  Lucky_Block::Init(kind, position, yaw);
}

void Lucky_BlockStatic::PlayHitEffect() {
  Lucky_Block::PlayHitEffect();
  StopTweens(*m_figure);
  Tween(*m_figure, 0, 1,
        [figure = m_figure](float share) {
          figure->Values().Set(Property::Flash, Colours::White.WithAlpha(kFlash * share));
        })
      .For(0.04f)
      .ThereAndBack();
}

// --- Those that borrow one ---

void Lucky_BlockDynamic::Init(const BlockData& kind, Vec3 position, float yaw) {
  Lucky_Block::Init(kind, position, yaw);
  modelObject = Lucky_PoolController::Instance->GetBlockModel(kind);
  modelObject->SetParent(&look->object(), Keep::LocalPlace);
  Transform& model = modelObject->transform();
  // A pooled model may keep the place, turn and size of its last use.
  model.SetLocalPosition(kZero);
  model.SetLocalRotation(kNoRotation);
  model.SetLocalScale(1);
  modelObject->SetActive(true);
  Tween(model).Spin(kUp, 360).For(9).Ease(Ease::Linear).Repeat(kEndless);
}

void Lucky_BlockDynamic::ReleaseAttachments() {
  Lucky_Block::ReleaseAttachments();
  if (!modelObject) return;
  // The spin has no end of its own, so it is stopped before the model goes back.
  modelObject->StopAll();
  Lucky_PoolController::Instance->Return(*modelObject);
  modelObject = nullptr;
}
