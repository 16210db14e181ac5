#pragma once

#include "engine/models/Figure.h"

// What flies around up there, in circles around the way up: kites, balloons, satellites, cows.
class SkyTraffic : public Component {
 public:
  // What there is from a height on, as a share of the cup's.
  struct Layer {
    float from = 0;
    std::vector<std::string> models;
  };

  struct Settings {
    Vec3 at{0};       // the foot of the way up
    float cupAt = 0;  // metres
    std::vector<Layer> layers;
  };
  void Build(const Settings& settings);

  Ref<const Transform> m_player;

 protected:
  void Frame() override;

 private:
  struct Flyer {
    Ref<Transform> who;
    float height = 0, radius = 0, speed = 0, angle = 0;  // metres, degrees a second, degrees
    const char* sound = nullptr;
    bool isBelow = false;
  };
  static void Move(Flyer& flyer, float seconds);

  std::vector<Flyer> m_flyers;
};
