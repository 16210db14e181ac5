#pragma once

#include "ui/buttons/ButtonEffectLogic.h"

#include <array>

// A thing to do, with a place for its tick.
class ButtonTutorial : public Component {
 public:
  Ref<ButtonEffectLogic> buttonTutorial;
  Ref<Image> tick;

  bool Init(int index);  // whether it was done in an earlier visit
  void PlayCompleted();

 private:
  int m_index = -1;
};

// What the tutorial says: a panel for each of the first steps, then a list of three things to do.
class UITutorial : public Component {
 public:
  void Build();

  std::array<Ref<Object>, 3> m_steps;  // to walk, to look around, to take the slap hand
  Ref<Rect> tutorialListRect;
  std::array<Ref<ButtonTutorial>, 3> buttonTutorials;
  Ref<ButtonEffectLogic> buttonToggleFullList;

  void ShowStep(int step);  // -1: none
  bool IsDone(int task) const { return m_done.at(static_cast<std::size_t>(task)); }
  bool InitChecklist();  // whether all is done; else it guides to the first that isn't
  void CompleteItem(int task);
  void SlideChecklist(bool in);
  void ToggleFullList();

 protected:
  void Wake() override;

 private:
  void ShowRows();

  std::array<bool, 3> m_done{};
  Ref<Text> m_count;  // which one it is
  bool m_expanded = false;
};
