#include "engine/interface/Touch.h"

bool Touches::OverInterface(Vec2 /*screenPoint*/) { return false; }
void Touches::HitsAt(Vec2 /*screenPoint*/, std::vector<Object*>& hits) { hits.clear(); }
