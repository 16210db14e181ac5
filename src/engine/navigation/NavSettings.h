#pragma once

// Who walks on a mesh, and so where it reaches.
struct NavSettings {
  float agentRadius = 0.4f;  // how far the mesh keeps away from walls and edges
  float agentHeight = 1.8f;
  float highestStep = 0.4f;
  float steepestSlope = 45;
};
