/*
 * Shows the tutorial: one panel at a time for the first steps, then a checklist of three tasks.
 * Build makes both and has to run before Wake, which needs the list's button. InitChecklist reads
 * from the saved game what is done and leads to the first open task. CompleteItem saves a task and
 * plays its tick; when that ends, the row asks the tutorial manager to refresh the list.
 */
#include "games/base_stealing/UITutorial.h"

#include "core/AnalyticsTracker.h"
#include "core/saves/GamePrefs.h"
#include "engine/interface/Group.h"
#include "engine/interface/Tweens.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_AudioManager.h"

namespace {

constexpr const char* kSteps[] = {"Drag here\nto walk", "Drag here\nto look around",
                                  "Take the slap hand\nout of your bag"};
constexpr const char* kTasks[] = {"Buy a creature from the belt", "Close your door", "Collect your cash"};

Ref<Object> AddStep(const char* text, const At& at) {
  auto& panel =
      Add<Row>("Step", {.at = at, .padding = 24, .colour = Colours::Ink.WithAlpha(0.8f), .box = {.round = 30}});
  const Inside inside(panel);
  Add<Text>({.text = text, .textSize = 42});
  // The panels ask the player to drag on the screen, so they mustn't catch the pointer themselves.
  panel.With<Group>().BlockPointers(false);
  panel.object().SetActive(false);
  return panel.object();
}

// As dark as the plate of all other lessons.
ButtonEffectLogic& AddPlateButton(const char* name, Vec2 size) {
  auto& button = Add<ButtonEffectLogic>(name, {.size = size, .colour = Colours::Ink.WithAlpha(0.8f)});
  button.Face()->SetBox({.round = std::min(34.0f, size.y / 2)});
  return button;
}

Ref<ButtonTutorial> AddTask(const char* text) {
  auto& task = AddPlateButton(text, {440, 76});
  auto& row = task.With<ButtonTutorial>();
  row.buttonTutorial = task;
  const Inside inside(*task.Face());
  Add<Text>({.at = At::Left(74), .size = {262, 0}, .text = text, .textSize = 28, .align = Align::Left, .wrap = true});
  Add<Image>({.at = At::Left(18), .size = Vec2(44), .sprite = "hand"});
  row.tick = Add<Image>("Tick", {.at = At::Left(16), .size = Vec2(48), .sprite = "check"});
  row.tick->SetFill(0);
  return row;
}

}  // namespace

// --- A task ---

bool ButtonTutorial::Init(int index) {
  const bool done = GamePrefs::IsPilferixTutorialDone(index);
  // The index is -1 only before the first call, so a repeated Init reads the saved state again
  // without adding a second click handler. The handler keeps the index of that first call.
  if (std::exchange(m_index, index) < 0)
    buttonTutorial->OnClick.Add(*this, [index] { BrainrotTutorialManager::Instance->GoToStep(index); });
  return done;
}

void ButtonTutorial::PlayCompleted() {
  Tween(*tick).FillTo(1).From(0).For(1).OnDone([self = Ref(*this)] {
    // The row may be gone when the second is over, so it is held by a Ref and checked.
    if (!self) return;
    self->object().SetActive(false);
    BrainrotTutorialManager::Instance->RefreshChecklist();
  });
}

// --- All of it ---

void UITutorial::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  m_steps = {AddStep(kSteps[0], At::BottomLeft(28, 400)), AddStep(kSteps[1], At::Top(150)),
             AddStep(kSteps[2], At::Top(150))};
  auto& list = Add<Rect>("Tasks", {.at = At::Top(-420), .size = {440, 76}}, [this] {
    Add<Column>({.at = At::Top(0), .size = {440, 0}, .gap = 8}, [this] {
      for (std::size_t i = 0; i < 3; ++i) buttonTutorials[i] = AddTask(kTasks[i]);
    });
    // On the first row: below it are the houses' names.
    buttonToggleFullList =
        Add<ButtonEffectLogic>("All tasks", {.at = At::Right(14), .size = {84, 48}, .colour = Colours::Slate});
    const Inside inside(*buttonToggleFullList->Face());
    m_count = Add<Text>({.textSize = 28});
  });
  tutorialListRect = list;
}

void UITutorial::Wake() { buttonToggleFullList->OnClick.Add(*this, &UITutorial::ToggleFullList); }

void UITutorial::ShowStep(int step) {
  // A step that matches no panel, such as -1, hides all three.
  for (int i = 0; i < 3; ++i) m_steps[static_cast<std::size_t>(i)]->SetActive(i == step);
}

bool UITutorial::InitChecklist() {
  int open = -1;
  // Counts down so that open ends as the lowest task not done: with only task 0 done it becomes 2,
  // then 1, and the guide goes to 1. If all are done it stays -1 and the list isn't slid in.
  for (int i = 2; i >= 0; --i) {
    m_done[static_cast<std::size_t>(i)] = buttonTutorials[static_cast<std::size_t>(i)]->Init(i);
    if (!IsDone(i)) open = i;
  }
  ShowRows();
  if (open < 0) return true;
  SlideChecklist(true);
  BrainrotTutorialManager::Instance->GoToStep(open);
  return false;
}

void UITutorial::CompleteItem(int task) {
  // A task can be reported again; this keeps it from being logged, saved and celebrated twice.
  if (IsDone(task)) return;
  constexpr int kFirstTask = 3;
  // The tasks follow three earlier entries in the manager's list: task 1 is logged as entry 4.
  AnalyticsTracker::LogCompleteTutorial(
      BrainrotTutorialManager::tutorials.at(static_cast<std::size_t>(task + kFirstTask)));
  m_done[static_cast<std::size_t>(task)] = true;
  GamePrefs::SetPilferixTutorialDone(task);
  ButtonTutorial& button = *buttonTutorials[static_cast<std::size_t>(task)];
  // With the short list this row may be hidden, if he did a later task first. It is moved to the
  // top and shown for its tick; ShowRows would hide it at once, as it now counts as done.
  button.object().MoveFirst();
  button.object().SetActive(true);
  button.PlayCompleted();
  Pilferix_AudioManager::PlayCongrats();
}

void UITutorial::SlideChecklist(bool in) {
  constexpr float kShownAt = -140, kAway = 420;
  Tween(*tutorialListRect).MoveToY(in ? kShownAt : kAway).For(2);
}

void UITutorial::ToggleFullList() {
  m_expanded = !m_expanded;
  ShowRows();
}

// Only the next one, as long as nobody asks for all.
void UITutorial::ShowRows() {
  bool first = true;
  for (std::size_t i = 0; i < 3; ++i) {
    // With only task 0 done, the short list shows row 1 and the full one rows 1 and 2.
    buttonTutorials[i]->object().SetActive(!m_done[i] && (first || m_expanded));
    if (!m_done[i]) first = false;
  }
  // Gives the number of the current task, not of those done: one done gives 2 / 3. With all done
  // the sum would be 4, so it is held at 3.
  m_count->Format("{} / 3", std::min(std::ranges::count(m_done, true) + 1, std::ptrdiff_t{3}));
}
