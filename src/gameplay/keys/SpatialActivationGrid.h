#pragma once

#include "gameplay/keys/KeyGroupRenderer.h"

// Only the keys near the player are there: in the cells around him. For scenes without rooms, such as towers.
class SpatialActivationGrid : public Component {
 public:
  Vec3 cellSize{1};  // the first cell begins at the object
  int m_x = 10, m_y = 5, m_z = 10;
  Ref<Object> m_parentTransform;  // below it are the keys
  Ref<Transform> playerTransform;
  glm::ivec3 activeRange{1};  // cells around his own
  float checkInterval = 0.5f;

  void TriggerSwap();  // without any keys, and back

 protected:
  void Begin() override;

 private:
  void StartChecks();
  void Check();
  std::vector<Ref<KeyGroupRenderer>>& At(glm::ivec3 cell);
  template <class Visit>
  void ForEachCell(glm::ivec3 from, glm::ivec3 to, const Visit& visit);

  std::vector<std::vector<Ref<KeyGroupRenderer>>> m_groupDict;  // of each cell
  std::vector<Ref<KeyGroupRenderer>> m_groups;
  glm::ivec3 m_lastCell{-999};
  TweenHandle m_checks;
  bool m_swapped = false;
};
