#pragma once

#include "engine/effects/Line.h"

// A band of arrows over the ground, from one thing to another.
class GuideLine : public Component {
 public:
  Ref<Line> m_line;
  Ref<const Transform> m_start, m_end;

  void Build();
  static void Dress(Line& line);  // with the arrows
  void SetEnds(const Transform& start, const Transform& end);

 protected:
  void LateFrame() override;
};
