#pragma once

// Where on a character a gear goes: one in each at a time. The numbers are kept in saved games.
enum class PlinthSlotType { HAND_RIGHT, HEAD, BODY, HAND_LEFT };
