#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"

#include <span>

class DrawList;

// Draws any number of copies of a mesh in this frame, with no objects behind them:
//
//   InstancedDraw{.mesh = m_key, .material = m_material, .matrices = m_matrices, .colours = m_colours}.Submit();
//
// Submitted anew in each frame, from a LateFrame at the latest.
struct InstancedDraw {
  MeshRef mesh;
  MaterialRef material = Material::Plain();
  std::span<const Mat4> matrices;          // one that is all zero draws nothing
  std::span<const Vec4> colours = {};      // of each copy, times the material's; none: all alike
  std::span<const Vec4> tilings = {};      // of each copy: how much of the texture (x, y), and from where (z, w)
  const MaterialValues* values = nullptr;  // over the material's
  int slot = 0;

  void Submit() const;

  static void AddTo(DrawList& list);  // what was submitted in this frame
};
