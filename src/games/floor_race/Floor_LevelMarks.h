#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/scenes/Scene.h"

// The levels on all ramps of a room. Once a flood has been called, they show how high it will come: red ones drown.
class Floor_LevelMarks : public Component {
 public:
  struct Settings {
    Colour light, dark;  // in turn, while the floor is dry
  };
  void Build(const Settings& settings);

 protected:
  void Wake() override;
  void TurnedOn() override;
  void LateFrame() override;

 private:
  void Show(int level);  // 0: the floor is dry

  Settings m_colours;
  std::vector<Ref<MeshRenderer>> m_bands;  // the lowest first
  std::vector<Ref<Object>> m_numbers;      // of each ramp
};
