/*
 * Leads each prisoner through his day: he wanders, walks to lunch, sits, and walks back. One
 * routine at a time is his life, and Change swaps it together with the state.
 */
#include "games/prison_dig/building/Dig_Rooms.h"

#include "engine/maths/Random.h"
#include "engine/time/Tween.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/digging/Dig_PoolController.h"

namespace {
constexpr float kSpeed = 5, kLooksAhead = 0.01f;
}

void Dig_RoomPrison::Init(bool outGoLunch) {
  homePosition = prisoner->Position();
  Change(Dig_StatePrisoner::Wander, Wander());
  if (!outGoLunch) return;
  g_dig->OnLunch.Add(*this, &Dig_RoomPrison::GoToLunch);
  g_dig->OnAfternoon.Add(*this, &Dig_RoomPrison::BackToRoom);
  g_dig->OnNewGame.Add(*this, &Dig_RoomPrison::BackToRoom);  // whenever that begins
}

// The walk is a tween of its own, so it is stopped along with the routine, else two movements
// would pull at him.
void Dig_RoomPrison::Change(Dig_StatePrisoner to, Routine does) {
  StopTweens(prisoner->transform());
  m_life.Stop();
  state = to;
  m_life = Start(std::move(does));
}

// To and fro between his home and some other place.
Routine Dig_RoomPrison::Wander() {
  // Picked once for each stroll, so that neighbours don't move in step.
  const float pause = Random::Between(2.0f, 5.0f);
  for (int steps = 0;;) {
    co_await Seconds(pause);
    const Vec3 target = steps % 2 == 1 ? homePosition : (*Random::Pick(posWander))->Position();
    // Counts only when WalkTo says so; otherwise the same leg is tried again after the pause.
    if (prisoner->WalkTo(target, 1)) ++steps;
  }
}

void Dig_RoomPrison::GoToLunch() {
  prisoner->Unhighlight();
  prisoner->canInteract = false;
  Change(Dig_StatePrisoner::Lunch, WalkToLunch());
}

Routine Dig_RoomPrison::WalkToLunch() {
  co_await Follow(pathLunch);
  prisoner->SetAnimState(Dig_AnimPrisoner::Sit);
  prisoner->transform().SetRotation(m_seat);
}

void Dig_RoomPrison::BackToRoom() {
  // A new game may begin while he is at home, and the way back would then lead him through the
  // canteen.
  if (state != Dig_StatePrisoner::Wander) Change(Dig_StatePrisoner::BackRoom, WalkBack());
}

Routine Dig_RoomPrison::WalkBack() {
  prisoner->SetAnimState(Dig_AnimPrisoner::StandUp);
  co_await Seconds(0.25f);
  co_await Follow({pathLunch.rbegin(), pathLunch.rend()});
  prisoner->SetAnimState(Dig_AnimPrisoner::Idle);
  prisoner->canInteract = true;
  // Keep this last: it stops the very routine that it is called from.
  Change(Dig_StatePrisoner::Wander, Wander());
}

// From where he is, whatever the path says.
TweenHandle Dig_RoomPrison::Follow(std::vector<Vec3> path) const {
  // The path is a copy, so pathLunch keeps its own beginning. It must not be empty.
  path.front() = prisoner->Position();
  prisoner->SetAnimState(Dig_AnimPrisoner::Walk);
  return Tween(prisoner->transform()).Along(path, kLooksAhead).Ease(Ease::Linear).AtSpeed(kSpeed);
}

void Dig_RoomVip::Init() {
  for (const Ref<Transform>& place : posItemFood) {
    Dig_FoodInteract& food = Dig_PoolController::Instance->GetFood();
    food.SetFood(*Random::Pick(Dig_DataController::Foods()));
    food.Spawn(place->Position(), place->Rotation(), true);
  }
}
