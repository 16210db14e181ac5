#pragma once

#include "engine/models/Figure.h"

// The air around something very high: clouds hang in it, towards the top the sky gets dark, and every so many metres
// somebody else flies. So whoever climbs sees how far he has come.
class HighSky : public Component {
 public:
  // Who flies up to a height. Where several have the same one, they take turns.
  struct Kind {
    float upTo = kInfinity;  // times the top
    const char* model = nullptr;
    const char* clip = nullptr;
    float scale = 1, speed = 1, away = 0;  // metres a second; metres farther than the nearest
    const char* sound = nullptr;           // when he is passed on the way up
  };
  static const std::vector<Kind> kOverLand;

  struct Settings {
    Vec3 at{0};  // what stands there
    float top = 1000;
    Vec3 lean{0};       // a slope goes so many metres aside for each metre up
    float every = 50;   // metres
    float nearest = 9;  // nobody flies nearer,
    float size = 1;     // times this; all who fly are as much larger and faster, for who rises faster himself
    std::vector<Kind> kinds = kOverLand;
    float beyond = 1;  // times the top: up to there they fly
    int clouds = 26;
    Colour thinAir{0.3f, 0.3f, 0.5f};  // at the top, times the sky's own colours
    bool stars = false;
    bool meets = false;  // whoever rises, and only looks one way, sees each that he passes
  };
  void Build(const Settings& settings);

 protected:
  void Frame() override;

 private:
  struct Flier {
    Ref<Figure> figure;
    float away, speed;  // metres; degrees a second
    const char* sound;
  };
  void AddClouds() const;
  void AddStars();
  void AddFlier(float height);
  void Darken(Colour air);
  void Meet(int first, int end, float seconds);
  Vec3 Middle(float height) const { return (kUp + m_settings.lean) * height; }

  Settings m_settings;
  std::vector<Flier> m_fliers;  // the lowest first
  int m_passed = 0, m_met = 0;
  float m_height = 0;
  double m_quietUntil = 0;
  Colour m_fog, m_fogBelow;  // as it was made last, and as it is on the ground
  Ref<Transform> m_stars;
};
