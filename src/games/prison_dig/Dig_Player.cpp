/*
 * Casts a ray from the camera each frame, keeps what can be used there as the aimed interactable,
 * and raises OnFocusChanged when that or the held item changes. PressInteract uses the aimed thing
 * first; only without one does the held shovel dig or the held food get eaten. Dead and Revive
 * switch all this off and on: while he is dead neither Frame nor PressInteract does anything, and
 * the held item is remembered but not shown.
 */
#include "games/prison_dig/Dig_Player.h"

#include "characters/player/OutOfTheWay.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/Physics.h"
#include "games/prison_dig/Dig_BaseInteract.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/digging/Dig_HandControl.h"
#include "games/prison_dig/inmates/Dig_StateMachineInitializer.h"

namespace {
constexpr float kReach = 5;
constexpr float kBuried = 0.4f;  // so deep in the earth he still sees what sticks in it
constexpr float kAside = 30;     // degrees
constexpr float kGrace = 5;      // seconds
}  // namespace

void Dig_Player::Wake() {
  Instance = *this;
  g_dig->OnShovelChanged.Add(*this, [this] { Hold(Dig_DataController::GetCurrentShovel()); });
  g_dig->OnBagChanged.Add(*this, [this] { Hold(Dig_DataController::GetCurrentBag()); });
}

void Dig_Player::Frame() {
  if (isDead) return;
  Look();
}

// --- What he looks at ---

// A wall before his eyes leaves him what he aimed at, while that is still ahead. Earth hides what lies behind it.
void Dig_Player::Look() {
  const Transform& eyes = Dig_CamController::Instance->MainCam();
  const Vec3 from = eyes.Position(), ahead = eyes.Forward();
  const auto hit = Physics::Raycast(from, ahead, kReach, LayerMask(kDefaultLayer) | prison::kUseLayer);
  // The second ray ends 0.4 m before the hit: for something at 3 m, only earth within the first
  // 2.6 m hides it.
  if (!hit || Physics::Raycast(from, ahead, hit->distance - kBuried, prison::kEarthLayer)) return Aim(nullptr);
  if (hit->collider->object().layer() != prison::kUseLayer) {
    const Vec3 way = m_aimedAt - from;
    // Compares dot with the length times the cosine of 30 degrees, so way needs no normalising,
    // and a length of 0 counts as not ahead.
    const bool isAhead = Length(way) < kReach && dot(way, ahead) > Length(way) * std::cos(kAside * kRadians);
    if (!isAhead) Aim(nullptr);
    return;
  }
  m_aimedAt = hit->point;
  Aim(hit->collider->object().FindInParents<Dig_BaseInteract>());
}

void Dig_Player::Aim(Dig_BaseInteract* at) {
  // Comes before the early return, so that a thing he still aims at gets its highlight back if it
  // has lost it.
  if (at && !at->Highlighted()) at->Highlight();
  if (aimedInteract == at) return;
  if (aimedInteract) aimedInteract->Unhighlight();
  aimedInteract = at;
  RefreshFocus();
}

void Dig_Player::RefreshFocus() { g_dig->OnFocusChanged.Raise(heldItem, aimedInteract.Get()); }

// --- What is in his hand ---

void Dig_Player::SetHeldItem(const Dig_ItemTool_SO* item) {
  heldItem = item == heldItem ? nullptr : item;
  handControl->ShowHeld(isDead ? nullptr : heldItem);
  RefreshFocus();
}

void Dig_Player::Hold(const Dig_ItemTool_SO& item) {
  // Emptied first, since SetHeldItem would put the same item away instead.
  heldItem = nullptr;
  SetHeldItem(&item);
}

void Dig_Player::PressInteract() {
  if (isDead) return;
  // Interact may change aimedInteract, so what he used is kept to compare with afterwards.
  if (const Ref<Dig_BaseInteract> used = aimedInteract) {
    used->Interact();
    // Forgotten first, so that Look aims at it afresh and raises the focus again even if it is the
    // same thing.
    if (aimedInteract == used) Aim(nullptr);
    return Look();  // it may be gone now, or ask for something else
  }
  Dig_DataController::DispatchByItemKind(
      heldItem, {.shovel = [](const Dig_ShovelData_SO&) { Dig_DigController::Instance->RequestDig(); },
                 .food = [this](const Dig_FoodData_SO& food) { Eat(food); }});
}

void Dig_Player::Eat(const Dig_FoodData_SO& food) {
  ParticleManager::Instance->PlayEatEffect();
  AudioManager::Play("eats");
  Dig_DataController::SetEnergy(Dig_DataController::Energy() + food.energy);
  g_dig->OnToolbarItemChanged.Raise(false, food);
  heldItem = nullptr;
  handControl->Eat(food);
  RefreshFocus();
}

void Dig_Player::SetCrouch(bool crouch) {
  isCrouching = crouch;
  Dig_CamController::Instance->SetEyes(crouch);
  crouch ? plinthBrain->PressCrouch() : plinthBrain->ReleaseCrouch();
}

// --- Caught, and back ---

void Dig_Player::Dead() {
  if (isDead || invisibility) return;
  isDead = true;
  Aim(nullptr);
  handControl->ShowHeld(nullptr);
  ShowHimself(true);
  Dig_CamController::Instance->SetDeathView(true);
  Dig_StateMachineInitializer::Instance->Dead(nullptr, true);
  g_dig->OnPlayerDied.Raise();
}

void Dig_Player::Revive(bool keepHeldItem) {
  // Has to come before Hold, since SetHeldItem shows nothing while he is dead.
  isDead = false;
  invisibility = true;
  // A timer still running from an earlier revival would end the new grace too soon.
  m_grace.Stop();
  m_grace = After(kGrace, [this] { invisibility = false; });
  if (keepHeldItem)
    handControl->ShowHeld(heldItem);
  else
    Hold(Dig_DataController::GetCurrentShovel());
  Dig_CamController::Instance->SetDeathView(false);
  ShowHimself(false);
}

// With all that he wears. What else fades him would take its time, and bring him back only from afar.
void Dig_Player::ShowHimself(bool shown) {
  auto& fades = *object().FindBelow<OutOfTheWay>(Search::All);
  fades.Enable(false);
  for (MeshRenderer* part : fades.object().FindAllBelow<MeshRenderer>(Search::All)) part->SetFade(shown ? 1 : 0);
}
