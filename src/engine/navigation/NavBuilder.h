#pragma once

#include "engine/navigation/NavGeometry.h"
#include "engine/navigation/NavSettings.h"

#include <DetourNavMesh.h>
#include <cstdint>
#include <stop_token>
#include <vector>

// A mesh as it is made and kept on disk: a square of the world after the other.
struct NavTiles {
  dtNavMeshParams params{};
  std::vector<std::vector<uint8_t>> tiles;
};

// Takes a while, and may run on any thread. Asked to stop, it comes back early with less.
NavTiles BuildNavTiles(const NavGeometry& geometry, const NavSettings& settings, std::stop_token stop = {});
