/*
 * Lays one keyboard on each piece of a mesh that is not too steep. FindClusters sorts the
 * triangles into pieces by normal, plane and distance. Generate clears what was laid before, then
 * lays a box on each piece, turned along its longest extent and sized to hold its points.
 */
#include "gameplay/keys/KeyboardClusterGenerator.h"

#include <numeric>

Vec3 KeyboardClusterGenerator::Cluster::Centre() const {
  return std::accumulate(points.begin(), points.end(), kZero) / static_cast<float>(points.size());
}

std::vector<KeyboardClusterGenerator::Cluster> KeyboardClusterGenerator::FindClusters() const {
  std::vector<Cluster> clusters;
  const MeshData& mesh = targetSurface->GetMesh()->Data();
  const Transform& place = targetSurface->transform();
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const Vertex& first = mesh.vertices[mesh.indices[i]];
    const Vec3 normal = Normalized(place.DirectionToWorld(first.normal)), at = place.ToWorld(first.at);
    // Steeper than 60 degrees is left out, as is what faces down.
    if (normal.y < 0.5f) continue;
    const float distance = dot(at, normal);
    // The first triangle fixes a piece's normal and plane; others join within about 8 degrees and
    // 5 cm. Its centre moves as points are added.
    auto cluster = std::ranges::find_if(clusters, [&](const Cluster& known) {
      return dot(known.normal, normal) > 0.99f && std::abs(known.distance - distance) < 0.05f &&
             Distance(known.Centre(), at) < maxBoxSize;
    });
    if (cluster == clusters.end()) cluster = clusters.insert(cluster, {normal, distance, {}});
    for (std::size_t j = 0; j < 3; ++j) cluster->points.push_back(place.ToWorld(mesh.vertices[mesh.indices[i + j]].at));
  }
  return clusters;
}

void KeyboardClusterGenerator::Generate() {
  Clear();
  for (const Cluster& cluster : FindClusters()) {
    BoxCollider& box = LayKeyboard(object());
    Vec3 along = kForward;
    float longest = 0;
    for (const Vec3 a : cluster.points)
      for (const Vec3 b : cluster.points)
        if (Distance(a, b) > longest) {
          longest = Distance(a, b);
          along = b - a;
        }
    Transform& place = box.transform();
    place.SetPosition(cluster.Centre() + cluster.normal * heightOffset);
    place.LookAlong(along, cluster.normal);
    Bounds extent;
    // Measured in the frame of the box, so it must be placed and turned first.
    for (const Vec3 point : cluster.points) extent.Add(place.ToLocal(point));
    box.SetCentre({extent.Centre().x, box.Size().y / 2, extent.Centre().z});
    box.SetSize({extent.Size().x, box.Size().y, extent.Size().z});
  }
}
