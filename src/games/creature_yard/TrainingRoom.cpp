/*
 * Builds a room with three lessons and gives the player his two ways back from death. Leaving the
 * truss, typing the code and stepping on the plate behind the gate each call Done with their step,
 * and YardLessons moves on if it is that step's turn. Plates, climbs and deaths also report to the
 * quests, whose rewards go to the wallet. Dead waits, then shows a popup that ends in
 * ReviveInPlace or in RespawnAfterDeclinedRevive.
 */
#include "games/creature_yard/TrainingRoom.h"

#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"
#include "gameplay/WorldProps.h"
#include "gameplay/lessons/Kestrin_TutorialController.h"
#include "gameplay/lessons/QuestManager.h"
#include "gameplay/using/CalculatorPopup.h"
#include "gameplay/using/EventInteract.h"
#include "props/Shield.h"
#include "props/climb/Truss.h"
#include "props/course/Platform.h"
#include "ui/lessons/LessonPlate.h"

namespace {

const Asset<SO_QuestDatabase> kQuests("yard_quests");
// The sign and the lock both take it from here, so what is read up there is what opens the gate.
constexpr const char* kCode = "3072";
constexpr float kSecondsOnTheGround = 2;

// Where each lesson takes place.
class YardGuide : public Kestrin_Direction {
 public:
  Ref<Kestrin_TutorialController> m_lessons;
  std::vector<Ref<Transform>> m_places;

  // The step is used as an index without a check, so m_places needs a place for each step, in the
  // order of the lessons.
  void ResolveTarget() override { m_target = m_places[static_cast<std::size_t>(m_lessons->CurrentStep())]; }
};

// Whether the lesson is on is read from the object itself, so there is no flag that could differ
// from what is shown.
class Hint : public Component, public TutorialParticipant {
 public:
  bool IsTutorialActive() const override { return object().ActiveSelf(); }
  void BeginTutorial() override { object().SetActive(true); }
  void EndTutorial() override { object().SetActive(false); }
};

// Up the truss, where the code is written; to the lock; through the gate.
class YardLessons : public Kestrin_TutorialController {
 public:
  void Done(int step) {
    // Events can come out of turn. Climbing again during step 1 calls Done(0), which is dropped;
    // without the test it would skip the gate's lesson.
    if (step == m_step) NextStep();
  }

 protected:
  void Begin() override {
    InitDirection();
    StartTutorial();
  }
};

// A gate with a lock. It stays open for the visit.
class Gate : public Component {
 public:
  CalculatorData m_lock{.m_targetValue = kCode};
  Ref<CalculatorPopup> m_keypad;
  Ref<EventInteract> m_handle;

 protected:
  void Wake() override {
    // 3.2 is a little more than the gate's height of 3, so the way is clear. Nothing here lowers
    // it again.
    m_lock.m_onCorrect.Add(*this, [this] { Tween(transform()).MoveBy({0, 3.2f, 0}).For(1).InSteps(); });
  }
  void Begin() override {
    m_handle->SetIndicatorName("Unlock");
    m_handle->_disIndicator = 3;
    m_handle->InteractAction.Add(*this, [this] { m_keypad->ShowData(m_lock, *this); });
  }
};

class YardQuests : public Component {
 public:
  Ref<Canvas> m_screen;
  Ref<Wallet> m_wallet;

 protected:
  void Begin() override {
    // The listener is added before the quests are loaded, so a reward granted during loading would
    // be paid too. Any currency other than Main goes to the gems.
    QuestManager::OnRewardGranted().Add(*this, [this](CurrencyMiniGame currency, int amount) {
      (currency == CurrencyMiniGame::Main ? m_wallet->coins : m_wallet->gems)->AddMoney(amount);
    });
    Get<QuestManager>().LoadQuestDatabase(m_screen.Get(), kQuests, Align::Right);
  }
};

void AddSign(Vec3 at, const char* text) {
  Add<WorldCanvas>("Sign", {.at = at}, [text] { Add<Text>({.text = text, .textSize = 80}); });
}

TriggerEventRelay& AddPlate(Vec3 at, int number) {
  // 2 high and centred 1 above the plate, so the trigger begins at the plate and doesn't reach
  // below it.
  auto& box = Add<BoxCollider>("Checkpoint", {.at = at, .size = {2.4f, 2, 2.4f}, .centre = kUp, .trigger = true});
  box.With<MeshRenderer>().Show(Shapes::Cylinder(1.2f, 0.08f, 0.02f, 40), Colours::Usable);
  auto& relay = box.With<TriggerEventRelay>();
  // The relay is its own listener here. It is also returned, so that a caller can add more, as the
  // last lesson does.
  relay.m_onEnter.Add(relay, [number] { QuestManager::Instance->ReportProgress(QuestType::Checkpoint, number); });
  return relay;
}

}  // namespace

void YardPlayer::Dead(Callback onRespawn, bool) {
  // Without this, a second blow during the wait would bring a second popup.
  if (IsDead()) return;
  Kestrin_StateMachineInitializer::Dead(onRespawn);
  // The wait outlives this call, so onRespawn is captured by copy, and once more for each of the
  // two answers.
  After(kSecondsOnTheGround, [this, onRespawn] {
    m_popup->ShowWithCallbacks([this, onRespawn] { ReviveInPlace(onRespawn); },
                               [this, onRespawn] { RespawnAfterDeclinedRevive(onRespawn); });
  });
}

void YardPlayer::RespawnAfterDeclinedRevive(Callback then) {
  // He is at the door before the base class goes on with the callback.
  Respawn(*m_home);
  Kestrin_StateMachineInitializer::RespawnAfterDeclinedRevive(std::move(then));
}

void YardPlayer::ReviveInPlace(Callback then) {
  // The shield's countdown starts before he is revived, since he gets up where he fell, perhaps
  // still on the deadly floor.
  m_shield->StartDefaultCountdown();
  Kestrin_StateMachineInitializer::ReviveInPlace(std::move(then));
}

void AddTrainingRoom(const TrainingRoom& room) {
  YardPlayer& player = room.player;
  AddShield(player.object());
  // Filled in the block for the screen and used further down by the lock in the room.
  Ref<CalculatorPopup> keypad;
  std::vector<Ref<Hint>> hints;
  {
    const Inside screen(room.screen);
    player.m_shield = Add<ShieldButton>("Shield", {.at = At::Right(36, 56), .size = Vec2(100)});
    // In the order of the lessons: the first text belongs to step 0.
    for (const char* text : {"Climb up and read the code!", "Type it at the gate!", "Walk through!"}) {
      Text& hint = AddLessonPlate("Hint", At::TopRight(28, 300));
      hint.SetText(text);
      // Put on the text's parent, so that hiding the hint hides the whole plate and not just the
      // words.
      hints.emplace_back(hint.object().Parent()->With<Hint>());
    }
    // They start hidden; BeginTutorial shows a hint when its lesson comes.
    for (const Ref<Hint>& hint : hints) hint->object().SetActive(false);
    player.m_popup = room.popups.AddPopup<Kestrin_RevivePopup>();  // above all that
    keypad = room.popups.AddPopup<CalculatorPopup>();
  }

  const Inside place(AddObject("Training room", {.at = room.at}));
  Add<Platform>("Floor", {.size = {16, 1, 28}, .colour = Colours::Cloud});
  auto& deadly = Add<Platform>("Deadly floor", {.at = {-4, 0.05f, 2}, .size = {5, 0.2f, 5}, .colour = Colours::Deadly});
  deadly.object().SetTag(kKillingTags[0]);
  Add<Platform>("Lookout", {.at = {4, 4, 3}, .size = {4, 0.5f, 4}, .colour = Colours::Sand});
  auto& truss = Add<Truss>("Truss", {.at = {4, 0, 0.7f}, .height = 4});
  AddSign({4, 6, 5}, kCode);
  AddPlate({-4, 0.02f, -8}, 1);
  AddPlate({4, 4.02f, 4}, 2);

  // A wall with a gate in it, and what lies behind.
  for (const float side : {-1.0f, 1.0f})
    Add<Platform>("Wall", {.at = {side * 4.9f, 3, 8}, .size = {6.2f, 3, 0.6f}, .colour = Colours::Teal});
  // The walls around 4.9 are 6.2 wide and reach from 1.8 to 8: the gate, 3.6 wide, just fills the
  // space between them, and they end with the floor.
  auto& gate = Add<Platform>("Gate", {.at = {0, 3, 8}, .size = {3.6f, 3, 0.4f}, .colour = Colours::Violet});
  auto& lock = gate.With<Gate>();
  lock.m_keypad = keypad;
  {
    // A child of the gate, so the handle goes up with it.
    const Inside insideGate(gate);
    lock.m_handle = Add<EventInteract>("Handle", {.at = {0, -1.8f, -0.3f}});
  }
  TriggerEventRelay& behind = AddPlate({0, 0.02f, 11}, 3);

  auto& lessons = Add<YardLessons>("Lessons");
  auto& guide = Add<YardGuide>("Guide");
  guide.AddArrows(player.transform());
  guide.m_lessons = lessons;
  // Matches the steps of Done: 0 the truss, 1 the gate, 2 the plate behind it.
  guide.m_places = {truss.transform(), gate.transform(), behind.transform()};
  lessons.direction = guide;
  // One lesson for each hint, with that hint as its single participant.
  for (const Ref<Hint>& hint : hints) lessons.tutorials.push_back({{Ref<TutorialParticipant>(*hint)}});

  auto& quests = Add<QuestManager>("Quests");
  // Any end of a climb counts, at the top or not. The quest hears of each one, the lesson takes
  // only the one that comes in its turn.
  player.Get<PlinthTrussClimbingState>().StateExit.Add(lessons, [&lessons, &quests] {
    lessons.Done(0);
    quests.ReportProgress(QuestType::Type1, 1);
  });
  player.OnDeathAction.Add(quests, [&quests] { quests.ReportProgress(QuestType::Type2, 1); });
  // A second listener beside the gate's own: one raises the gate, this one ends the lesson.
  lock.m_lock.m_onCorrect.Add(lessons, [&lessons] { lessons.Done(1); });
  behind.m_onEnter.Add(lessons, [&lessons] { lessons.Done(2); });
  // YardQuests uses both in its Begin, so they are handed over as it is added.
  quests.With<YardQuests>([&room](YardQuests& made) {
    made.m_screen = room.screen;
    made.m_wallet = room.wallet;
  });
}
