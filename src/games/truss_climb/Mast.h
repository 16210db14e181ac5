#pragma once

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

// A ladder into the clouds, which is climbed on the side of -z, with a platform and a bell on top. Near the player it
// has rungs; farther away nobody sees that it is a painted box.
class Mast : public Component {
 public:
  static constexpr float kHeight = 2170;  // metres

  struct Settings {
    Vec3 at{0};  // its foot
  };
  void Build(const Settings& settings);

  BoxCollider& Truss() const { return Get<BoxCollider>(); }

 protected:
  void Begin() override { ShowRungs(0); }
  void LateFrame() override;

 private:
  void AddTop() const;
  static void AddLookOuts();
  void ShowRungs(int segment);  // there, and in the next one

  std::vector<Ref<Figure>> m_rungs;     // of two segments
  std::vector<Ref<Object>> m_segments;  // painted ones, from the ground up
  int m_segment = -1;
};
