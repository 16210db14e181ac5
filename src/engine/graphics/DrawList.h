#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/View.h"

#include <span>

// How one thing is to be drawn, from its material's values and its own.
struct Look {
  Look() = default;
  explicit Look(const Material& material);
  Look(const Material& material, const MaterialValues& own);
  void Apply(const MaterialValues& values);

  Colour colour;
  Colour flash = Colours::Clear;
  Vec4 tiling{1, 1, 0, 0};
  float glow = 0;
  float finish = 0;
  float ring = 360;
  const Texture* texture = nullptr;
  bool transparent = false;
};

// A corner of what is made anew each frame: sprites, particles, trails.
struct LooseVertex {
  Vec3 at;
  Vec2 uv;       // right and down
  uint32_t ink;  // see Colour::Ink
};

// What is to be drawn in one frame. Renderers add to it, in any order; it keeps its memory from frame to frame.
class DrawList {
 public:
  // As the card reads it, for each copy of a mesh.
  struct Instance {
    Vec4 rows[3];  // of the matrix
    Vec4 tiling;
    uint32_t colour, flash;
    float glow, finish, pose;
  };
  struct Batch {
    const Mesh* mesh;  // none: loose vertices
    const Texture* texture;
    int slot;
    bool posed;
    bool shaded;            // others may throw shadows on it
    bool hull;              // an outline: seen around its thing, never before it
    bool mirrored;          // its triangles run the other way round
    uint32_t first, count;  // of the instances, or of the loose vertices
    float distance;
  };

  void Begin(const View& view);
  void SetVisible(bool inView, bool castsShadow, bool shaded = true) {
    m_inView = inView;
    m_shaded = shaded;
    m_castsShadow = castsShadow;
  }

  void Add(const Mesh& mesh, int slot, const Look& look, const Mat4& matrix, std::span<const Mat4> pose = {});
  void AddOutline(const Mesh& mesh, Colour colour, float pixels, const Mat4& matrix, std::span<const Mat4> pose);
  // Four vertices a quad, around its edge. The middle decides what lies in front of what.
  std::span<LooseVertex> AddQuads(const Texture* texture, int quads, Vec3 middle);

  // Sorts and groups; the lists below are complete after it.
  void Finish();

  const View& GetView() const { return *m_view; }
  static constexpr int kPoseWidth = Mesh::kMaxParts * 3;       // what one pose takes of Poses
  const std::vector<Batch>& Solid() const { return m_solid; }  // the nearest first
  const std::vector<Batch>& Shadows() const { return m_shadows; }
  const std::vector<Batch>& SeeThrough() const { return m_seeThrough; }  // the farthest first
  const std::vector<Instance>& Instances() const { return m_sorted; }
  const std::vector<Vec4>& Poses() const { return m_poses; }
  const std::vector<LooseVertex>& LooseVertices() const { return m_loose; }

 private:
  struct Item {
    Batch as;  // alone
    uint32_t instance;
  };
  float DistanceTo(Vec3 point) const;
  const Mesh& AsSeen(const Mesh& mesh, const Mat4& matrix) const;
  uint32_t AddInstance(const Look& look, const Mat4& matrix, std::span<const Mat4> pose);
  void Group(std::vector<Item>& items, std::vector<Batch>& batches);

  const View* m_view = nullptr;
  bool m_inView = true, m_castsShadow = false, m_shaded = true;
  std::vector<Instance> m_instances, m_sorted;
  std::vector<Vec4> m_poses;
  std::vector<Item> m_solidItems, m_shadowItems, m_seeThroughItems;
  std::vector<Batch> m_solid, m_shadows, m_seeThrough;
  std::vector<LooseVertex> m_loose;
};
