#pragma once

#include "engine/graphics/DrawList.h"
#include "engine/graphics/gpu/Shader.h"
#include "engine/graphics/gpu/VertexStream.h"

struct Surroundings;

// Draws the world on the open screen: the sun's shadows, what is solid, the sky, what can be seen through.
class WorldPainter {
 public:
  void Paint(int width, int height, unsigned target);
  // What this view sees, alone on a clear ground and in plain daylight. Colours are multiplied by their alpha.
  void PaintApart(const View& view, int width, int height, unsigned target);

 private:
  void Collect(const View& view, const Surroundings& surroundings);
  void AddKinds();
  void Upload();
  void Begin(const Surroundings& surroundings, int width, int height, unsigned target);
  void PaintSeeThrough();
  void PaintShadows();
  void PaintSky(const View& view, const Surroundings& surroundings);
  void PaintBatches(const std::vector<DrawList::Batch>& batches);
  void PaintInstances(const DrawList::Batch& batch);
  void PaintLoose(const DrawList::Batch& batch);
  void Use(Shader& shader, const Surroundings& surroundings);

  DrawList m_list;
  Mat4 m_toShadow{1};
  unsigned m_instances = 0, m_poses = 0, m_shadowMap = 0, m_shadowTarget = 0;
  unsigned m_depth = 0;  // of pictures apart
  int m_depthWidth = 0, m_depthHeight = 0;
  int m_screen = 0;
  int m_scene = 0;            // the one for which it has drawn all kinds,
  std::size_t m_samples = 0;  // with so many kinds of textures
  VertexStream m_loose{{VertexPart::Float, 3}, {VertexPart::Float, 2}, {VertexPart::ShareOfByte, 4}};
};
