#pragma once

#include "engine/scenes/Scene.h"
#include "gameplay/machines/FadePlatform.h"

// A tile that fades under the player, and only under him.
class School_Brick : public FadePlatform {
 public:
  static constexpr float kSize = 7;
  struct Settings {
    Vec3 at{0};
    Colour colour;
  };
  School_Brick() {
    m_fadeDuration = 1;
    m_fadesBack = false;
  }
  void Build(const Settings& settings);

 protected:
  void TriggerEntered(Collider& other) override;
  bool GivesWayTo(const Collider& other) const override;
};

// Rows of them, the first one farthest ahead, in two colours by turns.
class School_BrickManager : public Component {
 public:
  static constexpr float kStep = 7.5f;
  struct Settings {
    Vec3 at{0};  // the first tile
    int height = 1, width = 2;
    Colour colours[2] = {Colour::Hex(0xFFF6DC), Colour::Hex(0xFFC9DA)};
  };
  void Build(const Settings& settings);
};
