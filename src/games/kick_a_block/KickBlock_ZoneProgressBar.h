#pragma once

#include "engine/interface/Image.h"

// The fields in a row, and how far over them the block is.
class KickBlock_ZoneProgressBar : public Component {
 public:
  void Build();
  void SetProgress(float share, int zone);  // of that field's length
  void Pulse();

 private:
  std::vector<Ref<Rect>> m_rectList;
  Ref<Image> m_playerImage;
};
