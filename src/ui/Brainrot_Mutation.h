#pragma once

enum class Brainrot_Mutation {
  Default,
  Emerald,
  Gold,
  Blood,
  Diamond,
  Lava,
  Galaxy,
  Electric,
  RainBow,
  Radioactive,
  Volcanic
};

// The admin event that a unit was spawned under.
enum class Brainrot_EventAdminType { None, Rainbow };
