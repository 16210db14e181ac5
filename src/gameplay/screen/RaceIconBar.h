#pragma once

#include "engine/interface/Image.h"

#include <functional>
#include <vector>

// The pictures on a race's bar: one for each rival, and the player's above them. They follow them by themselves:
//
//   bar.Follow({bots.begin(), bots.end()}, player, [](Vec3 position) { return position.y / kTop; });
class RaceIconBar : public Component {
 public:
  std::vector<Ref<Image>> m_icons, m_raceImages;  // of the rivals; the second show their faces
  Ref<Image> m_playerIcon, m_playerRaceImage;
  Ref<Image> m_iconTemplate;  // its first child shows the face
  Ref<Rect> m_iconParent;     // the bar itself

  std::vector<Ref<Component>> m_rivals;  // whom the pictures follow; who is gone or missing isn't shown
  Ref<Component> m_player;

  // The way says how far along the bar somebody is: from 0 at its foot to 1.
  void Follow(std::vector<Ref<Component>> rivals, Component* player, std::function<float(Vec3 position)> way);
  void Init(int rivals);
  void SetFace(int rival, Sprite face);  // also before Init

 protected:
  void LateFrame() override;

 private:
  void Place(Image& icon, const Component* who) const;

  std::function<float(Vec3)> m_way;
  std::vector<Sprite> m_faces;
};
