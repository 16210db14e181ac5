#pragma once

#include "gameplay/gear/Tools.h"

class GearStand;
struct PlayerRig;

// What the runner can buy and wear. Some of it flies.
Tools AddCourseTools(const PlayerRig& player, UIController& popups, MoneyController& coins);
GearStand& AddToolStand(Vec3 at, float yaw);

// For an advertisement.
constexpr int kJetpack = 0;
