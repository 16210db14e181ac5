/*
 * Tests the two kinds of questions that a station can ask: one with choices to tap and one with a
 * typed answer. The fixture makes both popups and an owl; each test gives the owl a trigger, and
 * raising its InteractAction opens the popup. An answer can lead to another question by index, run
 * an action or choose a path, and the tests follow these by what they leave behind and by which
 * choices are active.
 */
#include "collections/quiz/MultipleChoiceQuestionTrigger.h"
#include "collections/quiz/QuestionTrigger.h"
#include "core/AppTest.h"
#include "engine/interface/Canvas.h"

namespace {

class QuizTest : public AppTest {
 protected:
  QuizTest() {
    PersistentAppRoot::Ensure();
    scene.Frames();
    const Building building;
    Add<Canvas>("screen", {}, [this] {
      auto& popups = Add<UIController>("popups");
      choice = popups.AddPopup<MultipleChoiceQuestionPopup>();
      riddle = popups.AddPopup<QuestionPopup>();
    });
    owl = Add<EventInteract>("owl");
  }
  // Raises the click directly, without asking whether the button can be used, so tests can also
  // answer while the popup is closing.
  void Answer(int index) {
    choice->Choice(index).OnClick.Raise();
    scene.Frames();
  }

  Ref<MultipleChoiceQuestionPopup> choice;
  Ref<QuestionPopup> riddle;
  Ref<EventInteract> owl;
};

TEST_F(QuizTest, AnswersLeadToOtherQuestionsAndChooseThePath) {
  std::string path;
  auto& quiz = owl->With<MultipleChoiceQuestionTrigger>();
  quiz.m_paths = {[&path] { path += "wrong "; }, [&path] { path += "right "; }};
  // The number after an answer is the index of the question that follows, and -1 means none. Here
  // "a" leads to question 1, whose "back" returns to 0, while "yes" ends the quiz with path 1.
  quiz.Ask({{"One?", {{"a", 1}, {"b"}, {"c"}, {"d"}}}, {"Two?", {{"back", 0}, {"yes", -1, quiz.Path(1)}}}});
  scene.Frames();
  owl->InteractAction.Raise();
  EXPECT_TRUE(choice->Choice(3).object().Active());
  Answer(0);
  // The second question has two answers, so the buttons left over from the first one's four must
  // be hidden.
  EXPECT_FALSE(choice->Choice(2).object().Active());
  Answer(0);
  EXPECT_TRUE(choice->Choice(3).object().Active());
  Answer(0);
  Answer(1);
  Answer(1);
  EXPECT_EQ(path, "right ") << "who is closing takes no answers";
  scene.Run(1);
  owl->InteractAction.Raise();
  // "b" names neither a following question nor an action, and such an answer takes path 0, here
  // the wrong one.
  Answer(1);
  EXPECT_EQ(path, "right wrong ");
}

TEST_F(QuizTest, WhoHasNoQuestionsDoesNotAsk) {
  owl->With<MultipleChoiceQuestionTrigger>();
  scene.Frames();
  owl->InteractAction.Raise();
  EXPECT_FALSE(choice->isShow);
}

TEST_F(QuizTest, AWrittenAnswerCountsInAnyCaseAndOnce) {
  int right = 0, wrong = 0;
  auto& quiz = owl->With<QuestionTrigger>();
  quiz.m_questionData->m_questionText = "Who lives in a shell?";
  quiz.m_questionData->m_targetAnswer = "Snail";
  quiz.m_questionData->OnCorrect.Add([&right] { ++right; });
  quiz.m_questionData->OnWrong.Add([&wrong] { ++wrong; });
  scene.Frames();
  // Each answer is submitted twice but may count once, and the second differs from the target only
  // in its case.
  for (const char* answer : {"slug", "sNAIL"}) {
    owl->InteractAction.Raise();
    riddle->m_inputField->SetText(answer);
    riddle->m_submitButton->OnClick.Raise();
    riddle->m_submitButton->OnClick.Raise();
    scene.Run(0.5f);
    EXPECT_FALSE(riddle->object().Active());
  }
  EXPECT_EQ(right, 1);
  EXPECT_EQ(wrong, 1);
}

TEST_F(QuizTest, AnAnswerMayAskAnewOrElsewhereOrOutliveItsStation) {
  auto& quiz = owl->With<MultipleChoiceQuestionTrigger>();
  auto& next = Add<EventInteract>("next owl").With<MultipleChoiceQuestionTrigger>();
  next.Ask({{"Three?", {{"a"}, {"b"}, {"c"}}}});
  // Replaces the list that holds the answer being run. The popup must therefore not depend on the
  // old list once the action has started.
  const auto askAnew = [&quiz] { quiz.Ask({{"Two?", {{"a"}}}}); };
  quiz.Ask({{"One?",
             {{"a long answer that is kept nowhere else", -1, askAnew},
              {"b", -1, [&next] { next.Get<EventInteract>().InteractAction.Raise(); }},
              {"c", -1, quiz.Path(0)}}}});
  scene.Frames();
  owl->InteractAction.Raise();
  // This answer opens the other station's question from within its own action, so closing the
  // first must not close the second.
  Answer(1);
  EXPECT_TRUE(choice->isShow) << "the other's question";
  Answer(2);
  EXPECT_FALSE(choice->isShow);

  owl->InteractAction.Raise();
  Answer(0);
  EXPECT_FALSE(choice->isShow);
  owl->InteractAction.Raise();
  EXPECT_FALSE(choice->Choice(1).object().Active()) << "the new question";

  quiz.Ask({{"One?", {{"a", -1, quiz.Path(1)}}}});
  owl->InteractAction.Raise();
  // The station goes while its question is open. The popup belongs to the canvas and stays, so an
  // answer must still close it without reaching the destroyed trigger.
  owl->object().Destroy();
  scene.Frames();
  Answer(0);
  EXPECT_FALSE(choice->isShow);
}

}  // namespace
