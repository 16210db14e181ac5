/*
 * A popup for one typed answer, with the data it shares with whoever asks.
 */
#pragma once

#include "engine/events/Event.h"
#include "engine/interface/TextField.h"
#include "ui/popups/BasePopup.h"

// A question whose answer is written. Upper case doesn't matter.
struct QuestionPopupData {
  std::string m_questionText, m_targetAnswer;
  // Check raises one of them for each answer it accepts.
  Event<> OnCorrect, OnWrong;
};

class QuestionPopup : public BasePopup {
 public:
  Ref<TextField> m_inputField;
  Ref<ButtonEffectLogic> m_submitButton;

  void Build();
  void Init() override;
  void Open(const std::shared_ptr<QuestionPopupData>& data);
  void Show() override;
  void Hide() override;

 private:
  void Check();

  Ref<Text> m_text;
  // Shared, so the question outlives an asker who goes.
  std::shared_ptr<QuestionPopupData> m_data;
};
