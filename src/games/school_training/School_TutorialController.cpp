/*
 * Takes a new player through three lessons and points him to what each is about. Frame() adds
 * progress once the current step is done, while School_Direction picks its target from the saved
 * step. The end of the lessons brings up what was hidden, the line to the rooms and the quests.
 */
#include "games/school_training/School_TutorialController.h"

#include "core/saves/GamePrefs.h"
#include "engine/time/Time.h"
#include "gameplay/lessons/QuestManager.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_StateMachineInitializer.h"

namespace {
const Asset<SO_QuestDatabase> kQuests("school_training_quests");
const Asset<Kestrin_StepTutorData_SO> kLessons("school_training_lessons");
}  // namespace

void School_TutorialController::Wake() {
  m_lines = kLessons->data;
  line->SetActive(false);
}

void School_TutorialController::ShowLearning(bool learns) const {
  m_panel->SetActive(learns);
  for (const Ref<Object>& thing : m_later) thing->SetActive(!learns);
}

void School_TutorialController::OnTutorialCompleted() {
  ShowLearning(false);
  line->SetActive(true);
  QuestManager::Instance->LoadQuestDatabase(rectQuest.Get(), kQuests, Align::Centre);
}

bool School_TutorialController::IsStepDone() const {
  // This is also how GoCheckpoint gets done, which has no case of its own below.
  if (School_GameController::Instance->indexRoom > 0) return true;  // through the first room, whatever he was told
  const School_RsType trains = School_StateMachineInitializer::Instance->GetTrainingType();
  switch (CurrentStep()) {
    case GoBoxing: return trains == School_RsType::Speed;
    case GoTreadmill: return trains == School_RsType::Energy;
    default: return false;
  }
}

void School_TutorialController::Frame() {
  if (!Runs()) return;
  // Without the test for 0, a finished step would gain progress in each frame until the next one
  // begins.
  if (Progress() == 0 && IsStepDone()) AddProgress(1);
  // The target can change within a step, as his speed grows, but a look every 20 frames is enough.
  if (Time::FrameCount() % 20 == 0) direction->ResolveTarget();
}

void School_Direction::Init() {
  Kestrin_Direction::Init();
  m_flat = true;
}

void School_Direction::ResolveTarget() {
  if (!IsTutorialActive()) return;
  const School_DataController& data = *School_DataController::Instance;
  switch (GamePrefs::GetTutorialStep()) {
    case School_TutorialController::GoBoxing: m_target = boxingTutor; break;
    case School_TutorialController::GoTreadmill: m_target = treadmillTutor; break;
    case School_TutorialController::GoCheckpoint:
      // If the first room asks for 6 and he runs 5, he is led to the post; from 6 on, to the room.
      m_target = data.GetBaseMoveSpeed() < data.GetCurrentMapData().rwCheckpoints.front().asked ? boxingTutor : cpTutor;
      break;
    default: break;
  }
}
