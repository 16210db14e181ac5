#pragma once

#include "gameplay/fights/Gun.h"
#include "props/escape/EscapeScreen.h"

// A toy gun in the hand of somebody who looks through his own eyes. It shoots foam darts at the middle of the picture,
// with the screen's button. Whoever gives it to him switches it on.
Gun& AddEyeGun(Object& player, const EscapeScreen& screen);

// His eyes: what he holds before them belongs below.
Object& EyesOf(Object& player);
