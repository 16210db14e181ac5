#pragma once

#include <functional>

// The moments of a frame at which the parts of the engine take their turn. In order, with the hooks between them:
// Input (fingers and keys are read by then); for each physics step: StepBegins, StepTweens, PhysicsStep hooks, Motion,
// Contacts; Interpolation; Frame hooks; Routines; Tweens; Animation; LateFrame hooks; Cameras; Sound; Draw. Then what
// was destroyed in the frame ends, and the scene may change: SceneBuilt comes when the next scene is built and sleeps
// until it is wanted; SceneGone when the old scene's objects are gone and before the new scene wakes. Hidden comes once a
// second while the window can't be seen, in place of frames.
enum class Turn {
  Input,
  StepBegins,
  StepTweens,
  Motion,
  Contacts,
  Interpolation,
  Routines,
  Tweens,
  Animation,
  Cameras,
  Sound,
  Draw,
  SceneBuilt,
  SceneGone,
  Hidden,
  Count
};

class Loop {
 public:
  // The parts of one turn run in the order in which they joined.
  static void Join(Turn turn, std::function<void()> part);
  static void Take(Turn turn);

  static void Frame(float realSeconds);
  // How far the frame is past its last physics step, 0 to 1: for drawing between two steps.
  static float SinceStep();
};
