#pragma once

#include "collections/pets/PlayerPetDisplay.h"
#include "engine/motion/CharacterMotor.h"

// Keeps the player's pets around him: they rest beside him, and glide to other places while he is under way. There they
// may circle.
class PetFollowers : public Component {
 public:
  float m_rotationSpeed = 5;  // degrees a second
  std::vector<Ref<Transform>> m_currentPets;
  std::vector<Ref<Transform>> m_idlePoints, m_rotatePoints;  // a place for each
  std::vector<Ref<Transform>> m_rotateControls;              // turn while they circle
  Ref<CharacterMotor> m_motor;
  bool isClimb = true;  // under way is who climbs; else who walks

  void SetMoving(bool moving);

 protected:
  void Begin() override { MoveTo(m_idlePoints); }
  void Frame() override;

 private:
  bool IsMoving() const;
  void FollowGround();
  void MoveTo(const std::vector<Ref<Transform>>& points);

  bool m_moving = false;
};

// Puts them beside a character that runs around.
PlayerPetDisplay& AddPets(Object& character);
