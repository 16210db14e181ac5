#pragma once

#include "gameplay/keys/KeyboardGenerator.h"

// Keyboards on all sides of a mesh that can be walked on, also sloping ones: each flat piece has its own.
class KeyboardClusterGenerator : public KeyboardGenerator {
 public:
  Ref<MeshRenderer> targetSurface;
  float maxBoxSize = 2;  // metres from the middle of a piece to what still joins it

  void Generate();

 private:
  struct Cluster {
    Vec3 normal;
    float distance;  // of its plane
    std::vector<Vec3> points;
    Vec3 Centre() const;
  };
  std::vector<Cluster> FindClusters() const;
};
