#pragma once

#include "engine/navigation/WayAhead.h"
#include "games/base_stealing/UITutorial.h"
#include "games/base_stealing/creatures/BaseBrainrot.h"
#include "ui/markers/GuideLine.h"

// The first steps in the yard, and then three things to do, to which a line on the ground leads.
class BrainrotTutorialManager : public Component {
 public:
  enum Task { kBuy, kLock, kCollect };
  static constexpr std::array<const char*, 6> tutorials{"move", "rotate", "swap", "buy", "lock", "collect"};

  static inline Ref<BrainrotTutorialManager> Instance;  // may be missing
  static inline bool firstTutorial = false;             // the first steps are being taken,
  static inline int tutorialStep = 0;                   // and this is the next one

  Ref<UITutorial> _uiTutorial;
  Ref<GuideLine> tutorialLine;
  Ref<Transform> m_next;  // the next corner of the way, where the line ends; below it are the pins
  Ref<Transform> indicatorLockDoor, indicatorCollectCash;

  void StartFirstTutorial();
  void Check_TutorialSwap();  // the slap hand was taken out of the bag

  void GoToStep(int task);
  void PauseGuidance();
  void CompleteTutorial(int task);
  bool IsTutorialDone(int task) const { return _uiTutorial && _uiTutorial->IsDone(task); }
  void RefreshChecklist();

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

 private:
  void FirstSteps();
  void GoOnTo(int step);
  void StartTask(int task);
  void StartCollectStep();
  bool HasCreature() const;  // in his house, or on its way there
  void Guide();
  void ShowLineTo(const Transform* target);

  Ref<BaseBrainrot> m_brainrot;  // where the line leads,
  Ref<const Transform> m_target;  // or there,
  Ref<Transform> m_pin;           // with this pin
  WayAhead m_way;
  float m_idle = 0;              // seconds, also in one of the first steps
  bool m_paused = true;
  bool m_checklistDisabled = true;
};
