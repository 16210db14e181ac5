#include "engine/interface/Group.h"

Group::Group() { Rect::Of(*this); }
