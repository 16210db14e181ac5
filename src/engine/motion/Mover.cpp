#include "engine/motion/Mover.h"

#include "engine/objects/Object.h"

void Mover::TurnedOn() {
  m_position = transform().Position();
  m_rotation = transform().Rotation();
}
