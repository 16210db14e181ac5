#pragma once

#include "engine/motion/CharacterMotor.h"

#include <string>

// A character's house: what it steals is brought here.
class BaseManager : public Component {
 public:
  std::string m_name;

  void SetInfoTriggerOwner(CharacterMotor& owner) { m_owner = owner; }
  CharacterMotor* Owner() const { return m_owner.Get(); }
  void SetUp(bool isPlayers);  // a bot's gets a name

 private:
  Ref<CharacterMotor> m_owner;
};
