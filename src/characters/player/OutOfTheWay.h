#pragma once

#include "engine/objects/Component.h"

class PlayerView;

// On a character's figure, or whatever else may stand between the camera and the player: fades while it hides what he
// wants to see, with the groups of its signs. So does his own where walls push the camera close. Other views than his
// own show all.
class OutOfTheWay : public Component {
 public:
  float m_radius = 0.5f;
  bool m_isDodged = false;  // what harms: seen until it is behind him

 protected:
  void LateFrame() override;
  virtual float Seen(const PlayerView& view) const;  // as much of it as there should be

 private:
  float m_fade = 1;
};
