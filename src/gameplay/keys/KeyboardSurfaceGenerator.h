#pragma once

#include "gameplay/keys/KeyboardGenerator.h"

// One keyboard on the flat top of each mesh.
class KeyboardSurfaceGenerator : public KeyboardGenerator {
 public:
  Tag surfaceTag{"keyboard surface"};
  Tag m_excludedTag{"no keyboard"};
  std::string m_excludedParents = "Decoration";  // objects below these have none
  std::vector<Ref<Object>> m_parents;

  void GenerateByTag();
  void GenerateByParents();
  // None when nothing of the mesh is flat.
  BoxCollider* Generate(const MeshRenderer& surface, Object& parent);
};
