#pragma once

#include "engine/interface/Image.h"

// On whatever the player gets for watching advertisements: it isn't offered where they aren't. A button with a picture
// gets a film in its corner.
class RewardButtonGate : public Component {
 public:
  Image& Film();

 protected:
  void Wake() override;
  void Begin() override;

 private:
  Ref<Image> m_film;
};
