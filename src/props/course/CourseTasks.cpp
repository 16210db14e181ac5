/*
 * Picks, in each frame, the first open task of the player's checkpoint, and shows its text and a
 * pin above its place. Build has to come before that, as it makes the pin. m_task points into
 * tasks, so the list must not be changed while that pointer is in use.
 */
#include "props/course/CourseTasks.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/chases/CameraSystem.h"
#include "ui/markers/GoalMarker.h"

void CourseTasks::Build() {
  m_pin = AddObject("Pin");
  MarkGoal(*m_pin);
}

bool CourseTasks::IsOnHisFeet() const {
  return course->m_player->Get<CharacterMotor>().Enabled() && !CameraSystem::Instance->IsCloseUp();
}

void CourseTasks::Wake() {
  course->m_player->Get<ReturnNotifier>().OnReturning.Add(*this, [this] { m_isThere = false; });
}

// Whoever stands where only the way is left sees the pin go on to the next flag.
Vec3 CourseTasks::WhereTo(const Task& task) {
  constexpr float kNear = 1.2f;
  const CheckpointInfo* flag = task.isDone ? nullptr : course->GetNextCheckpointInfo();
  // Stays set when he walks on, or the pin would jump back once he is 1.2 m away.
  if (flag && Distance(course->m_player->Position(), task.at->Position()) < kNear) m_isThere = true;
  return (flag && m_isThere ? flag->transform : task.at)->Position();
}

void CourseTasks::Frame() {
  constexpr float kAbove = 2.6f;
  // No task is meant for -1, so text and pin vanish meanwhile.
  const int checkpoint = IsOnHisFeet() ? course->GetPlayerCheckpoint() : -1;
  const auto next = std::ranges::find_if(
      tasks, [&](const Task& task) { return task.checkpoint == checkpoint && (!task.isDone || !task.isDone()); });
  const Task* task = next == tasks.end() ? nullptr : &*next;
  if (std::exchange(m_task, task) != task) {
    screen->SetTask(task ? task->text : "");
    m_isThere = false;
  }
  m_pin->SetActive(task && task->at);
  if (task && task->at) m_pin->transform().SetPosition(WhereTo(*task) + kUp * kAbove);
}
