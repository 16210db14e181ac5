#include "engine/physics/Joint.h"

void Joint::Connect(Body& to) { m_to = to; }
void Joint::Disconnect() { m_to = nullptr; }
