#include "props/course/CourseTasks.h"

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

void CourseTasks::Frame() {
  constexpr float kAbove = 2.6f;
  const int checkpoint = IsOnHisFeet() ? course->GetPlayerCheckpoint() : -1;
  const auto next = std::ranges::find_if(
      tasks, [&](const Task& task) { return task.checkpoint == checkpoint && (!task.isDone || !task.isDone()); });
  const Task* task = next == tasks.end() ? nullptr : &*next;
  m_pin->SetActive(task && task->at);
  if (task && task->at) m_pin->transform().SetPosition(task->at->Position() + kUp * kAbove);
  if (std::exchange(m_task, task) != task) screen->SetTask(task ? task->text : "");
}
