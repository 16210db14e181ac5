#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Image.h"

// On a picture of the interface: it shows the player as he is dressed.
class PlayerAvatar : public Component {
 public:
  static void Show(Sprite face) { s_changed.Raise(s_face = face); }

 protected:
  void Wake() override {
    Get<Image>().SetSprite(s_face);
    s_changed.Add(*this, [this](Sprite face) { Get<Image>().SetSprite(face); });
  }

 private:
  static inline Sprite s_face = "model/hero";
  static inline Event<Sprite> s_changed;
};
