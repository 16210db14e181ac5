#pragma once

#include "engine/scenes/Scene.h"

// The place itself, without anything that can be used: a square before the homes, and a street that leads away from it,
// towards -z. The first villain lives on the square; the gardens of the others open onto the street, and between them
// live ordinary people.
namespace street {

inline constexpr Layer kUnseenLayer{12};  // stops characters, but no view

constexpr float kHalfWidth = 9;  // of the street
constexpr float kBegins = -23;   // where the square ends
constexpr float kSquareLeft = -33, kSquareRight = 44;
constexpr float kGarden = 20;   // width of a villain's front
constexpr float kPlatesAt = 5;  // behind the gate
constexpr float kEnds = -197;   // there the special garden begins
constexpr float kHomeX = -9;    // of the player's door; its z is 0

// A villain's garden: where his plates are. Its +z looks out of it. The last one closes the street.
Place Garden(int house);

void AddGround();
void AddScenery();

}  // namespace street
