#pragma once

#include "engine/interface/Sprite.h"
#include "ui/Brainrot_Mutation.h"

// An event under which creatures earn more, for as long as they live.
struct Brainrot_EventAdminData_SO {
  Brainrot_EventAdminType eventAdminType = Brainrot_EventAdminType::None;
  Sprite icon;  // over such a creature
  int multi = 1;
  float luck = 1;

  static const Brainrot_EventAdminData_SO None;
};

inline const Brainrot_EventAdminData_SO Brainrot_EventAdminData_SO::None{};
