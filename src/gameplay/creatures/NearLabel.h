#pragma once

#include "engine/objects/Object.h"

// Turns what stands over a thing to the eye, and shows it only from nearby. Near the camera its letters grow no
// further, and where labels would cover each other the nearest is seen.
class NearLabel : public Component {
 public:
  Ref<Object> m_label;  // a child: a canvas with all that is seen in one element
  float m_nearest = 5.5f, m_distance = 14;
  bool m_always = false;  // between the two: whatever it covers

 protected:
  void TurnedOn() override { s_all.push_back(this); }
  void TurnedOff() override { std::erase(s_all, this); }
  void LateFrame() override;

 private:
  void FindPlace();
  bool HasRoom(float distance) const;

  static inline std::vector<NearLabel*> s_all;
  float m_seenFrom = 0;     // metres; 0: it isn't
  Vec2 m_min{0}, m_max{0};  // of the picture, which reaches from -1 to 1
};
