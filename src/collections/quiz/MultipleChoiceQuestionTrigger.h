#pragma once

#include "collections/quiz/MultipleChoiceQuestionPopup.h"
#include "gameplay/using/EventInteract.h"
#include "ui/UIController.h"

// Beside something to use: it asks. What comes in the end depends on the answers:
//
//   owl.With<MultipleChoiceQuestionTrigger>([&](auto& trigger) {
//     trigger.Ask({{"Who hoots?", {{"I do", -1, trigger.Path(1)}, {"The cat"}}}});
//     trigger.m_paths = {[] {}, [gate] { gate->Open(); }};
//   });
class MultipleChoiceQuestionTrigger : public Component {
 public:
  std::vector<std::function<void()>> m_paths;

  void Ask(std::vector<ChoiceQuestionData> questions) { m_questionData->m_questions = std::move(questions); }
  void SetPath(int path) { m_currentPath = path; }
  std::function<void()> Path(int path) {  // for an answer
    return [self = Ref(*this), path] {
      if (self) self->SetPath(path);
    };
  }

 protected:
  void Wake() override {
    Get<EventInteract>().InteractAction.Add(*this, &MultipleChoiceQuestionTrigger::Open);
    m_questionData->OnComplete.Add(*this, &MultipleChoiceQuestionTrigger::RunPath);
  }

 private:
  void Open() {
    m_currentPath = 0;
    if (auto* popup = UIController::GetElement<MultipleChoiceQuestionPopup>()) popup->Open(m_questionData);
  }
  void RunPath() {
    if (m_currentPath < 0 || m_currentPath >= static_cast<int>(m_paths.size())) return;
    if (const auto& path = m_paths[static_cast<std::size_t>(m_currentPath)]) path();
  }

  std::shared_ptr<MultipleChoiceQuestionData> m_questionData = std::make_shared<MultipleChoiceQuestionData>();
  int m_currentPath = 0;
};
