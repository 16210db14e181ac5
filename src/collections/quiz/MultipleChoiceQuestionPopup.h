#pragma once

#include "engine/events/Event.h"
#include "ui/popups/BasePopup.h"

#include <functional>

// A chain of questions: each answer says which one comes next.
struct ChoiceAnswerData {
  std::string m_text;
  int m_nextQuestionId = -1;  // none of that number: the chain ends
  std::function<void()> OnChosen = {};
};
struct ChoiceQuestionData {
  std::string m_questionText;
  std::vector<ChoiceAnswerData> m_choices;  // at most four
};
struct MultipleChoiceQuestionData {
  std::vector<ChoiceQuestionData> m_questions;
  int m_currentQuestionIndex = 0;
  Event<> OnComplete;

  void SetQuestion(int index) {
    m_currentQuestionIndex = index;
    if (!Current()) OnComplete.Raise();
  }
  const ChoiceQuestionData* Current() const {
    const bool exists = m_currentQuestionIndex >= 0 && m_currentQuestionIndex < static_cast<int>(m_questions.size());
    return exists ? &m_questions[static_cast<std::size_t>(m_currentQuestionIndex)] : nullptr;
  }
};

// Asks them.
class MultipleChoiceQuestionPopup : public BasePopup {
 public:
  static constexpr int kMostChoices = 4;

  void Build();
  void Init() override;
  void Open(const std::shared_ptr<MultipleChoiceQuestionData>& data);

  ButtonEffectLogic& Choice(int index) const { return *m_choiceButtons.at(static_cast<std::size_t>(index)); }

 private:
  void ShowQuestion(const ChoiceQuestionData& question);
  void OnChoice(int index);

  std::vector<Ref<ButtonEffectLogic>> m_choiceButtons;
  Ref<Text> m_questionText;
  std::shared_ptr<MultipleChoiceQuestionData> m_data;  // whoever asks may be gone first
  int m_asked = 0;                                     // chains that were begun
};
