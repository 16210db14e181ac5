#pragma once

#include "engine/interface/Image.h"

#include <vector>

// The pictures on a race's bar: one for each rival, and the player's above them.
class RaceIconBar : public Component {
 public:
  std::vector<Ref<Image>> m_icons, m_raceImages;  // of the rivals; the second show their faces
  Ref<Image> m_playerIcon, m_playerRaceImage;
  Ref<Image> m_iconTemplate;  // its first child shows the face
  Ref<Rect> m_iconParent;     // the bar itself

  void Init(int rivals);
  void SetFace(int rival, Sprite face);  // also before Init

 private:
  std::vector<Sprite> m_faces;
};
