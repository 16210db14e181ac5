/*
 * Lets finds and food lie, fall, be taken and go back to their pool. Spawn readies a used one
 * again, Frame lowers it until it rests, and Take closes it at once but returns it only after it
 * has shrunk. SetItem or SetFood gives it its model and undoes the shrinking, so one of them
 * belongs before each Spawn.
 */
#include "games/prison_dig/digging/Dig_Pickups.h"

#include "core/home/HomeUIController.h"
#include "core/sound/AudioManager.h"
#include "engine/effects/Particles.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "gameplay/lessons/QuestManager.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/digging/Dig_ItemScatter.h"
#include "games/prison_dig/digging/Dig_PoolController.h"
#include "games/prison_dig/screen/Dig_TutorController.h"

namespace {
constexpr float kFallSpeed = 4;
constexpr float kShrinks = 0.2f;  // seconds
constexpr const char* kFullBag = "Your bag is full: off to the magpie!";
}  // namespace

// --- Both ---

void Dig_Pickup::Build() {
  m_figure = AddObject("Model").With<Figure>();
  AddReach(Vec3(0.5f));
  AddOutline();
}

// Undoes what Take has done, except for the scale.
void Dig_Pickup::Spawn(Vec3 at, Quat turn, bool falls) {
  taken = false;
  canInteract = true;
  Get<BoxCollider>().Enable();
  transform().Place(at, turn);
  object().SetActive(true);
  SetPhysicsActive(falls);
}

void Dig_Pickup::SetPhysicsActive(bool falls) {
  m_falls = falls;
  // No count of changes, so the next Frame looks for the floor again.
  m_restsSince = -1;
}

// Once it lies, it waits until somebody digs.
void Dig_Pickup::Frame() {
  const int changes = Dig_DigController::Instance->ground->Changes();
  // While the ground is unchanged, one that rests needs no ray.
  if (!m_falls || taken || m_restsSince == changes) return;
  const Vec3 at = Position();
  const auto floor = Physics::Raycast(at, -kUp, kInfinity, LayerMask(kDefaultLayer) | prison::kEarthLayer);
  // With the floor at -2.5 and a height of 0.2 it lies at -2.3. From -2.2, a frame of 0.05 seconds
  // would take it to -2.4, so it stops at -2.3. Without a floor it stays where it is, instead of
  // falling for ever.
  const float lies = floor ? floor->point.y + m_height : at.y, falls = at.y - kFallSpeed * Time::Delta();
  if (falls <= lies) m_restsSince = changes;
  transform().SetPosition({at.x, std::max(falls, lies), at.z});
}

void Dig_Pickup::Take() {
  // Closed before it shrinks, so that nobody takes it twice.
  taken = true;
  canInteract = false;
  Get<BoxCollider>().Enable(false);
  AudioManager::Play("takes");
  Tween(transform()).ScaleTo(0.1f).Ease(Ease::InBack).For(kShrinks).OnDone([this] {
    Dig_PoolController::Instance->Return(*this);
  });
}

// --- A find ---

void Dig_ItemInteract::Build() {
  // Build isn't virtual, so the common part has to be called by name.
  Dig_Pickup::Build();
  Add<Particles>("Glitter", {.effect = "glitter", .scale = 0.6f, .plays = true});
}

void Dig_ItemInteract::SetItem(int item) {
  curId = item;
  const Dig_ItemData& data = Dig_DataController::Items()[static_cast<std::size_t>(item)];
  m_figure->Show(data.model);
  // Puts the middle of the box at the object's origin, so the collider needs only a size, and the
  // find turns about its middle.
  m_figure->transform().SetLocalPosition(-data.colliderData.colliderCenter);
  Get<BoxCollider>().SetSize(data.colliderData.colliderSize);
  transform().SetLocalScale(data.colliderData.scale * 0.5f);
  // The model's offset after scaling: a centre at 0.4 with a scale of 1 gives 0.2.
  m_height = data.colliderData.colliderCenter.y * data.colliderData.scale * 0.5f;
}

void Dig_ItemInteract::OnInteract() {
  if (taken) return;
  Dig_Inventory& bag = *Dig_Player::Instance->inventory;
  if (bag.IsFull()) {
    AudioManager::Play("bag-full");
    return HomeUIController::ShowNotify(kFullBag);
  }
  Take();
  bag.AddItem(curId);
  Dig_DataController::SetItemCount(curId, bag.GetCount(curId));
  // Else SettleItems could still set it falling after the pool has lent it out again.
  Dig_DigController::Instance->itemManager->Untrack(*this);
  HomeUIController::ShowNotify("Found: " + Dig_DataController::Items()[static_cast<std::size_t>(curId)].name);
  // Asked again, as this very find may have filled the bag.
  if (bag.IsFull()) HomeUIController::ShowNotify(kFullBag);
  QuestManager::Instance->ReportProgress(QuestType::Type1, 1);
  if (Dig_TutorController::Teaches(Dig_DataController::DigItem)) Dig_TutorController::Instance->AddProgress(1);
}

// --- Food ---

void Dig_FoodInteract::SetFood(const Dig_FoodData_SO& food) {
  // Only the address is kept, so the data has to outlive its use here.
  m_food = &food;
  Dig_ModelApplier{m_figure}.Apply(food.modelOffsetData, false);
  transform().SetLocalScale(1);
}

// He has it at once, though it takes a moment to vanish.
void Dig_FoodInteract::OnInteract() {
  if (taken) return;
  // Food needs room in the bag too, though nothing is added to it here.
  if (Dig_Player::Instance->inventory->IsFull()) return HomeUIController::ShowNotify(kFullBag);
  Take();
  g_dig->OnToolbarItemChanged.Raise(true, *m_food);
}
