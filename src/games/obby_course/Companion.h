#pragma once

#include "games/obby_course/Obby_CourseManager.h"

// A small creature that flies along and comes to see the player now and then.
void AddCompanion(const Obby_CourseManager& course);
