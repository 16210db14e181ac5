#include "engine/physics/MeshCollider.h"

CollisionMesh::CollisionMesh(std::vector<Vec3> points, std::vector<uint32_t> indices)
    : m_points(std::move(points)), m_indices(std::move(indices)) {}
