#pragma once

#include "gameplay/lessons/Kestrin_TutorialController.h"

class School_Direction;

// The first minute: a post, a treadmill, a room. Whatever he has done already is passed over.
class School_TutorialController : public Kestrin_TutorialController {
 public:
  enum Lesson { GoBoxing, GoTreadmill, GoCheckpoint };

  Ref<Object> m_panel;               // around the text
  std::vector<Ref<Object>> m_later;  // what is on the screen only once he has learned
  Ref<Object> line;                  // points to the rooms from then on
  Ref<Component> rectQuest;          // where the quests are shown, which follow

 protected:
  void Wake() override;
  void Frame() override;
  void OnTutorialStarted() override { ShowLearning(true); }
  void OnTutorialCompleted() override;

 private:
  void ShowLearning(bool learns) const;
  bool IsStepDone() const;
};

// Leads to what the lesson is about. Who is too slow for the first room is led to the post.
class School_Direction : public Kestrin_Direction {
 public:
  Ref<Transform> boxingTutor, treadmillTutor, cpTutor;

  void Init() override;
  void ResolveTarget() override;
};
