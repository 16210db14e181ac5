#pragma once

#include "engine/navigation/NavBuilder.h"

#include <filesystem>

// Tells one input of the builder from another.
uint64_t HashOf(const NavGeometry& geometry, const NavSettings& settings);

// Meshes on disk. What isn't whole, or was made from another input, reads as none.
void WriteNavTiles(const std::filesystem::path& file, uint64_t input, const NavTiles& tiles);
std::optional<NavTiles> ReadNavTiles(const std::filesystem::path& file, uint64_t input);
