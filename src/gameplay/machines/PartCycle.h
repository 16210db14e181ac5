#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/AudioSource.h"
#include "engine/time/Ease.h"

// Part after part goes there and back, for ever: saws, pistons, pancakes that flip, flames that are there or not.
class PartCycle : public Component {
 public:
  std::vector<Ref<Transform>> m_parts;
  Vec3 m_way{0};  // how far each goes, and turns
  Vec3 m_turn{0};
  bool m_appears = false;  // is there only while it is its turn
  float m_seconds = 1;     // there, and as many back
  float m_apart = 1.5f;    // from the start of one to that of the next
  float m_rests = 0;       // after the last
  Ease m_ease = Ease::Linear;
  SoundClip m_clip;  // of each whose turn it is; may be missing

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  Routine Run();
  void Go(std::size_t index);

  struct Rest {
    Vec3 at;
    Quat rotation;
  };
  std::vector<Rest> m_rest;  // of each part
  std::vector<Ref<AudioSource>> m_voices;
};
