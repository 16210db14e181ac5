#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "engine/graphics/Material.h"
#include "engine/physics/TriggerRelay.h"
#include "engine/sound/AudioSource.h"
#include "games/obby_course/IObbyActivatable.h"
#include "games/obby_course/Obby_CourseManager.h"

#include <array>

// A lane that is run towards -z, between two boxes. Who moves on red dies. Its object is inactive until the player
// comes, and again when the player is back at the start.
class Obby_TrafficLight : public Component, public IObbyActivatable {
 public:
  Ref<TriggerRelay> m_enterBox, m_exitBox;
  std::array<Colour, 3> m_colors{Colours::Red, Colours::Green, Colours::Yellow};  // by Light
  MaterialRef m_light;                                                            // of all that shows the colour
  Ref<AudioSource> m_speaker;                                                     // tells it, too; may be missing
  Ref<Object> m_yellowLightBrainrot;                                              // is there while the light is yellow
  float m_interval = 0.1f;  // seconds between two looks at who moves
  Ref<Obby_CourseManager> m_checkpointManager;
  Ref<Transform> m_checkpoint;

  void Activate() override;

 protected:
  void Wake() override;
  void PhysicsStep() override;

 private:
  enum Light { Red, Green, Yellow };

  Routine Change();
  Routine Warn();
  void Show(Light light);
  void Tell(SoundClip clip) const;
  bool IsOnLane(Vec3 at) const;

  std::vector<Ref<Parkour_DeathEvent>> m_players;
  Light m_state = Green;
  float m_sinceLook = 0;
};
