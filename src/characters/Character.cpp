/*
 * Builds characters in two stages. AddBody makes the object with its figure, shadow and capsule;
 * AddCharacter then adds walking, climbing and dying, and the controller that begins in walking.
 * TuneWalking sets the numbers of the walk and needs a finished body, since it looks for the
 * figure below it.
 */
#include "characters/CharacterBody.h"
#include "characters/KillableFlag.h"
#include "characters/moving/DeathState.h"
#include "characters/moving/LandingSpot.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/moving/PlinthStateController.h"
#include "characters/moving/PlinthTrussClimbingState.h"
#include "characters/moving/SharedSpeed.h"
#include "characters/player/OutOfTheWay.h"
#include "engine/models/Figure.h"

namespace {

constexpr float kRadius = 0.35f, kHeight = 1.5f;

}  // namespace

Object& AddBody(std::string name, const CharacterSettings& settings) {
  Object& character = AddObject(std::move(name), {.at = settings.at, .turn = {0, settings.yaw, 0}});
  character.SetLayer(kCharacterLayer);
  // Figure and shadow become children of the character, while the calls on character itself still
  // add to the root.
  const Inside inside(character);
  auto& figure = Add<Figure>("Figure", {.model = settings.model});
  figure.With<Animator>().Use("character");
  figure.With<OutOfTheWay>();
  Add<LandingSpot>("Shadow").m_size = {0.9f, 1, 0.9f};
  // The centre at half the height, 0.75 m, puts the capsule's lower end at the object's origin, so
  // a character's position is that of its feet.
  character.With<CharacterMotor>().SetCapsule(kRadius, kHeight, kHeight / 2);
  return character;
}

// A jump is 1.6 m high and, at a speed of 6, 4.5 m long: courses are built for these.
void TuneWalking(PlinthNormalMovementState& walking, float speed) {
  walking.OrientationMethod = WalkingState::Facing::Movement;
  walking.OrientationSharpness = 14;
  // Ground and air share one top speed.
  walking.MaxStableMoveSpeed = walking.MaxAirMoveSpeed = speed;
  walking.StableMovementSharpness = 13;
  walking.AirAccelerationSpeed = 7;
  // Under steady gravity the height goes with the square of this: a tenth more would lift the jump
  // from 1.6 m to over 1.9.
  walking.JumpUpSpeed = 9.5f;
  walking.JumpScalableForwardSpeed = 4;
  walking.JumpPreGroundingGraceTime = 0.14f;
  walking.JumpPostGroundingGraceTime = 0.1f;
  // The result isn't tested, so a body without a figure must not come here.
  walking.MeshRoot = walking.object().FindBelow<Figure>(Search::All)->transform();
}

Object& AddCharacter(std::string name, const CharacterSettings& settings) {
  Object& character = AddBody(std::move(name), settings);
  auto& walking = character.With<PlinthNormalMovementState>();
  TuneWalking(walking, settings.speed);
  // The base is the same number that TuneWalking has just written into the state; keep the two
  // equal.
  WalkingSpeed(character).SetBase(settings.speed);
  auto& climbing = character.With<PlinthTrussClimbingState>();
  character.With<DeathState>();
  // Dying isn't in the list, so the dead can't be killed again.
  character.With<KillableFlag>().m_killableStates = {walking, climbing};
  character.With<PlinthStateController>().m_currentState = walking;
  return character;
}
