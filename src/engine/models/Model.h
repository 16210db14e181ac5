#pragma once

#include "engine/data/NameId.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"

// Something made of simple coloured shapes, described in assets/models/NAME.json: one mesh whose vertices know the
// part that they belong to. Put one on an object with Figure.
class Model {
 public:
  struct Part {
    std::string name;
    int parent;  // an earlier part; -1 for the first
    Vec3 at;     // its pivot, from the parent's
    Quat turn;
    Mat4 toPart;  // from the model at rest to the part's own space
  };

  // Reads the model at its first use. A fault in the file throws, with the place and the reason.
  static const Model& Named(const std::string& name);

  const std::string& Name() const { return m_name; }
  const std::vector<Part>& Parts() const { return m_parts; }
  int PartIndex(NameId name) const;  // -1: has none of that name
  const MeshRef& GetMesh() const { return m_mesh; }
  const std::vector<MaterialRef>& Materials() const { return m_materials; }
  Vec2 SeenFrom() const { return m_seenFrom; }  // on its picture: degrees from above and from its left
  int MaterialSlot(NameId material) const;  // by its name in the file; -1: has none of that name

 private:
  friend class ModelReader;
  std::string m_name;
  std::vector<Part> m_parts;
  MeshRef m_mesh;
  std::vector<MaterialRef> m_materials;
  Vec2 m_seenFrom{12, 28};
};
