#pragma once

#include "characters/moving/WalkingState.h"
#include "engine/cameras/FixedRig.h"
#include "gameplay/screen/WinPopup.h"
#include "games/obby_course/CourseRun.h"

// At the trophy: the winner dances before the player, and only then is asked whether he goes on.
class Celebration : public Component {
 public:
  Ref<CourseRun> m_run;
  Ref<WalkingState> m_winner;  // stays where he is: a thumb still on the stick would carry him into the sea
  Ref<FixedRig> m_view;        // shows him and the trophy above the popup
  Ref<WinPopup> m_popup;

  void Celebrate();
  void GoOn();

 protected:
  void Wake() override;

 private:
  Routine Dance();

  RoutineHandle m_dance;
};
