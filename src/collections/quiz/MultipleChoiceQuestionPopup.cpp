/*
 * Leads the player through a chain of questions on one set of buttons. Open starts a chain at its
 * first question; OnChoice runs the answer's action, moves the chain on, and shows the next
 * question or closes.
 */
#include "collections/quiz/MultipleChoiceQuestionPopup.h"

void MultipleChoiceQuestionPopup::Build() {
  AddDialog({.title = "Question", .colour = Colours::Purple}, [this] {
    m_questionText = Add<Text>("Question", {.at = At::Across(), .textSize = 40, .colour = Colours::Ink, .wrap = true});
    for (int i = 0; i < kMostChoices; ++i)
      m_choiceButtons.emplace_back(Add<ButtonEffectLogic>(
          fmt::format("Answer {}", i + 1), {.size = {520, 92}, .text = " ", .colour = Colours::Blue, .textSize = 36}));
  });
}

void MultipleChoiceQuestionPopup::Init() {
  for (int i = 0; i < kMostChoices; ++i) Choice(i).OnClick.Add(*this, [this, i] { OnChoice(i); });
}

void MultipleChoiceQuestionPopup::Open(const std::shared_ptr<MultipleChoiceQuestionData>& data) {
  data->m_currentQuestionIndex = 0;
  // An empty chain leaves the popup and any chain in it as they were.
  if (!data->Current()) return;  // there is nothing to ask
  m_data = data;
  ++m_asked;
  ShowQuestion(*m_data->Current());
  Show();
}

void MultipleChoiceQuestionPopup::ShowQuestion(const ChoiceQuestionData& question) {
  m_questionText->SetText(question.m_questionText);
  for (int i = 0; i < kMostChoices; ++i) {
    const bool shown = i < static_cast<int>(question.m_choices.size());
    Choice(i).object().SetActive(shown);
    if (shown) Choice(i).SetText(question.m_choices[static_cast<std::size_t>(i)].m_text);
  }
}

void MultipleChoiceQuestionPopup::OnChoice(int index) {
  if (!isShow || !m_data || !m_data->Current()) return;  // it is closing
  // Kept here, as OnChosen may open another chain and replace m_data. The answer is copied for the
  // same reason: its questions may be replaced.
  const std::shared_ptr<MultipleChoiceQuestionData> data = m_data;
  // An answer may ask something else, here or at the next station.
  const ChoiceAnswerData answer = data->Current()->m_choices.at(static_cast<std::size_t>(index));
  const int asked = m_asked;
  if (answer.OnChosen) answer.OnChosen();
  // If OnChosen has opened this same chain again, it stays at question 0. A different chain
  // doesn't stop this one from moving on, so its OnComplete can still come.
  if (asked == m_asked || m_data != data) data->SetQuestion(answer.m_nextQuestionId);
  // The popup now belongs to a chain begun by OnChosen or OnComplete.
  if (asked != m_asked) return;
  if (const ChoiceQuestionData* next = data->Current())
    ShowQuestion(*next);
  else if (isShow)
    Hide();
}
