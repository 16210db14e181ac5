#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/CollisionMesh.h"

struct MeshData;

// For grounds and whatever no box describes. It is its surface: nothing is inside it, and two never touch.
class MeshCollider : public Collider {
 public:
  const std::shared_ptr<const CollisionMesh>& Mesh() const { return m_mesh; }
  void SetMesh(std::shared_ptr<const CollisionMesh> mesh);
  void SetMesh(const MeshData& drawn);

  Shape MakeShape() const override;

 private:
  std::shared_ptr<const CollisionMesh> m_mesh;
};
