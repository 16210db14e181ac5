/*
 * Moves the pets between two sets of places as the character starts and stops, and tilts them with
 * the ground. Frame asks IsMoving each time, and SetMoving starts a glide when the answer changes.
 * AddPets builds the places and models, with the same index for the same pet in each list.
 */
#include "collections/pets/PetFollowers.h"

#include "engine/time/Time.h"
#include "engine/time/Tween.h"

namespace {

constexpr float kClimbsFrom = 5, kUpwards = 0.1f, kWalks = 0.1f;  // metres; metres a second; that squared
constexpr float kGlideSeconds = 0.5f;

}  // namespace

bool PetFollowers::IsMoving() const {
  if (!m_motor) return false;
  // A climber has to be above 5 metres and off the ground. A walker's speed is compared squared:
  // 0.1 means about 0.32 metres a second.
  return isClimb ? Position().y > kClimbsFrom && !m_motor->Ground().any
                 : SquaredLength(Flat(m_motor->BaseVelocity())) > kWalks;
}

// On a slope they would sink into it, or float.
void PetFollowers::FollowGround() {
  constexpr float kQuick = 10;
  const Vec3 up = m_motor->StableOnGround() ? m_motor->Ground().normal : kUp;
  // The tilt is found in the world, but set as a local rotation below a character who may be
  // turned, so it is brought into his frame first.
  const Quat turned = m_motor->Rotation(), slope = glm::conjugate(turned) * FromTo(kUp, up) * turned;
  // At 0.02 seconds a frame it goes a fifth of the way. The cap keeps a frame longer than 0.1
  // seconds from overshooting.
  transform().SetLocalRotation(Slerp(transform().LocalRotation(), slope, std::min(1.0f, Time::Delta() * kQuick)));
}

void PetFollowers::Frame() {
  if (m_motor && !isClimb) FollowGround();
  SetMoving(IsMoving());
  if (!m_moving || (isClimb && m_motor->Velocity().y < kUpwards)) return;
  for (const auto& control : m_rotateControls)
    control->SetLocalEulerAngles(control->LocalEulerAngles() + kUp * (m_rotationSpeed * Time::Delta()));
}

void PetFollowers::SetMoving(bool moving) {
  // Acts on a change alone, or the glide would start afresh in each frame.
  if (std::exchange(m_moving, moving) != moving) MoveTo(moving ? m_rotatePoints : m_idlePoints);
}

void PetFollowers::MoveTo(const std::vector<Ref<Transform>>& points) {
  for (std::size_t i = 0; i < std::min(points.size(), m_currentPets.size()); ++i) {
    Transform& pet = *m_currentPets[i];
    StopTweens(pet);
    // As a child of its place, the pet has only to reach local zero, and it keeps up with a place
    // that moves.
    pet.object().SetParent(&points[i]->object());
    Tween(pet).MoveLocalTo(kZero).For(kGlideSeconds).Ease(Ease::OutQuad);
    Tween(pet).TurnLocalTo(kNoRotation).For(kGlideSeconds).Ease(Ease::OutQuad);
  }
}

PlayerPetDisplay& AddPets(Object& character) {
  // At his sides, so that the player sees him and his trail.
  constexpr Vec3 kResting[] = {{-0.95f, 0, -0.2f}, {0.95f, 0, -0.2f}, {-1.75f, 0, -0.5f}};
  constexpr Vec3 kRunning[] = {{-1.1f, 0.25f, -0.2f}, {1.1f, 0.25f, -0.2f}, {-1.9f, 0.4f, -0.6f}};
  const Inside inside(character);
  auto& followers = Add<PetFollowers>("Pets");
  followers.m_motor = character.Get<CharacterMotor>();
  followers.isClimb = false;
  auto& display = followers.With<PlayerPetDisplay>();
  const Inside around(followers);
  // One turn for each slot, three like kWorn: the index here is the slot that ShowPet gets.
  for (std::size_t i = 0; i < std::size(kResting); ++i) {
    followers.m_idlePoints.emplace_back(AddObject("Resting", {.at = kResting[i]}).transform());
    followers.m_rotatePoints.emplace_back(AddObject("Running", {.at = kRunning[i]}).transform());
    auto& pet = Add<ItemVisualSetter>("Pet", {.at = kResting[i]});
    pet.m_trail = pet.With<Trail>();
    pet.m_trail->m_width = 0.2f;
    pet.m_trail->m_seconds = 0.35f;
    followers.m_currentPets.emplace_back(pet.transform());
    display.m_renderer.emplace_back(pet);
  }
  return display;
}
