/*
 * Using the thing beside it opens the question, and a wrong answer brings a notice.
 */
#pragma once

#include "collections/quiz/QuestionPopup.h"
#include "core/UINotify.h"
#include "gameplay/using/EventInteract.h"
#include "ui/UIController.h"

// Beside something to use: it asks for one word.
class QuestionTrigger : public Component {
 public:
  // Made with the component, so that others can fill it and listen to OnCorrect before anything is
  // asked.
  std::shared_ptr<QuestionPopupData> m_questionData = std::make_shared<QuestionPopupData>();

 protected:
  void Wake() override {
    Get<EventInteract>().InteractAction.Add(*this, [this] {
      if (auto* popup = UIController::GetElement<QuestionPopup>()) popup->Open(m_questionData);
    });
    m_questionData->OnWrong.Add(*this, [] {
      if (UINotify::Instance) UINotify::Instance->ShowNotify("That's not it. Try again!");
    });
  }
};
