/*
 * Holds a pin over the first task in the list that belongs to the player's checkpoint and isn't
 * done, and gives its text to the screen.
 */
#include "props/CourseTasks.h"

#include "ui/markers/GoalMarker.h"

void CourseTasks::Build() {
  m_pin = AddObject("Pin");
  MarkGoal(*m_pin);
}

void CourseTasks::Frame() {
  constexpr float kAbove = 2.6f;
  const int checkpoint = course->GetPlayerCheckpoint();
  // A task without an isDone stays current until the checkpoint changes.
  const auto next = std::ranges::find_if(
      tasks, [&](const Task& task) { return task.checkpoint == checkpoint && (!task.isDone || !task.isDone()); });
  const Task* task = next == tasks.end() ? nullptr : &*next;
  m_pin->SetActive(task && task->at);
  if (task && task->at) m_pin->transform().SetPosition(task->at->Position() + kUp * kAbove);
  // Remembers the task, so the screen is told only when it changes.
  if (std::exchange(m_task, task) != task) screen->SetTask(task ? task->text : "");
}
