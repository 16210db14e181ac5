#pragma once

#include "props/escape/EscapeScreen.h"

// Tells the player of a course what he has to do next: in one line on the screen, and with a pin over it.
class CourseTasks : public Component {
 public:
  // From a checkpoint on; the first that isn't done counts.
  struct Task {
    int checkpoint;
    Ref<Transform> at;
    std::string text;
    std::function<bool()> isDone;  // none: the next checkpoint is reached. The pin goes on to it from there
  };

  std::vector<Task> tasks;
  Ref<CheckpointManager> course;
  Ref<EscapeScreen> screen;

  void Build();
  const Task* Current() const { return m_task; }  // none: there is nothing to do
  const Object& Pin() const { return *m_pin; }

 protected:
  void Wake() override;
  void Frame() override;

 private:
  Vec3 WhereTo(const Task& task);
  bool IsOnHisFeet() const;  // neither carried nor caught, nor dead

  Ref<Object> m_pin;
  const Task* m_task = nullptr;
  bool m_isThere = false;  // where it has sent him
};
