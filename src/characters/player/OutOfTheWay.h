#pragma once

#include "engine/models/Figure.h"

class PlayerView;

// On a character's figure: fades while it hides what the player wants to see. So does the player's own where walls push
// the camera close.
class OutOfTheWay : public Component {
 protected:
  void LateFrame() override;

 private:
  float Seen(const PlayerView& view) const;

  float m_fade = 1;
};
