#include "engine/navigation/NavMesh.h"

bool NavMesh::Exists() { return false; }
std::optional<NavPoint> NavMesh::Nearest(Vec3, float, NavAreas) { return {}; }
void AddNavigation(const NavSettings&) {}
