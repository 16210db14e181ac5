/*
 * Asks for a written answer and reports whether it was right. Open takes the question and shows
 * it; Check compares, closes, then raises OnCorrect or OnWrong on the data. The popup slides in
 * from below and out again.
 */
#include "collections/quiz/QuestionPopup.h"

#include "engine/data/Texts.h"
#include "engine/interface/Tweens.h"
#include "ui/buttons/TappedByKey.h"

namespace {
constexpr float kBelow = -227;
}

void QuestionPopup::Build() {
  AddDialog({.title = "Riddle", .colour = Colours::Teal}, [this] {
    m_text = Add<Text>("Question", {.at = At::Across(), .textSize = 40, .colour = Colours::Ink, .wrap = true});
    m_inputField = Add<TextField>("Answer", {.size = {500, 92}, .hint = "Your answer"});
    m_submitButton = Add<ButtonEffectLogic>("Send", {.size = {260, 100}, .text = "Is it?", .colour = Colours::Green});
    m_submitButton->With<TappedByKey>().m_key = Key::Enter;
  });
}

void QuestionPopup::Init() { m_submitButton->OnClick.Add(*this, &QuestionPopup::Check); }

void QuestionPopup::Open(const std::shared_ptr<QuestionPopupData>& data) {
  m_data = data;
  m_text->SetText(data->m_questionText);
  Show();
}

void QuestionPopup::Check() {
  if (!isShow || !m_data) return;  // it is closing
  const bool correct = Lower(m_inputField->GetText()) == Lower(m_data->m_targetAnswer);
  // Hides first, so that a handler can open the popup again without having it closed afterwards.
  Hide();
  (correct ? m_data->OnCorrect : m_data->OnWrong).Raise();
}

void QuestionPopup::Show() {
  BasePopup::Show();
  // Stops a slide out that is still under way, whose end would switch the popup off.
  StopTweens(*main);
  main->transform().SetLocalScale(1);
  Tween(main->rect()).MoveToY(0).From(kBelow).For(0.3f).Ease(Ease::OutBack).RealTime();
}

void QuestionPopup::Hide() {
  // Set at once, not after the slide, so that Check ignores a second tap.
  isShow = false;
  main->SetInteractable(false);
  StopTweens(*main);
  Tween(main->rect()).MoveToY(kBelow).For(0.25f).Ease(Ease::InBack).RealTime().OnDone([this] {
    object().SetActive(false);
  });
}
