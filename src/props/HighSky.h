#pragma once

#include "engine/models/Figure.h"

// The air around something very high: clouds hang in it, towards the top the sky gets dark, and every so many metres
// somebody else flies. So whoever climbs sees how far he has come.
class HighSky : public Component {
 public:
  struct Settings {
    Vec3 at{0};  // what stands there
    float top = 1000;
    Vec3 lean{0};       // a slope goes so many metres aside for each metre up
    float every = 50;   // metres
    float nearest = 9;  // nobody flies nearer
  };
  void Build(const Settings& settings);

 protected:
  void Frame() override;

 private:
  struct Flier {
    Ref<Figure> figure;
    float away, speed;  // metres; degrees a second
    bool isGull;
  };
  void AddClouds() const;
  void AddFlier(float height);
  Vec3 Middle(float height) const { return (kUp + m_settings.lean) * height; }

  Settings m_settings;
  std::vector<Flier> m_fliers;  // the lowest first
  int m_passed = 0;
};
