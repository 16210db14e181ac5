#pragma once

#include "core/GameConstants.h"
#include "engine/motion/CharacterMotor.h"

// A character's house, where it brings what it steals.
class BaseManager : public Component {
 public:
  std::string m_name;

  void SetInfoTriggerOwner(CharacterMotor& owner) { m_owner = owner; }
  CharacterMotor* Owner() const { return m_owner.Get(); }
  void SetUpForBot() { m_name = GameConstants::DrawBotName(); }

 private:
  Ref<CharacterMotor> m_owner;
};
