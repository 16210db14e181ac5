#include "engine/navigation/NavAgent.h"

bool NavAgent::SetDestination(Vec3) { return false; }
void NavAgent::ClearPath() {}
bool NavAgent::Place(Vec3) { return false; }
bool NavAgent::OnMesh() const { return false; }
bool NavAgent::HasPath() const { return false; }
float NavAgent::RemainingDistance() const { return kInfinity; }
Vec3 NavAgent::Velocity() const { return kZero; }
