#pragma once

#include "games/obby_course/Checkpoint.h"

class UIController;

// Skins for advertisements, which go along with the runner from island to island.
void AddSkinOffers(UIController& popups, const std::vector<Ref<Checkpoint>>& islands);
