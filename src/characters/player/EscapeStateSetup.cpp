/*
 * Adds the transitions between the player's states on top of those of PlayerStateSetup. The
 * conditions read flags afresh whenever they are asked, and the order of the calls sets which way
 * out goes first. Death therefore comes before the base class's transitions.
 */
#include "characters/player/EscapeStateSetup.h"

#include "characters/KillableFlag.h"

// Of several ways out of a state the first one counts. The dead walk for a frame before they go on with what they did,
// but for drivers.
void EscapeStateSetup::AddTransitions() {
  const Ref normal = m_normalMovement;
  const Ref death = Get<DeadMovementState>();
  const Ref car = Find<CarMovementState>();
  const Ref carDeath = Find<CarDeathState>();
  const Ref eyes = Find<FirstPersonState>();
  const Ref jetpack = Find<JetpackState>();

  const auto isDead = [flag = Ref(Get<KillableFlag>())] { return flag->IsDead; };
  const auto drives = [car] { return car && car->IsOnCar; };
  const auto looks = [eyes] { return eyes && eyes->IsWanted; };
  // Needs no check for a missing jetpack, unlike the two above: it is only used in transitions
  // that add drops without one.
  const auto flies = [jetpack] { return jetpack->canJetpack; };
  const auto add = [this](const auto& from, const auto& to, PlinthTransitionCondition condition) {
    if (from && to) StateController->AddTransition(*from, *to, std::move(condition));
  };

  add(normal, death, isDead);
  add(death, normal, std::not_fn(isDead));
  PlayerStateSetup::AddTransitions();
  add(normal, car, drives);
  add(car, normal, std::not_fn(drives));
  add(car, carDeath, isDead);
  add(carDeath, car, std::not_fn(isDead));
  add(normal, eyes, looks);
  add(eyes, normal, std::not_fn(looks));
  add(eyes, death, isDead);
  add(death, eyes, std::not_fn(isDead));
  add(jetpack, death, isDead);
  add(normal, jetpack, flies);
  add(jetpack, normal, std::not_fn(flies));
  add(car, jetpack, flies);
  add(jetpack, car, std::not_fn(flies));
  // With both flags on, the view through the eyes wins; without the first check the two states
  // would keep swapping.
  add(eyes, jetpack, [looks, flies] { return !looks() && flies(); });
  add(jetpack, eyes, looks);
}
