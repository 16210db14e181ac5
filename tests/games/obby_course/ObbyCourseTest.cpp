/*
 * Checks the rules of the real course one at a time, by putting the player right where each of
 * them matters. The fixture loads the scene and keeps the player's motor; Put() places him and
 * turns the view, while Hold() and Tap() work the keys and the buttons and let time pass. The
 * tests then look at the course manager, the wallet, the popups and the view. They pick islands by
 * their place in the list of checkpoints, where 0 is the one at the start, so they depend on that
 * order.
 */
#include "Pilot.h"
#include "characters/Character.h"
#include "characters/ShowsTheWay.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/gear/ActionGear.h"
#include "characters/gear/CarpetGear.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "collections/album/BrainrotListPopup.h"
#include "core/AppTest.h"
#include "core/lessons/TutorialProgress.h"
#include "core/lessons/TutorialRunner.h"
#include "engine/cameras/OrbitRig.h"
#include "engine/graphics/Screen.h"
#include "engine/maths/Random.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/machines/ClosingWalls.h"
#include "gameplay/screen/WinPopup.h"
#include "games/obby_course/Checkpoint.h"
#include "games/obby_course/CourseRun.h"
#include "games/obby_course/Obby_CalculatorDoor.h"
#include "games/obby_course/Obby_RespawnCountdown.h"
#include "games/obby_course/Obby_RoomToggle.h"
#include "games/obby_course/Obby_TutorialSteps.h"
#include "props/course/SpringPad.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

namespace {

// The player anywhere on the course, with keys.
class ObbyCourseRules : public AppTest {
 protected:
  ObbyCourseRules() {
    Random::Seed(1);
    const auto load = Scenes::Load("obby_course");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
    player = FindTagged(kPlayerTag)->Get<CharacterMotor>();
  }
  // The position is in the space of the given place, and the yaw, in degrees, is added to its
  // heading: with 0 he looks the way the place does. The view is turned along with him, so that W
  // afterwards leads where he faces. The short run at the end gives whatever he stands in time to
  // notice him.
  void Put(const Transform& place, Vec3 at, float yaw = 0) {
    player->Place(place.ToWorld(at), place.Rotation() * Yaw(yaw));
    FindInScene<OrbitRig>()->Recenter();
    scene.Run(0.2f);
  }
  void Hold(Key key, float seconds) {
    Input::KeyDown(key);
    scene.Run(seconds);
    // No frame runs after this, so the game sees the key go up only once the test goes on.
    Input::KeyUp(key);
  }

  void Tap(const Transform& button) {
    const Vec2 at(button.object().rect()->Middle());
    Input::PointerDown(7, at);
    // Some frames have to pass between down and up, or the game would never see the button
    // pressed.
    scene.Frames(2);
    Input::PointerUp(7, at);
    scene.Run(0.5f);
  }

  Ref<CharacterMotor> player;
};

TEST_F(ObbyCourseRules, TheWinnerStaysAtTheTrophyUntilTheNextRun) {
  const auto nodes = FindAllInScene<WaypointNode>();
  // The way ends at the node that leads to no other; the trophy is there.
  const auto last = std::ranges::find_if(nodes, [](const WaypointNode* node) { return node->m_nextWaypoints.empty(); });
  Put((*last)->transform(), {0, 0.1f, -4});
  Hold(Key::W, 4);
  const auto* popup = FindInScene<WinPopup>();
  ASSERT_TRUE(popup && popup->isShow);
  // He is still up at the trophy after winning. Only the button takes him back to the start, which
  // lies at the world's origin.
  EXPECT_GT(player->Position().y, 11);
  popup->m_againButton->OnClick.Raise();
  scene.Run(1);
  EXPECT_FALSE(popup->isShow);
  EXPECT_LT(Length(player->Position()), 1);
  // He must be able to walk again too, and not just stand in the right place.
  Hold(Key::W, 0.4f);
  EXPECT_GT(player->Position().z, 1);
}

TEST_F(ObbyCourseRules, WhoFliesTooFarComesBackOnFoot) {
  FindInScene<PlinthToolBar>()->UnlockEntryGear(4);
  auto& gears = *player->object().FindBelow<GearController>();
  auto& carpet = *gears.object().FindBelow<CarpetGear>();
  Put(player->transform(), kUp * 3.0f, 200);  // over the open sea
  gears.Equip(carpet);
  Hold(Key::W, 5);
  // More than 140 m in 5 s is at least 28 m/s, and he hasn't been fetched back yet. The next 2.5 s
  // take him beyond the limit, and then he stands at the start with the carpet put away.
  EXPECT_GT(Length(player->Position()), 140);
  EXPECT_NEAR(player->Position().y, 3, 1) << "it flies level until the view is turned up or down";
  Hold(Key::W, 2.5f);
  scene.Run(4);
  EXPECT_LT(Length(player->Position()), 4);
  EXPECT_FALSE(carpet.IsEquipped());
}

TEST_F(ObbyCourseRules, EachRunPaysForItsFlagsAndForTheTrophy) {
  const auto* money = FindInScene<Wallet>()->coins.Get();
  const auto checkpoints = FindAllInScene<Checkpoint>();
  const auto nodes = FindAllInScene<WaypointNode>();
  const auto last = std::ranges::find_if(nodes, [](const WaypointNode* node) { return node->m_nextWaypoints.empty(); });
  const auto visit = [&](const Transform& place, Vec3 at = kUp * 0.1f) { Put(place, at); };
  EXPECT_EQ(money->m_totalMoney, 0) << "the first flag stands at the start";
  // Flag 2 is visited twice and pays once, and taking it before flag 1 makes no difference: 2 x 25
  // = 50.
  for (const int next : {2, 1, 2}) visit(checkpoints[static_cast<std::size_t>(next)]->transform());
  EXPECT_EQ(money->m_totalMoney, 50);
  // Going back to the start doesn't begin a new run as long as the trophy hasn't been reached.
  FindInScene<Obby_CourseManager>()->TeleportToSpawn();
  visit(checkpoints[2]->transform());
  EXPECT_EQ(money->m_totalMoney, 50) << "still the same run";
  // The trophy pays by the share of flags reached: 2 of 10 give 50 of its 250. The second round
  // pays nothing more. In between he is put 4 m before it, so that he really arrives again.
  for (int i = 0; i < 2; ++i) {
    visit((*last)->transform(), {0, 0.1f, 0.5f});
    EXPECT_EQ(money->m_totalMoney, 100) << "two of ten flags";
    visit((*last)->transform(), {0, 0.1f, -4});
  }
  FindInScene<Obby_CourseManager>()->TeleportToSpawn();
  visit(checkpoints[2]->transform());
  // After the trophy the way back does begin a new run, and the same flag pays again: 100 + 25.
  EXPECT_EQ(money->m_totalMoney, 125);
}

// Who is too slow in the countdown room is back at the start. What comes next for him is the first flag again, not one
// that he sees over the sea.
TEST_F(ObbyCourseRules, ThePinLeadsAlongTheWayAlsoForWhoBeginsAnew) {
  const auto checkpoints = FindAllInScene<Checkpoint>();
  const Transform& pin = *FindInScene<CourseRun>()->m_next;
  const auto leadsTo = [&](std::size_t island) {
    // The pin counts as leading to an island if it is within half an island's size of its middle,
    // heights aside.
    return FlatDistance(pin.Position(), checkpoints[island]->Position()) < Checkpoint::kSize / 2;
  };
  EXPECT_TRUE(leadsTo(1));
  // Islands 3 to 6 are left out on purpose: the pin goes by the furthest flag reached, not by the
  // first one missed.
  for (const std::size_t island : {1, 2, 7}) Put(checkpoints[island]->transform(), kUp * 0.1f);
  EXPECT_TRUE(leadsTo(8));
  Hold(Key::W, 1);  // onto the plate
  scene.Run(13);
  player->Get<Parkour_DeathEvent>().Kill();
  scene.Run(2.5f);
  ASSERT_LT(Length(player->Position()), 2);
  EXPECT_TRUE(leadsTo(1));
  Put(checkpoints[1]->transform(), kUp * 0.1f);
  // Flag 2 and flag 7 were reached before he died, yet the pin leads to 2 and not to 8: what he
  // reached earlier no longer counts.
  EXPECT_TRUE(leadsTo(2));
}

TEST_F(ObbyCourseRules, LessonsRestDuringTheRunAndGoOnAtTheStart) {
  const auto hand = [] {
    const auto& pointer = TutorialHandPointer::Instance;
    return pointer && pointer->m_pointGesture->Shows();
  };
  EXPECT_TRUE(hand());
  for (int visit = 0; visit < 2; ++visit) {  // the second time he has reached that flag before
    Put(FindAllInScene<Checkpoint>()[1]->transform(), kUp * 0.1f);
    scene.Run(2);
    EXPECT_FALSE(hand());
    // This search passes over what is switched off, which is why others here ask for Search::All.
    // Finding nothing means that the lessons rest.
    EXPECT_FALSE(FindInScene<TutorialRunner>());
    FindInScene<Obby_CourseManager>()->TeleportToSpawn();
    scene.Frames(2);
    EXPECT_TRUE(hand());
    // Resting and going on must not move the lessons forward.
    EXPECT_EQ(TutorialProgress::Checkpoint(), 0);
  }
}

// He may stand at the album already when its lesson begins.
TEST_F(ObbyCourseRules, TheHandTapsForWhoIsThereAlready) {
  // Fetched before it rests, since a resting runner isn't found this way.
  auto& lessons = *FindInScene<TutorialRunner>();
  const auto& last = *FindInScene<Obby_InteractTutorialStep>(Search::All);
  lessons.Rest();
  player->SetPosition(Flat(last.m_interactable->Position()) + Vec3(0.8f, 0.1f, -0.8f));
  scene.Run(0.5f);
  // Set while the lessons rest and he is already standing there. Resume() then begins the last
  // lesson with him in reach, which is the case to be tested.
  TutorialProgress::SetCheckpoint(last.m_tutorialId);
  lessons.Resume();
  scene.Frames(3);
  const HandGesture& hand = *TutorialHandPointer::Instance->m_pointGesture;
  ASSERT_TRUE(hand.Shows());
  Tap(IndicatorController::Instance->GetIndicatorTransform());
  EXPECT_TRUE(TutorialProgress::IsFinished());
  EXPECT_FALSE(hand.Shows());
  EXPECT_TRUE(UIController::GetElement<BrainrotListPopup>()->isShow);
}

// Whoever misses a step or is too slow stands before the plate again, and sees it.
TEST_F(ObbyCourseRules, WhoFallsInTheCountdownRoomTriesAgain) {
  // The clock is switched off until he steps on the plate, so a plain search would miss it.
  const auto* clock = FindInScene<Obby_RespawnCountdown>(Search::All);
  const auto* course = FindInScene<Obby_CourseManager>();
  const Transform& room = clock->object().Parent()->transform();
  // A miss comes again after the slow try, to show that the room is ready once more when the time
  // has run out.
  for (const bool isTooSlow : {false, true, false}) {
    Put(room, kZero);
    Hold(Key::W, 0.9f);  // onto the plate
    scene.Run(0.1f);     // he steers anew: whoever holds on is stopped at the edge
    ASSERT_TRUE(clock->object().Active());
    if (isTooSlow) {
      Put(room, {1, 0.1f, 9.2f});
      // After 11 s the step still carries him, and 2 s later he is back before the plate, so the
      // time runs out in between.
      scene.Run(11);
      EXPECT_NEAR(player->Position().y, 0, 0.1f) << "the step is still there";
      scene.Run(2);
    } else {
      // Short steps, at most 40 of 0.05 s, that end as soon as he falls. With W held on he would
      // walk away from the place where he comes back.
      for (int i = 0; i < 40 && player->Position().y > -0.5f; ++i) Hold(Key::W, 0.05f);
      scene.Run(1);
    }
    EXPECT_LT(Distance(player->Position(), room.Position()), 1) << isTooSlow;
    EXPECT_LT(std::abs(DeltaAngle(PlayerView::Instance->m_yaw, room.EulerAngles().y)), 5);
    EXPECT_FALSE(clock->object().Active());
    // He comes back in this room, so the place to return to must not have become the start.
    EXPECT_NE(course->RespawnPoint().transform, course->m_spawnPos);
  }
}

TEST_F(ObbyCourseRules, WhoTurnsBackFromTheCountdownKeepsHisPlace) {
  const Transform& room = FindInScene<Obby_RespawnCountdown>(Search::All)->object().Parent()->transform();
  Put(room, {0, 0, 2});
  Hold(Key::W, 0.6f);  // onto the plate
  const auto* clock = FindInScene<Obby_RespawnCountdown>(Search::All);
  ASSERT_TRUE(clock->object().Active());
  Hold(Key::S, 0.8f);
  EXPECT_FALSE(clock->object().Active());
  // Longer than the countdown lasts. If it still ran unseen, it would end within this time and
  // could cost him his place.
  scene.Run(13);
  const auto* course = FindInScene<Obby_CourseManager>();
  EXPECT_NE(course->RespawnPoint().transform, course->m_spawnPos);
}

// It is there for who pulls the lever, and gone when he is back at the start.
TEST_F(ObbyCourseRules, TheHiddenRoomLeadsOnOncePulled) {
  const auto* toggle = FindInScene<Obby_RoomToggle>();
  const Transform& leg = toggle->object().Parent()->transform();
  const auto isOpen = [&toggle] { return toggle->m_room->Active(); };
  // Measured before he goes near the wall, as the distance that the view must keep behind it.
  const float usual = PlayerView::Instance->ShownDistance();
  // The second run shows that going back to the start has hidden the room again.
  for (int run = 0; run < 2; ++run) {
    EXPECT_FALSE(isOpen());
    Put(leg, {3, 0.1f, 17.2f});
    scene.Run(0.5f);
    Tap(IndicatorController::Instance->GetIndicatorTransform());
    ASSERT_TRUE(isOpen());
    Hold(Key::W, 1.2f);
    scene.Run(0.5f);
    // He was put at 17.2, so he has come more than 9 m along the leg, through where the wall
    // closes it off.
    EXPECT_GT(leg.ToLocal(player->Position()).z, 26.5f) << "past the wall";
    EXPECT_GT(player->Position().y, -0.1f);
    EXPECT_NEAR(PlayerView::Instance->ShownDistance(), usual, 0.3f) << "the wall behind him isn't in the way";
    FindInScene<Obby_CourseManager>()->TeleportToSpawn();
    scene.Run(0.2f);
  }
}

// Who has closed the keypad, to read the signs behind him, opens it again.
TEST_F(ObbyCourseRules, TheKeypadCanBeAskedAgain) {
  const auto* door = FindInScene<Obby_CalculatorDoor>();
  Put(door->object().Parent()->transform(), {0, 0.1f, 18});
  Hold(Key::W, 0.7f);
  auto* keypad = UIController::GetElement<CalculatorPopup>();
  for (int i = 0; i < 3; ++i) {
    // Also checks the tap at the end of the round before, so three rounds show that it opens again
    // twice.
    ASSERT_TRUE(keypad->isShow) << i;
    keypad->btnClose->OnClick.Raise();
    scene.Run(0.7f);
    ASSERT_FALSE(keypad->isShow);
    Tap(IndicatorController::Instance->GetIndicatorTransform());
  }
}

// Nobody can jump from one leg to another but the next.
TEST_F(ObbyCourseRules, NoLegCanBeSkipped) {
  std::vector<Object*> legs;
  for (const Checkpoint* island : FindAllInScene<Checkpoint>()) legs.push_back(island->object().Parent());
  // The island at the start and ten with flags that pay.
  ASSERT_EQ(legs.size(), 11u);
  // Twenty looks, 0.45 s apart, cover 9 s, so that moving parts are seen in many positions and not
  // just in one.
  for (int look = 0; look < 20; ++look) {
    scene.Run(0.45f);
    std::vector<std::vector<Bounds>> grounds;
    for (const Object* leg : legs) {
      auto& of = grounds.emplace_back();
      // Hidden boxes count too, as they may appear later. Triggers don't, since nobody can stand
      // on them.
      for (const BoxCollider* box : leg->FindAllBelow<BoxCollider>(Search::All))
        if (!box->IsTrigger()) of.push_back(box->WorldBounds());
    }
    for (std::size_t from = 0; from < legs.size(); ++from)
      for (std::size_t to = from + 2; to < legs.size(); ++to)
        for (const Bounds& a : grounds[from])
          for (const Bounds& b : grounds[to]) {
            if (b.max.y > a.max.y + 2) continue;  // a jump is 1.6 m high
            // Along each axis this is the room between the two boxes, or 0 where they overlap. If
            // a ends at x = 2 and b begins at x = 10, with the same z, the gap is 8 m and passes.
            // Height is left out here, as the line above deals with it.
            const Vec3 gap = max(max(b.min - a.max, a.min - b.max), kZero);
            ASSERT_GE(Length(Flat(gap)), 7) << legs[from]->Name() << " to " << legs[to]->Name();
          }
  }
}

// With a boost or without, in the middle or not, and also if he jumps before them, and over them: onto the big one, and
// to the truss.
TEST_F(ObbyCourseRules, WhoHurriesOverTheSpringsGetsUpAllTheSame) {
  const Transform& tower = FindInScene<Obby_CourseManager>()->m_visitWaypoints[10]->object().Parent()->transform();
  const auto springs = FindAllInScene<SpringPad>();
  for (const float boost : {0.0f, 3.0f}) {
    // This adds to what he has, so the first round runs at the usual speed and the second 3 m/s
    // faster.
    player->Get<PlinthNormalMovementState>().AddMoveSpeed(boost);
    for (const float jumpsBefore : {-1.0f, 1.5f, 2.5f, 3.5f}) {
      // The same number also sets him off the middle, by a quarter of it: from 0.25 m on one side
      // to 0.875 m on the other.
      Put(tower, {jumpsBefore / 4, 0, 5.5f});
      Input::KeyDown(Key::W);
      bool isUp = false;
      for (int i = 0; i < 60 * 6 && !isUp; ++i) {
        const bool jumps = std::ranges::any_of(springs, [&](const SpringPad* spring) {
          // Holds within 0.2 m of the chosen distance before a spring; -1 means 1 m past it. It is
          // measured along the world's z, so it needs a tower that runs that way.
          return std::abs(spring->Position().z - player->Position().z - jumpsBefore) < 0.2f;
        });
        jumps ? Input::KeyDown(Key::Space) : Input::KeyUp(Key::Space);
        scene.Frames();
        // Being high enough isn't enough, as a spring may throw him up there and he falls again.
        // He has to stand.
        isUp = player->StableOnGround() && player->Position().y > 4.9f;
      }
      EXPECT_TRUE(isUp) << "jumps " << jumpsBefore << " m before them, " << boost << " m/s faster";
      Input::KeyUp(Key::W);
      Input::KeyUp(Key::Space);
    }
  }
}

// The buttons that are always there, and the one over the stand of tools.
TEST_F(ObbyCourseRules, NoButtonHidesAnother) {
  auto& toolbar = *FindInScene<PlinthToolBar>();
  toolbar.UnlockEntryGear(1);
  // With a tool in his hand, so that its button is among those compared.
  toolbar.m_gearController->Equip(*toolbar.m_gearController->object().FindBelow<ActionGear>());
  int seen = 0;
  for (float x = -2; x < 2.5f; x += 0.9f)
    for (float z = -3; z < 4; z += 0.9f) {
      Put(*FindInScene<Obby_CourseManager>()->m_spawnPos, {x, 0, z});
      scene.Run(0.3f);
      const auto& marker = *IndicatorController::Instance;
      // From here no marker is shown, so there is nothing to compare. The count makes sure that
      // enough places did show one.
      if (!marker.clickButtonIndicator->Followed()) continue;
      ++seen;
      const Rect& shown = *marker.GetIndicatorTransform().object().rect();
      // Widths count in units of a screen 720 wide, and middles in pixels. A button of 100 units
      // on a screen 1440 wide reaches 100 pixels from its middle.
      const float reach = 0.5f * shown.Width() * static_cast<float>(Screen::Width()) / 720;
      for (const Button* button : FindAllInScene<Button>()) {
        const std::string& name = button->object().Name();
        if (name != "Use tool" && name != "Jump" && name != "Boost" && name != "Shield") continue;
        const Vec2 gap = abs(Vec2(button->rect().Middle()) - Vec2(shown.Middle()));
        const float other = 0.5f * button->rect().Width() * static_cast<float>(Screen::Width()) / 720;
        // Both are taken as circles: they stay apart if their middles are further from each other
        // than both radii together.
        EXPECT_GT(glm::length(gap), reach + other) << name << " from " << x << " " << z;
      }
    }
  EXPECT_GT(seen, 5);
}

// Where the way turns, he comes from the side, and keeps the keys held that he came with.
TEST_F(ObbyCourseRules, TheViewShowsTheWayAndCarriesNobodyOff) {
  const std::vector<Key> ways[] = {{Key::W}, {Key::W, Key::D}, {Key::W, Key::A}};
  auto* course = FindInScene<Obby_CourseManager>();
  int turns = 0;
  for (const ShowsTheWay* flag : FindAllInScene<ShowsTheWay>()) {
    ++turns;
    const Transform& island = flag->object().Parent()->transform();
    for (const std::vector<Key>& keys : ways) {
      course->Respawn(*course->m_player);  // the last try may have ended on the road, in red
      scene.Frames(2);
      while (UIElement* offer = BasePopup::FindOpen()) offer->Hide();
      // He stands at the side of the island, turned 90 degrees away from where the way goes on.
      Put(island, {3.45f, 0, -1.4f}, -90);
      for (const Key key : keys) Input::KeyDown(key);
      scene.Run(0.8f);
      // The view must have come round to the island's heading while the keys are still down.
      EXPECT_LT(std::abs(DeltaAngle(PlayerView::Instance->m_yaw, island.EulerAngles().y)), 3)
          << island.object().Parent()->Name() << ", way " << &keys - ways;
      // With the view turned, the same keys lead another way. He holds them on for this long and
      // must still have ground under him.
      scene.Run(1.5f);
      EXPECT_GT(player->Position().y, -0.1f) << island.object().Parent()->Name() << ", way " << &keys - ways;
      for (const Key key : keys) Input::KeyUp(key);
      scene.Run(0.1f);
    }
  }
  // Without this the test would also pass if no island turned the view at all.
  EXPECT_EQ(turns, 4);
}

TEST_F(ObbyCourseRules, WhoNeverTurnsTheViewFindsTheThirdFlag) {
  Pilot pilot(0, Pilot::Eyes::Only);
  const auto& flags = FindInScene<CourseRun>()->m_flags;
  // At most 9000 frames, which is 150 s at 60 a second.
  for (int i = 0; i < 60 * 150 && !flags[2]->reached; ++i) {
    pilot.Frame();
    scene.Frames();
  }
  EXPECT_TRUE(flags[2]->reached);
}

}  // namespace

// Follows one tile through its round: nearly 3 s after he steps on it, it has shrunk to nothing,
// and 5.1 s later it is back at exactly its full size. Then he is put between the walls, which
// must kill him.
TEST_F(ObbyCourseRules, TilesAndWallsHaveNoMercyButReturn) {
  const auto& flag = player->Get<KillableFlag>();
  Object* leg = FindInScene<ClosingWalls>()->object().Parent();
  Object* tile = leg->FindChild("Stone");
  Put(tile->transform(), kUp * 0.1f);
  scene.Run(2.7f);
  EXPECT_LT(tile->transform().LocalScale().x, 0.01f);
  scene.Run(5.1f);
  EXPECT_EQ(tile->transform().LocalScale().x, 1);

  Put(FindInScene<ClosingWalls>()->transform(), kUp * 0.1f);
  bool died = false;
  for (int i = 0; i < 150; ++i) {
    scene.Frames();
    // Looked at in every frame, because he may have come back to life before the 150 frames are
    // over.
    died |= flag.IsDead;
  }
  EXPECT_TRUE(died);
}
