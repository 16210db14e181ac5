#pragma once

#include "engine/sound/AudioSource.h"

// Kinds of waves, which differ in speed and look. The numbers are their order, not their speed.
enum class GTS_TsunamiType {
  _fast,
  _normal,
  _normal2,
  _veryFast,
  _verySlow,
  _insane,
  _impossible,
  _hacker,
  _goodluck,
  _slow,
  _divine,
  _og,
  _celes,
  _eternal
};
constexpr int kTsunamiTypes = 14;

// Something large that rolls over the map: a wall of water, a log. Its pool lends it out and takes it back.
class GTS_Tsunami : public Component {
 public:
  GTS_TsunamiType _type = GTS_TsunamiType::_normal;
  float _speed = 10;          // metres a second
  Ref<AudioSource> m_source;  // may be missing

  GTS_TsunamiType GetKind() const { return _type; }
  void Despawn();  // wherever it is
};
