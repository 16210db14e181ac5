#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scenes/Scene.h"
#include "engine/sound/SoundClip.h"

#include <functional>

// Earth made of cubes that can be dug away. Each has some firmness left; at 0 it is air. What is drawn, what stops
// characters and what rays meet is the new ground at once.
//
//   ground.Dig(hit.point + ahead * 0.4f, 1.6f, shovel.strength);
//   Store(ground.Save());
class DiggableGround : public Component {
 public:
  static constexpr float kCube = 0.4f;  // metres

  struct Kind {
    uint8_t firmness = 1;
    Colour colour;
    SoundClip sound{};  // of a shovel that hits it
  };
  struct Settings {
    Vec3 at{0};  // the low corner
    Vec3 size{24, 9.6f, 24};
    std::vector<Kind> kinds;
    std::function<int(Vec3 place)> kindAt;  // which of them lies there
    Layer layer = kDefaultLayer;
  };
  void Build(const Settings& settings);

  // Weakens all cubes in a larger one, and tells how many are gone. The outermost ones never give way, but for the top:
  // nobody falls out of the world.
  int Dig(Vec3 centre, float size, int strength);
  void Fill(Vec3 centre, float radius);  // as it was in the beginning

  bool IsSolid(Vec3 point) const;
  const Kind* KindAt(Vec3 point) const;  // none: air
  bool IsSolidNear(Vec3 point, float within) const;
  int Changes() const { return m_changes; }  // another number after each

  // All holes as a text of a few kilobytes. One that was made of another ground is ignored.
  std::string Save() const;
  bool Restore(std::string_view holes);

 private:
  static constexpr int kChunk = 16;  // cubes, each way, of what is drawn together
  using Cube = glm::ivec3;
  struct Piece {
    Ref<MeshRenderer> drawn;
    Ref<MeshCollider> solid;
    bool stale = true;
  };
  class Mesher;

  bool Holds(Cube cube) const;
  std::size_t Index(Cube c) const { return static_cast<std::size_t>(c.x + m_cubes.x * (c.z + m_cubes.z * c.y)); }
  Cube CubeAt(std::size_t index) const;
  Cube CubeAt(Vec3 point) const { return Cube(glm::floor((point - m_corner) / kCube)); }
  int Whole(std::size_t index) const { return m_kinds[m_kind[index]].firmness; }
  void SetLeft(std::size_t index, int left);
  void Redraw();  // whatever has changed

  Vec3 m_corner{0};
  Cube m_cubes{0}, m_chunks{0};
  std::vector<Kind> m_kinds;
  std::vector<uint8_t> m_kind, m_left;  // of each cube
  std::vector<Piece> m_pieces;
  int m_changes = 0;
};
