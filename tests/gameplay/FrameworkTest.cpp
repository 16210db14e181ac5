/*
 * Checks the shared parts that several modes build on: the player's death and return, the revive
 * popup, quests, tutorials, interaction ranges, code locks, menus and race bars. Most tests build
 * a small scene, raise clicks or reports by hand, let time run and compare counters or texts.
 * Progress kept in GamePrefs is tested by leaving and building the same objects again, so the
 * order of steps within those tests matters. Many cases repeat an input or cut off a wait, since
 * an answer must come once and nothing may fire after its owner has gone.
 */
#include "characters/Actor.h"
#include "characters/player/PlayerRig.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/GamePrefs.h"
#include "engine/interface/Canvas.h"
#include "gameplay/Kestrin_StateMachineInitializer.h"
#include "gameplay/lessons/Kestrin_TutorialController.h"
#include "gameplay/lessons/QuestManager.h"
#include "gameplay/screen/GameMenuButtons.h"
#include "gameplay/screen/General_LeaderBoard.h"
#include "gameplay/screen/HeightProgressBar.h"
#include "gameplay/screen/Kestrin_ProgressBar.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/screen/TrainerProgressBar.h"
#include "gameplay/using/CalculatorPopup.h"
#include "gameplay/using/Kestrin_BaseInteract.h"
#include "gameplay/using/ProximityAnchor.h"
#include "ui/UIController.h"
#include "ui/markers/InteractProximityRegistry.h"

#include <numeric>

// --- The player of a mode that asks before it brings him back ---

namespace {

using Modern = Actor<Kestrin_StateMachineInitializer>;

struct ModernActor : Modern {
  // These references are taken once the base has built the character, so the components must
  // already be on it by then.
  Kestrin_StateMachineInitializer& states = object.Get<Kestrin_StateMachineInitializer>();
  DeathState& death = object.Get<DeathState>();
  BoxCollider& floor = AddSolid({0, -0.5f, 0}, {40, 1, 40});

  void Touch(Tag tag) {
    // The thing stands at x = 50, far off the floor's edge at 20, so the hit raised below is the
    // only contact.
    BoxCollider& thing = AddSolid({50, 0, 0}, {1, 1, 1});
    thing.object().SetTag(tag);
    walking.OnWallHitEvent.Raise({thing, -kForward, kZero, false});
  }
};

}  // namespace

TEST(ModernPlayer, LiesWhereHeFellUntilItIsDecidedHowHeReturns) {
  ModernActor actor;
  actor.motor.SetPosition({3.3f, 0, -1.7f});
  actor.Run(0.5f);
  actor.Touch(kKillingTags[0]);
  actor.Run(7);  // far longer than a death takes
  EXPECT_TRUE(actor.Is(actor.death));

  int back = 0;
  // The callback is counted because it must run exactly once for each return.
  actor.states.ReviveInPlace([&back] { ++back; });
  actor.Run(0.1f);
  EXPECT_TRUE(actor.Is(actor.walking));
  EXPECT_LT(Distance(actor.At(), {3.3f, 0, -1.7f}), 0.1f);
  EXPECT_EQ(back, 1);
}

TEST(ModernPlayer, AFallAboveNothingEndsAndHeComesBackToWhereHeStood) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  // This lower ground lies far to the side, so there is nothing below the edge he walks off first.
  AddSolid({70, -60, 0}, {40, 1, 40});
  const PlayerRig player = AddPlayer<Kestrin_StateMachineInitializer>();
  auto& states = player.character.Get<Kestrin_StateMachineInitializer>();
  auto& motor = player.character.Get<CharacterMotor>();
  scene.Frames(2);
  motor.SetPosition({0, 0, 17.3f});
  scene.Run(0.4f);
  Input::KeyDown(Key::W);
  // The limit of 600 frames keeps a fall that never ends from hanging the test; the assertion
  // after it then reports it.
  for (int i = 0; i < 600 && !states.IsDead(); ++i) scene.Frames();
  ASSERT_TRUE(states.IsDead());
  Input::KeyUp(Key::W);
  scene.Run(3);
  states.ReviveInPlace();
  scene.Run(1);
  EXPECT_FALSE(states.IsDead());
  // He walked off the floor's edge at z = 20, so his last footing was close to it, not at the
  // start at 17.3.
  EXPECT_LT(Distance(motor.Position(), {0, 0, 20}), 0.5f);

  motor.SetPosition({70, 0, 0});  // how deep he may fall onto ground is each mode's matter
  scene.Run(6);
  // The lower slab is centred at -60 and one unit thick, so its top is at -59.5. A fall of that
  // depth ends alive because there is ground below.
  EXPECT_NEAR(motor.Position().y, -59.5f, 0.1f);
  EXPECT_FALSE(states.IsDead());
}

TEST(ModernPlayer, AShieldHoldsOffOnlyTheFirstKindOfDeath) {
  ModernActor actor;
  ShieldComponent& shield = actor.object.With<ShieldComponent>();
  actor.Run(0.2f);
  shield.SetShield(true);
  // The shield stops the first killing tag, while the second kills although the shield was never
  // taken off here.
  actor.Touch(kKillingTags[0]);
  EXPECT_FALSE(actor.states.IsDead());
  actor.Touch(kKillingTags[1]);
  EXPECT_TRUE(actor.states.IsDead());
}

TEST(ModernPlayer, ATrussTouchedWhileDyingIsNotClimbedAfterTheReturn) {
  ModernActor actor;
  actor.Run(0.2f);
  BoxCollider& truss = AddSolid({0, 2, 0.9f}, {1, 4, 1});
  truss.object().SetLayer(kTrussLayer);
  // The hit comes just before the death with no frame between them, so a climb may still be
  // pending when he dies.
  actor.walking.OnWallHitEvent.Raise({truss, -kForward, {0, 1, 0.4f}, false});
  actor.states.Dead();
  actor.Run(2.5f);
  // With the truss gone, climbing after the return could come only from the remembered touch.
  truss.object().Destroy();
  actor.states.RespawnWithoutRevive();
  actor.Frames(3);
  EXPECT_TRUE(actor.Is(actor.walking));
}

// --- Revival ---

TEST(RevivePopup, ItsNumbersLastAsLongAsItsSeconds) {
  // Covers seconds that divide evenly among the numbers, such as 10 by 5, those that leave a
  // remainder, such as 11 by 3, and a single number that takes all the time.
  const struct { int numbers, seconds; } cases[] = {{5, 5}, {5, 10}, {3, 11}, {7, 8}, {1, 4}};
  for (const auto& [numbers, seconds] : cases) {
    const auto steps = Kestrin_RevivePopup::StepSeconds(numbers, seconds);
    EXPECT_NEAR(std::accumulate(steps.begin(), steps.end(), 0.0f), static_cast<float>(seconds), 1e-4f);
    EXPECT_TRUE(std::ranges::is_sorted(steps)) << numbers;  // the last number is the shortest
  }
}

TEST(RevivePopup, EndsInExactlyOneAnswer) {
  TestScene scene;
  WatchedAds& ads = WatchedAds::Offer();
  Ref<Kestrin_RevivePopup> popup;
  {
    const Building building;
    Add<Canvas>("screen", {}, [&popup] { popup = Add<UIController>("popups").AddPopup<Kestrin_RevivePopup>(); });
  }
  scene.Frames();
  int revived = 0, declined = 0;
  const auto open = [&] { popup->ShowWithCallbacks([&revived] { ++revived; }, [&declined] { ++declined; }); };

  open();
  // The countdown runs out between 4.7 and 5.7 seconds after opening, and running out counts as
  // declining.
  scene.Run(4.7f);
  EXPECT_EQ(declined, 0);
  scene.Run(1);
  EXPECT_EQ(declined, 1);
  open();
  // Pressed just before the countdown ends, so a timer left running would decline a second time
  // within the next three seconds.
  scene.Run(4.9f);
  popup->buttonNoThanks->OnClick.Raise();
  scene.Run(3);
  EXPECT_EQ(declined, 2);

  open();
  // An ad that wasn't watched to the end gives no answer at all; the popup must still accept
  // another press.
  ads.watched = false;
  popup->buttonRevive->OnClick.Raise();
  EXPECT_EQ(revived, 0);
  scene.Run(1.5f);
  ads.watched = true;
  popup->buttonRevive->OnClick.Raise();
  // Longer than a full countdown, to show that no refusal follows the revival.
  scene.Run(6);
  EXPECT_EQ(revived, 1);
  EXPECT_EQ(declined, 2);

  GamePrefs::SetRewardButtonOn(false);  // nothing but "No thanks" would be left to press
  open();
  EXPECT_FALSE(popup->isShow);
  // It declines at once without showing, so whoever waits for an answer still gets one.
  EXPECT_EQ(declined, 3);
}

// --- Quests ---

namespace {
const Asset<SO_QuestDatabase> kQuests("yard_quests");
}

TEST(QuestManager, LeadsThroughItsChainAndRemembersThePlace) {
  TestScene scene;
  const auto visit = [&scene] {
    // A new scene stands for a new visit. The old manager goes with the old scene, so the pointer
    // must be fetched again after each call.
    Scene::Replace(std::make_unique<Scene>("game"));
    const Building building;
    Add<Canvas>("screen");
    Add<QuestManager>("quests");
  };
  visit();
  QuestManager* quests = QuestManager::Instance.Get();
  int paid = 0;
  QuestManager::OnRewardGranted().Add([&paid](CurrencyMiniGame currency, int amount) {
    if (currency == CurrencyMiniGame::Main) paid += amount;
  });
  quests->LoadQuestDatabase(FindInScene<Canvas>(), kQuests, Align::Right);
  // Loading the same database twice must not put a second quest item on the screen.
  quests->LoadQuestDatabase(FindInScene<Canvas>(), kQuests, Align::Right);
  EXPECT_EQ(FindAllInScene<QuestItem>(Search::All).size(), 1u);

  const SO_Quest& first = kQuests->quests[0];
  const int reward = first.rewardQuest[0].amountRw;
  ASSERT_EQ(first.questType, QuestType::Checkpoint);
  // Neither another checkpoint than the target nor progress of another type may finish the quest.
  quests->ReportProgress(QuestType::Checkpoint, first.target + 1);
  quests->ReportProgress(QuestType::Win, 1);
  EXPECT_EQ(paid, 0);
  quests->ReportProgress(QuestType::Checkpoint, first.target);
  EXPECT_EQ(paid, reward);
  quests->ReportProgress(QuestType::Checkpoint, first.target);  // the next one isn't there yet
  EXPECT_EQ(paid, reward);

  visit();  // left before that
  quests = QuestManager::Instance.Get();
  quests->LoadQuestDatabase(FindInScene<Canvas>(), kQuests, Align::Right);
  scene.Run(2);
  // Starts at 1 because the first quest was finished before the visit ended, and that must have
  // been saved.
  for (std::size_t i = 1; i < kQuests->quests.size(); ++i) {
    const QuestType type = kQuests->quests[i].questType;
    // One step first, then the largest int: 1 plus that no longer fits into an int, so the sum
    // must be limited. Quests with an amount of 1 skip this step, as it would finish them.
    if (type != QuestType::Checkpoint && kQuests->quests[i].amount > 1) quests->ReportProgress(type, 1);
    quests->ReportProgress(type, std::numeric_limits<int>::max());
    // The next quest appears after a pause, and a report made during it would be lost.
    scene.Run(2);
  }
  // The index ends one past the last quest, which marks the chain as finished.
  EXPECT_EQ(GamePrefs::GetQuestIndex(), static_cast<int>(kQuests->quests.size()));
  scene.Run(1);
  EXPECT_FALSE(FindAllInScene<QuestItem>(Search::All).front()->object().Active());
}

// --- Tutorials ---

namespace {

// Keeps nothing but whether its step is on, so a row of hints shows which steps run.
class Hint : public Component, public TutorialParticipant {
 public:
  bool IsTutorialActive() const override { return active; }
  void BeginTutorial() override { active = true; }
  void EndTutorial() override { active = false; }
  bool active = false;
};

class Guide : public Kestrin_Direction {
 public:
  std::vector<Ref<Transform>> places;
  Ref<Kestrin_TutorialController> steps;
  // Looks the place up by the current step, so places needs an entry for every step that can be
  // shown.
  void ResolveTarget() override { m_target = places[static_cast<std::size_t>(steps->CurrentStep())]; }
};

class Lesson : public Kestrin_TutorialController {
 public:
  int completed = 0;
  // Sets the step without starting it, as if an earlier visit had got that far.
  void Resume(int step) { m_step = step; }
  // A step equal to the number of tutorials means that all are done.
  bool IsTutorialDone() override { return m_step >= static_cast<int>(tutorials.size()); }

 protected:
  void OnTutorialCompleted() override { ++completed; }
};

}  // namespace

TEST(ModernTutorial, ShowsOneStepAtATimeAndWhereToGo) {
  TestScene scene;
  auto& lesson = Add<Lesson>("lesson");
  auto& guide = Add<Guide>("guide");
  guide.line = Add<Line>("line");
  guide.player = Add<Hint>("player", {.at = {1, 0.3f, 2}}).transform();
  guide.steps = lesson;
  std::vector<Ref<Hint>> hints;
  for (int i = 0; i < 5; ++i) {
    hints.emplace_back(Add<Hint>("hint", {.at = {static_cast<float>(i) * 3.7f, 1.1f, 9}}));
    guide.places.emplace_back(hints.back()->transform());
    // One participant per step, in the same order as the places, so that step i lights hint i.
    lesson.tutorials.push_back({{Ref<TutorialParticipant>(*hints.back())}});
  }
  lesson.direction = guide;
  const auto shown = [&hints] {
    std::string steps;
    for (const Ref<Hint>& hint : hints) steps += hint->active ? '1' : '0';
    return steps;
  };

  lesson.InitDirection();
  lesson.Resume(1);
  lesson.StartTutorial();
  EXPECT_EQ(shown(), "01000");
  // Step 1 points at the second hint, at x = 3.7.
  EXPECT_LT(Distance(guide.line->To(), {3.7f, 1.1f, 9}), 1e-4f);
  guide.player->SetPosition({-4, 5, 0});  // the near end stays on the ground
  scene.Frames();
  // The line takes x and z from the player but keeps its own height, 0.4, although he is now at 5.
  EXPECT_LT(Distance(guide.line->From(), {-4, 0.4f, 0}), 1e-4f);
  // Goes from 1 to 4 at once: the step left is ended and the ones between are never shown.
  lesson.AdvanceToStep(4);
  EXPECT_EQ(shown(), "00001");
  // A jump may go back as well, here from 4 to 2.
  lesson.JumpToStep(2);
  EXPECT_EQ(shown(), "00100");
  // There are five steps, 0 to 4, so 5 ends the tutorial.
  lesson.AdvanceToStep(5);
  EXPECT_EQ(shown(), "00000");
  lesson.NextStep();  // it has ended already
  lesson.AdvanceToStep(7);
  lesson.JumpToStep(5);
  // Even a jump to a valid step must not start an ended tutorial again or complete it twice.
  lesson.JumpToStep(1);
  EXPECT_EQ(shown(), "00000");
  EXPECT_EQ(lesson.completed, 1);
  EXPECT_FALSE(guide.line->object().Active());
}

namespace {

class Counts : public Kestrin_TutorialController {
 protected:
  // Reading and writing must use the same entry, or a later visit wouldn't find its place.
  int StoredProgress() const override { return GamePrefs::GetDigTutorialProgress(); }
  void StoreProgress(int progress) const override { GamePrefs::SetDigTutorialProgress(progress); }
};

}  // namespace

TEST(ModernTutorial, CountsAndGoesOnWhereThePlayerLeftOff) {
  TestScene scene;
  Ref<Text> text;
  // The text belongs to the screen, so it outlives each lesson that is destroyed below.
  Add<Canvas>("screen", {}, [&] { text = Add<Text>({}); });
  const auto visit = [&text]() -> Kestrin_TutorialController& {
    auto& lesson = Add<Counts>("lesson");
    // In a line, {0} is the progress so far and {1} the amount needed. The first line has no
    // amount, and one report finishes it.
    lesson.m_lines = {{"Jump!"}, {"Apples: {0} of {1}", 5}, {"Pears: {0} of {1}", 3}};
    lesson.m_tutorText = text;
    lesson.InitDirection();
    lesson.StartTutorial();
    return lesson;
  };
  auto& first = visit();
  EXPECT_EQ(text->GetText(), "Jump!");
  first.AddProgress(1);
  first.AddProgress(1);  // once more, before the next one is there
  scene.Run(0.4f);
  EXPECT_EQ(first.CurrentStep(), 0) << "he sees what he has done";
  scene.Run(0.3f);
  // The next line comes between 0.4 and 0.7 seconds after the last one is done. The report made in
  // that pause isn't carried over, so the apples start at 0.
  EXPECT_EQ(text->GetText(), "Apples: 0 of 5");
  first.AddProgress(2);
  EXPECT_EQ(text->GetText(), "Apples: 2 of 5");
  first.object().Destroy();
  scene.Frames();

  auto& second = visit();
  // The new lesson continues both the step and its count.
  EXPECT_EQ(text->GetText(), "Apples: 2 of 5");
  // Added to the 2 already there this would overflow an int, so the count has to stop at 5.
  second.AddProgress(std::numeric_limits<int>::max());
  EXPECT_EQ(text->GetText(), "Apples: 5 of 5");
  second.object().Destroy();  // left within the pause
  scene.Frames();

  auto& third = visit();
  // The finished step was saved before the pause ended, so this visit goes on to the pears.
  scene.Run(0.7f);
  EXPECT_EQ(text->GetText(), "Pears: 0 of 3");
  third.AddProgress(3);
  scene.Run(0.7f);
  EXPECT_FALSE(third.Runs());
  third.object().Destroy();
  // Once every line is done, a new lesson doesn't start at all.
  EXPECT_FALSE(visit().Runs());
}

// --- What is near ---

namespace {

class Machine : public Kestrin_BaseInteract, public Kestrin_Interactable {
 public:
  // Returns what the registry last reported, so a test reads from it whether enter or exit was
  // called.
  bool IsInRange() const override { return near; }
  float GetInteractDistance() const override { return 3.5f; }
  Vec3 GetPosition() const override { return Position(); }
  void OnEnterRange() override { near = true; }
  void OnExitRange() override { near = false; }
  bool near = false;
  int used = 0;

 protected:
  void OnInteract() override { ++used; }
};

}  // namespace

TEST(InteractRegistries, OneCountsHeightsTheOtherDoesnt) {
  TestScene scene;
  // The player is 3.5 away along the ground but 10 up, about 10.6 in a straight line. Without
  // heights he is just within the range of 3.5, and with them far outside.
  auto& player = Add<Hint>("player", {.at = {0, 10, 3.5f}});
  auto& flat = Add<Machine>("machine");
  auto& round = Add<Machine>("button");
  Kestrin_InteractRegistry::Register(flat);
  InteractProximityRegistry::Register(round);
  Kestrin_InteractRegistry::StartTracking(player.transform());
  InteractProximityRegistry::StartTracking(player.transform());
  scene.Frames(6);
  EXPECT_TRUE(flat.near);
  EXPECT_FALSE(round.near);
  // On the ground, one tenth beyond the range.
  player.transform().SetPosition({0, 0, 3.6f});
  scene.Frames(6);
  EXPECT_FALSE(flat.near);
  player.transform().SetPosition({0, 0, 3.4f});
  scene.Frames(6);
  EXPECT_TRUE(round.near);

  flat.Interact();
  // A machine that can't be used must refuse both the interaction and the highlight, so the
  // counter stays at 1.
  flat.canInteract = false;
  flat.Interact();
  flat.Highlight();
  EXPECT_EQ(flat.used, 1);
  EXPECT_FALSE(flat.Highlighted());
}

// --- Codes ---

TEST(CalculatorPopup, OpensForTheRightCodeOnly) {
  TestScene scene;
  Ref<CalculatorPopup> popup;
  {
    const Building building;
    Add<Canvas>("screen", {}, [&popup] { popup = Add<UIController>("popups").AddPopup<CalculatorPopup>(); });
  }
  scene.Frames();
  // The lock lives inside a component so that its owner can be passed to the popup and destroyed
  // with the data.
  struct Door : Component {
    CalculatorData lock{.m_targetValue = "4071"}, tooLong{.m_targetValue = "123456"};
  };
  auto& gate = Add<Door>("door");
  CalculatorData& door = gate.lock;
  int opened = 0, wrong = 0;
  door.m_onCorrect.Add([&opened] { ++opened; });
  door.m_onWrong.Add([&wrong] { ++wrong; });
  const auto type = [&](std::string_view code) {
    // The buttons are indexed by digit, so the character '7' presses m_numbers[7].
    for (const char key : code) popup->m_numbers[static_cast<std::size_t>(key - '0')]->OnClick.Raise();
    popup->m_confirm->OnClick.Raise();
    popup->m_confirm->OnClick.Raise();  // shows one answer all the same
    // Outlasts the time for which the answer is shown, so the next code starts on a cleared popup.
    scene.Run(1.6f);
  };

  popup->ShowData(door, gate);
  // A code that is too short counts as wrong, just as one with a wrong digit does.
  type("407");
  type("4072");
  EXPECT_EQ(wrong, 2);
  EXPECT_TRUE(popup->isShow);
  type("40719");  // keys beyond the code do nothing
  EXPECT_EQ(opened, 1);
  EXPECT_FALSE(popup->isShow);

  popup->ShowData(door, gate);  // the same door again
  EXPECT_TRUE(popup->isShow);
  popup->m_numbers[4]->OnClick.Raise();
  popup->m_confirm->OnClick.Raise();
  popup->Hide();  // before the answer
  // The answer was still pending when the popup was hidden, so it must be dropped: wrong stays at
  // 2.
  scene.Run(2);
  EXPECT_EQ(wrong, 2);

  {
    auto& fallen = Add<Door>("another door");
    popup->ShowData(fallen.lock, fallen);
    popup->m_numbers[4]->OnClick.Raise();
    popup->m_confirm->OnClick.Raise();
    // The owner dies with an answer pending. The keys pressed next come before the popup has had a
    // frame to notice, so they must not touch the lock's data.
    fallen.object().Destroy();
    for (const auto& key : {popup->m_numbers[0], popup->m_confirm}) key->OnClick.Raise();
    scene.Frames(2);
    EXPECT_FALSE(popup->isShow);
    popup->m_numbers[0]->OnClick.Raise();
    scene.Run(2);
  }

  popup->ShowData(door, gate);
  // Without a player in the scene the popup stays open; his death is what closes it below.
  scene.Run(1);
  EXPECT_TRUE(popup->isShow);
  auto& life = Add<ProximityAnchor>("player").With<KillableFlag>();
  life.IsDead = true;
  scene.Frames(2);
  EXPECT_FALSE(popup->isShow) << "it isn't open wherever he comes back";

  // A code of six digits is refused: one error is logged and the popup stays closed.
  scene.ExpectErrors(1);
  popup->ShowData(gate.tooLong, gate);
  EXPECT_FALSE(popup->isShow);
}

// --- Beside every screen ---

TEST(GameMenuButtons, DoWhatTheirModeSays) {
  struct Menu : GameMenuButtons {
    int bag = 0;
    void OnInventoryClicked() override { ++bag; }
  };
  struct Board : General_LeaderBoard {
    double shown = 0;
    void SetPlayerValue(double score) override { shown = score; }
  };
  TestScene scene;
  Menu* menu = nullptr;
  Board* board = nullptr;
  {
    const Building building;
    Add<Canvas>("screen", {}, [&] {
      menu = &Add<Menu>("menu");
      // With the rebirth button left empty, Init must cope with a menu that has fewer buttons.
      menu->inventoryButton = Add<ButtonEffectLogic>("bag", {});  // and no button for a rebirth
      board = &Add<Board>("board");
      for (int row = 0; row < 3; ++row) board->txtName.emplace_back(Add<Text>("name", {}));
    });
  }
  menu->Init();
  menu->inventoryButton->OnClick.Raise();
  EXPECT_EQ(menu->bag, 1);
  GamePrefs::SetPlayerName("Wim");
  board->SetPlayerEntry(12.5);
  // The player's own entry goes into the last of the three rows.
  EXPECT_EQ(board->txtName[2]->GetText(), "Wim");
  EXPECT_EQ(board->shown, 12.5);
  ShieldComponent::isShield = true;
  menu->object().Destroy();
  scene.Frames();
  // The flag is static and would outlive the scene, so destroying the menu has to clear it.
  EXPECT_FALSE(ShieldComponent::isShield);
}

// --- The race beside the screen ---

TEST(ProgressBar, ShowsWhereEveryoneIsOnTheWay) {
  TestScene scene;
  Ref<Kestrin_ProgressBar> bar;
  Ref<Kestrin_ManagerRefs> map;
  Ref<CharacterMotor> player;
  {
    const Building building;
    map = Add<Kestrin_ManagerRefs>("map");
    // The x positions become places on the bar: 32.5 of a race of 100 on a bar 400 high gives 130,
    // and 128 gives 512.
    for (const float x : {32.5f, 128.0f}) map->ais.emplace_back(Add<Kestrin_BotAIBase>("bot", {.at = {x, 0, 0}}));
    player = Add<CharacterMotor>("player", {.at = {7.5f, 0, 0}});
    Add<Canvas>("screen", {}, [&] {
      const auto face = [](const char* name) {
        return Ref(Add<Image>(name, {.size = Vec2(40)}, [] { Add<Image>("Face", {.size = Vec2(30)}); }));
      };
      auto& area = Add<Rect>("Bar", {.size = {20, 400}});
      const Inside inside(area);
      auto& icons = area.With<RaceIconBar>();
      icons.m_iconParent = area;
      icons.m_playerIcon = face("Player");
      {
        // The rival's icon is kept as a template, and one copy is made for each bot, hence two
        // icons later.
        const AsTemplate kept;
        icons.m_iconTemplate = face("Rival");
      }
      bar = area.With<Kestrin_ProgressBar>();
    });
    bar->mapController = map;
    // Start and end are the same point, so the length has to come from raceLength.
    bar->mapStart = bar->mapEnd = map->transform();
    bar->axis = Kestrin_Axis::X;
    bar->raceLength = 100;
  }
  scene.Frames(2);
  const auto& icons = bar->Get<RaceIconBar>();
  ASSERT_EQ(icons.m_icons.size(), 2u);
  EXPECT_NEAR(Rect::Of(*icons.m_icons[0]).AnchoredY(), 130, 0.1f);
  EXPECT_NEAR(Rect::Of(*icons.m_icons[1]).AnchoredY(), 512, 0.1f);  // past the end
  // 7.5 of 100 is 30 of 400.
  EXPECT_NEAR(Rect::Of(*icons.m_playerIcon).AnchoredY(), 30, 0.1f);

  map->ais[0]->object().Destroy();
  player->object().Destroy();
  scene.Frames(2);
  // A runner who is gone has his icon hidden, not removed, so the other icons keep their index.
  EXPECT_FALSE(icons.m_icons[0]->object().Active());
  EXPECT_TRUE(icons.m_icons[1]->object().Active());
  EXPECT_FALSE(icons.m_playerIcon->object().Active());
}

TEST(ProgressBar, OfAClimbAndOfTrainingStandBesideTheScreen) {
  TestScene scene;
  Ref<HeightProgressBar> height;
  Ref<TrainerProgressBar> training;
  Ref<CharacterMotor> player;
  Ref<Object> bot;
  {
    const Building building;
    // One position serves both bars: the climb reads y and the training reads x.
    player = Add<CharacterMotor>("player", {.at = {-52, 541, 0}});
    bot = AddObject("bot", {.at = {-12, -6, 0}});
    Add<Canvas>("screen", {}, [&] {
      height = Add<HeightProgressBar>("Height");
      training = Add<TrainerProgressBar>("Training");
    });
    height->m_trussHeight = 2164;
    // The gates run towards negative x and are 128 apart. The player at -52 is 32 past the first
    // one, a quarter of the way.
    training->m_firstGate = AddObject("first", {.at = {-20, 0, 0}}).transform();
    training->m_lastGate = AddObject("last", {.at = {-148, 0, 0}}).transform();
    height->m_bots = training->m_bots = {bot->With<BasicClimberAI>()};
  }
  scene.Frames(2);
  const auto place = [](const RaceBar& bar, const Image& icon) {
    // A share of the bar's height, so the checks don't depend on how large the bar is.
    return Rect::Of(icon).AnchoredY() / Rect::Of(bar).Height();
  };
  const auto& climbs = height->Get<RaceIconBar>();
  const auto& trains = training->Get<RaceIconBar>();
  EXPECT_NEAR(place(*height, *climbs.m_playerIcon), 0.25f, 0.001f);
  // 541 of 2164 is a quarter of the climb and reads as 3000 m, so the text uses a scale of its
  // own.
  EXPECT_EQ(height->m_playerHeight->GetText(), "3000 m");
  // The bot is at y = -6, and on this bar its icon may go below the lower end.
  EXPECT_LT(place(*height, *climbs.m_icons[0]), 0);
  EXPECT_NEAR(place(*training, *trains.m_playerIcon), 0.25f, 0.001f);
  // At x = -12 he is 8 short of the gate at -20, and this bar holds him at 0 instead of going
  // below it.
  EXPECT_EQ(place(*training, *trains.m_icons[0]), 0) << "he hasn't passed the first gate";
  player->SetPosition({0, -3, 0});
  scene.Frames(2);
  // Below the start the text stops at zero and shows no negative height.
  EXPECT_EQ(height->m_playerHeight->GetText(), "0 m");
}
