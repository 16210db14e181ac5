#pragma once

#include "ui/buttons/ButtonEffectLogic.h"

// For what stands amid the picture: who drags on from it looks around.
class TapsOnlyButton : public ButtonEffectLogic, public TapsOnly {};
