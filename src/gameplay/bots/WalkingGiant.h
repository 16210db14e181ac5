#pragma once

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "engine/sound/AudioSource.h"

// Somebody large who walks the mesh after others and slaps them out of his way. Whom he is after, a game says.
class WalkingGiant : public Component {
 public:
  static constexpr int kLooksEvery = 5;  // frames

  Ref<NavAgent> agent;
  AnimatorRef myAnim;
  Ref<AudioSource> walk;         // his steps; may be missing
  Ref<AudioSource> m_huntSound;  // a loop, while he is after somebody; may be missing
  float m_pace = 2;              // of his legs, as for somebody of the usual size
  float hitStrength = 12;        // metres a second

  // Towards this point. False, and he goes where he went before, if nobody can walk within a metre of it.
  bool WalkTo(Vec3 point);
  bool Arrived() const { return agent->Arrived(); }
  void ShowWalking(bool walks);

 protected:
  void Stand();
  void SetHunting(bool hunts) const;  // as far as one hears it
  // Whoever has a popup before him can neither see nor run: while there is one, this stands still.
  bool WaitsForReader();
  Routine Slap(Ref<Object> victim);  // and looks at what he has done
};
