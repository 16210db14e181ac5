#pragma once

#include "engine/interface/Text.h"

// What the lava means to the player: he hears and feels it rise. When the field on which he stands is about to drown, a
// siren wails and a marker shows him the only dry place.
class Lava_Alarm : public Component {
 public:
  Ref<Object> m_marker;
  Ref<Text> m_banner;

 protected:
  void Wake() override;
  void Frame() override;
  void TurnedOff() override;

 private:
  bool m_drowns = false;
};
