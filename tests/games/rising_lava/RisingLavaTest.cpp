/*
 * Checks the rules of the canyon one at a time: lessons, river jumps, tides and floods, refilling
 * of the fields, prices, rebirths, events and bots. Most tests put the player where the case
 * begins, set his speed directly and then let the scene run, so that hours of play fit into a
 * loop. Those about rivers stop the tides first, because a death there must come from the river.
 * The later ones do random things for a long time and check after each step that the books still
 * agree.
 */
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "collections/rebirth/RebirthScript.h"
#include "core/ads/WatchedAds.h"
#include "gameplay/creatures/Brainrot_PlayerPlate.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/rising_lava/CanyonVisit.h"
#include "games/rising_lava/Lava_Alarm.h"
#include "games/rising_lava/Lava_Events.h"
#include "ui/UIController.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

using namespace lava_land;

// The shortcuts here skip the walking and tapping: creatures are taken through their component,
// and the jump bonus is set without a rebirth, which would also reset the speed.
class RisingLava : public CanyonVisit {
 protected:
  // Goes by where a creature lies now and not by its tier. The list is a snapshot: it doesn't
  // follow what is taken or added later.
  static std::vector<PlinthBaseBrainrot*> LyingOn(int field) {
    std::vector<PlinthBaseBrainrot*> lying;
    for (const auto& creature : Fields().Controller->m_activeBrainrots)
      if (FieldAt(creature->Position().z) == field) lying.push_back(creature.Get());
    return lying;
  }
  static bool Take(PlinthBaseBrainrot& creature) { return creature.m_interactComponent->TryTake(0); }
  void GoHome() {
    Put(Home().Position() + Vec3(0, 0, 0.8f));
    scene.Run(0.2f);
  }
  static void JumpAsAfterTwoRebirths() {
    UIController::GetElement<RebirthScript>()->object().FindBelow<Lava_JumpBonus>(Search::All)->SetupForRebirth(2);
  }
  static float Surface(int field) { return Tides().lavaZones[static_cast<std::size_t>(field)].tLava->Position().y; }
};

// --- Lessons ---

TEST_F(RisingLava, TheLessonsKnowThatAPlatePaysWhoStepsOnAnew) {
  Enter();
  for (const CheckpointBotBrain* bot : FindAllInScene<CheckpointBotBrain>()) bot->object().SetActive(false);
  const auto lesson = [] { return Fields().m_tutorial->m_currentTutorial->TutorialDetails; };
  // Puts a creature straight into his hands and lets him walk onto a plate. It returns the plate
  // of the first slot in use, which need not be the one he walked to. The check at its start also
  // proves, at the second call, that the lessons begin anew after a sale.
  const auto bring = [&] {
    EXPECT_EQ(lesson(), "Grab a creature!");
    Player().AddToToolbarAndEquip(PlinthBrainrot_DataController::Instance->SpawnBrainrot(
        *PlinthBrainrot_DataController::Instance->BrainrotDataSO->Find(0), Brainrot_Mutation::Default));
    const Vec3 plate = Home().m_owningSlots[1]->Plate->Position();
    EXPECT_TRUE(Until(
        15, [&] { return !Home().m_activeSlots.empty(); }, [&] { Walk(plate, 0.3f); }));
    return Home().m_activeSlots.front()->Plate->Position();
  };
  Vec3 plate = bring();
  const auto& line = *TutorialHandPointer::Instance->m_line;
  // He stays on the plate all this time and gets nothing: only a new step onto it pays. So the
  // lesson sends him off first, and the line to the plate is hidden until he is away.
  scene.Run(6.3f);
  EXPECT_EQ(lesson(), "Step off, and on again!");
  EXPECT_EQ(Money().m_totalMoney, 0);
  EXPECT_FALSE(line.object().ActiveSelf());
  // The target is 4 metres off though 2.5 are enough, so that he doesn't slow down and stop short
  // of the distance.
  EXPECT_TRUE(Until(
      5, [&] { return FlatDistance(Player().Position(), plate) > 2.5f; }, [&] { Walk(plate - kRight * 4.0f); }));
  scene.Frames(2);
  EXPECT_EQ(lesson(), "It earns money. Collect it!");
  EXPECT_TRUE(line.object().ActiveSelf());

  // Taken up and set down again it has earned nothing yet, and who has sold it begins anew.
  auto& its = Home().m_activeSlots.front()->Plate->object().Get<Brainrot_PlayerPlate>();
  // The same call takes the creature up and, the second time, sets it down again.
  its.PlaceOrTake();
  scene.Frames(3);
  EXPECT_EQ(lesson(), "Bring it home!");
  its.PlaceOrTake();
  scene.Frames(3);
  EXPECT_EQ(lesson(), "It earns money. Collect it!");
  its.Sell();
  scene.Frames(3);
  // Read after the sale, so that what the sale itself brought isn't mistaken for earnings of the
  // new creature.
  const double sold = Money().m_totalMoney;
  plate = bring();
  scene.Run(2.2f);
  EXPECT_TRUE(Until(
      5, [&] { return FlatDistance(Player().Position(), plate) > 2.5f; }, [&] { Walk(plate - kRight * 4.0f); }));
  EXPECT_TRUE(Until(
      5, [&] { return Money().m_totalMoney > sold; }, [&] { Walk(plate, 0.3f); }));
  scene.Frames(2);
  EXPECT_EQ(lesson().find("Earn"), 0u);
}

// --- Rivers ---

TEST_F(RisingLava, TheSignAtARiverNamesTheSpeedThatJumpsIt) {
  EnterAlone();
  Tides().StopRoutines();
  // One row for each number of rebirths, one speed for each river. There is no river before field
  // 0, so the river of field 1 stands at index 0.
  const struct {
    int rebirths;
    std::array<int, 6> speeds;
  } table[] = {{0, {17, 23, 28, 34, 39, 45}}, {1, {14, 19, 23, 28, 32, 37}}, {2, {12, 16, 20, 24, 27, 31}}};
  for (const auto& row : table)
    for (int field = 1; field < kFieldCount; ++field) {
      // The river lies between Bank(field), where its field begins, and Bank(field) + river, the
      // bank nearer home from which he jumps.
      const float river = kFields[static_cast<std::size_t>(field)].river, bank = Bank(field) + river;
      const int speed = row.speeds[static_cast<std::size_t>(field - 1)];
      ASSERT_EQ(Lava_RiverSign::SpeedToJump(river, row.rebirths), speed) << river;
      UIController::GetElement<RebirthScript>()
          ->object()
          .FindBelow<Lava_JumpBonus>(Search::All)
          ->SetupForRebirth(row.rebirths);
      // The speed on the sign must carry him over, and 65 percent of it must not: for a sign of 45
      // that is a run at 29, which has to end in the river. Without the second case a sign that
      // asks for far too much would pass.
      for (const bool fastEnough : {true, false}) {
        if (!fastEnough && speed <= Speed()._defaultSpeed) continue;  // nobody is slower
        Speed().SetSpeed(fastEnough ? speed : ToInt(speed * 0.65f));
        Put({3.5f, 0, bank + 6.5f});
        scene.Run(0.2f);
        const Vec3 beyond{3.5f, 0, Bank(field) - 1};
        Until(
            4,
            [&] {
              // Being past the bank isn't enough, he must also have ground under him, since he
              // could still be in the air.
              return IsDead() || (Player().Position().z < Bank(field) && Player().Get<CharacterMotor>().Ground().any);
            },
            [&] { RunTo(beyond); });
        EXPECT_EQ(IsDead(), !fastEnough) << "river " << river << ", reborn " << row.rebirths;
        ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
      }
    }
}

// With all his speed, which rebirths ask for: off the front rock, over it from the ground, and at a run past it. He is
// only ever slowed, and the way he was going.
TEST_F(RisingLava, WhoFliesOverAFieldComesDownBeforeTheNextRiver) {
  EnterAlone();
  Tides().StopRoutines();
  JumpAsAfterTwoRebirths();
  // The six ways to take off. A row gives the distance to the river ahead, so the same row serves
  // both directions.
  const struct {
    const char* from;
    float x, height, before;  // metres from the river that he flies towards
    bool jumps;
  } starts[] = {{"off the rock", -14, kRockHeight + 0.1f, 8, false},
                {"from the rock", -14, kRockHeight + 0.1f, 8, true},
                {"at the rock", -14, 0, 14, true},
                {"across the ground", 3.5f, 0, 9, true},
                {"from its far end", 3.5f, 0, 20, true},
                {"before its bank", 3.5f, 0, 5.2f, true}};
  for (const int speed : {20, 44, 63, 90, 110})
    for (const int field : {1, 4})
      for (const bool homewards : {true, false})
        for (const auto& start : starts) {
          if (!homewards && start.height > 0) continue;  // the far rocks stand elsewhere
          // Turns speeds along z into speeds along his way: positive is forwards, whichever way he
          // flies.
          const float way = homewards ? 1.0f : -1.0f;
          Speed().SetSpeed(speed);
          // A field reaches from Bank(field) down to Bank(field) - kDepth. Homewards the river
          // ahead is at the first of these, outwards at the second, and he starts the given
          // distance before it.
          Put({start.x, start.height, homewards ? Bank(field) - start.before : Bank(field) - kDepth + start.before});
          scene.Run(0.2f);
          PlayerView::Instance->m_yaw = homewards ? 0 : 180;
          Hold(Key::W, true);
          Hold(Key::Space, start.jumps);
          scene.Run(0.1f);
          // Space is down for a tenth of a second only, while W stays down for the whole flight,
          // so nothing he does himself slows him.
          Hold(Key::Space, false);
          const auto& motor = Player().Get<CharacterMotor>();
          bool burnt = false;
          float backwards = 0, fastest = 0;
          // Ground counts as a landing only below a height of 1, so that standing on something
          // higher doesn't end the flight.
          Until(
              3, [&] { return Player().Position().y < 1 && motor.Ground().any; },
              [&] {
                // Noted in each frame, because he could be dead and back again before the loop
                // ends.
                burnt |= IsDead();
                backwards = std::min(backwards, motor.Velocity().z * way);
                fastest = std::max(fastest, std::abs(motor.Velocity().z));
              });
          const std::string how =
              fmt::format("speed {}, {}, field {}, {}", speed, start.from, field, homewards ? "home" : "out");
          EXPECT_FALSE(burnt || IsDead()) << how;
          EXPECT_GT(backwards, -4) << how;  // who hits a rock slips off it
          // A little over the set speed is allowed: 22 at speed 20, and 116.5 at speed 110.
          EXPECT_LT(fastest, static_cast<float>(speed) * 1.05f + 1) << how;
          ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
        }
}

// Also with a leap that would take him over all of it.
TEST_F(RisingLava, WhoJumpsARiverComesDownOnTheFieldBehindIt) {
  EnterAlone();
  Tides().StopRoutines();
  Speed().SetSpeed(110);
  JumpAsAfterTwoRebirths();
  for (int field = 1; field < kFieldCount; ++field)
    for (const bool homewards : {true, false}) {
      const float river = kFields[static_cast<std::size_t>(field)].river;
      // He has a run-up of 12 metres in both directions, and has to land at least 1 metre behind
      // the river.
      const Vec3 from{3.5f, 0, Bank(field) + (homewards ? -12 : river + 12)};
      const float beyond = Bank(field) + (homewards ? river + 1 : -1);
      // Far behind the landing place, so that RunTo never counts him as arrived and keeps the key
      // down until he is over.
      const Vec3 farOff{3.5f, 0, beyond + (homewards ? 30 : -30)};
      Put(from);
      scene.Run(0.2f);
      const auto& motor = Player().Get<CharacterMotor>();
      const auto isOver = [&] {
        return motor.Ground().any && (homewards ? motor.Position().z > beyond : motor.Position().z < beyond);
      };
      Until(
          4, [&] { return IsDead() || isOver(); }, [&] { RunTo(farOff); });
      LetGo();
      // Time to come to rest: who lands well but slides on into the next river has not got over.
      scene.Run(0.5f);
      EXPECT_FALSE(IsDead()) << "river " << river << (homewards ? ", home" : ", out");
      ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
    }
}

// With a creature he runs home towards the camera, which goes on looking out to the volcano.
TEST_F(RisingLava, WhoRunsToARiverThatHeDoesntSeeWaitsAtItsBankAndGetsOver) {
  EnterAlone();
  Tides().StopRoutines();
  // Yaw 0 looks home and 180 looks out, so S runs home backwards. At 90 he looks sideways, and A
  // is the key that leads home.
  const struct {
    float view;
    Key home, back;
  } table[] = {{180, Key::S, Key::W}, {90, Key::A, Key::D}};
  for (int field = 1; field < kFieldCount; ++field)
    for (const int faster : {0, 70})
      for (const auto& row : table) {
        const float river = kFields[static_cast<std::size_t>(field)].river, bank = Bank(field);
        // The sign's speed is just enough, and 70 more shows that a fast runner is held too. Below
        // 20 nobody runs, so the first river is tried at 20 and not at 17.
        Speed().SetSpeed(std::max(Lava_RiverSign::SpeedToJump(river, 0), 20) + faster);
        const std::string how = fmt::format("river {}, {} faster, view {}", river, faster, row.view);
        PlayerView::Instance->m_yaw = row.view;
        Put({3.5f, 0, bank - 5});
        scene.Run(0.2f);
        Hold(row.home, true);
        scene.Run(3);
        // After 3 seconds with the key down he must stand within the last metre before the water,
        // neither in it nor far from it.
        EXPECT_NEAR(Player().Position().z, bank - 0.5f, 0.5f) << how;
        Hold(row.home, false);
        // What holds him at the bank must not hold him when he walks away from it.
        Hold(row.back, true);
        scene.Run(0.3f);
        EXPECT_LT(Player().Position().z, bank - 1) << how << ": he may turn back";
        Hold(row.back, false);
        Hold(row.home, true);
        scene.Run(2);
        // The key for home has been down for 2 seconds, so he jumps from a standstill at the bank
        // and still has to get over.
        Hold(Key::Space, true);
        const auto& motor = Player().Get<CharacterMotor>();
        EXPECT_TRUE(Until(3, [&] { return motor.Ground().any && motor.Position().z > bank + river - 0.3f; })) << how;
        LetGo();
        scene.Run(0.5f);
        EXPECT_FALSE(IsDead()) << how;
        ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
      }
}

// However fast he is: also who thinks better of it at the last moment, and with what somebody else gives him there.
TEST_F(RisingLava, NobodySlidesIntoARiverThatHeDoesntSee) {
  EnterAlone();
  Tides().StopRoutines();
  auto& walking = Player().Get<PlinthNormalMovementState>();
  // Remembered from before the first run, to see later that waiting at a bank leaves nothing
  // changed behind.
  const float runs = walking.StableMovementSharpness, steers = walking.AirAccelerationSpeed;
  for (const int speed : {20, 50, 97, 150})
    for (const bool homewards : {true, false})
      for (const float before : {0.4f, 1.0f, 2.0f}) {
        // The edge he runs to: homewards the near bank of field 3, outwards the far end of that
        // field, where the next river begins.
        const float way = homewards ? 1.0f : -1.0f, bank = homewards ? Bank(3) : Bank(3) - kDepth;
        Speed().SetSpeed(speed);
        PlayerView::Instance->m_yaw = homewards ? 180 : 0;
        Put({3.5f, 0, bank - way * 6.5f});
        scene.Run(0.2f);
        // Metres left to the edge, in either direction. Below 0 he is over it.
        const auto left = [&] { return (bank - Player().Position().z) * way; };
        Until(
            2, [&] { return left() < before; }, [&] { Hold(Key::S, true); });
        // The bonus comes and goes while he is at the edge. Whatever is done to his movement there
        // must cope with a change in between, or the two values compared below would end up too
        // high or too low.
        walking.AddAcceleration(4);
        scene.Run(0.5f);
        walking.AddAcceleration(-4);
        scene.Run(0.5f);
        const std::string how = fmt::format("speed {}, {}, {} m before", speed, homewards ? "home" : "out", before);
        EXPECT_FALSE(IsDead()) << how;
        EXPECT_GT(left(), 0) << how;
        // Back to 6.5 metres from the edge before comparing, as his movement may differ close to
        // the river.
        Put({3.5f, 0, bank - way * 6.5f});
        scene.Run(0.1f);
        EXPECT_FLOAT_EQ(walking.StableMovementSharpness, runs) << how;
        EXPECT_FLOAT_EQ(walking.AirAccelerationSpeed, steers) << how;
        ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
      }
}

// --- Lava ---

TEST_F(RisingLava, TheMarkerLeadsEverybodyOntoThePole) {
  EnterAlone();
  const Object& marker = *FindInScene<Lava_Alarm>()->m_marker;
  constexpr Vec2 kStarts[] = {{5, 3}, {0.3f, 21}, {-2, 18}, {8, 20}, {-3.5f, 17}, {-12, 14}};  // metres behind the bank
  // Lets one flood pass and tells whether he died in it. He starts on the flooded field at the
  // given place and knows nothing but the marker: he runs to it while it is shown, and stands
  // still otherwise.
  const auto drowns = [&](int speed, Vec2 start) {
    // Any flood under way must end first, so that he gets the whole time from the announcement on.
    EXPECT_TRUE(Until(90, [] { return Tides().FloodedZone() < 0; }));
    // One that isn't announced while a tide still covers the field.
    EXPECT_TRUE(
        Until(300, [] { return Tides().FloodedZone() >= 0 && Surface(Tides().FloodedZone()) < kLavaAt + 0.1f; }));
    // No flood is -1. If the wait above has failed, field 0 keeps the index valid and the test
    // goes on to report it.
    const int field = std::max(Tides().FloodedZone(), 0);
    Speed().SetSpeed(speed);
    Put({start.x, 0.1f, Bank(field) - start.y});
    bool died = false;
    Until(
        20, [] { return Tides().FloodedZone() < 0; },
        [&] {
          died |= IsDead();
          if (marker.ActiveSelf())
            RunTo(marker.Position(), 0.5f);
          else
            LetGo();
        });
    EXPECT_TRUE(Until(4, [] { return !IsDead(); }));
    return died;
  };
  for (const int speed : {20, 47, 83, 110})
    for (const Vec2 start : kStarts) {
      // Who never brakes overshoots the pole now and then, at the highest speed.
      const bool always = drowns(speed, start) && (speed < 110 || drowns(speed, start));
      EXPECT_FALSE(always) << "speed " << speed << ", from " << start.x << ", " << start.y;
    }
}

TEST_F(RisingLava, TheSecondsToATideStandBelowTheFloodThatIsAnnounced) {
  EnterAlone();
  const Rect& flood = Rect::Of(*Tides().topText);
  const Rect& tide = Rect::Of(*G67_NotifyManager::Instance->_notifiesTop.front());
  // The size is part of the test because a plate that is still growing or shrinking has its edges
  // elsewhere.
  const auto isAtRest = [](const Rect& plate) {
    return plate.object().ActiveSelf() && plate.transform().LocalScale().x == 1;
  };
  ASSERT_TRUE(Until(300, [&] { return isAtRest(flood) && isAtRest(tide); }));
  // The lower edge of the flood's plate must be above the upper edge of the tide's, with y
  // pointing up.
  EXPECT_GT(flood.transform().ToWorld(Vec3(flood.Min(), 0)).y, tide.transform().ToWorld(Vec3(tide.Max(), 0)).y);
}

TEST_F(RisingLava, NoTideReachesTheTopOfARockAndNoFloodThatOfAPole) {
  EnterAlone();
  float tide = -9, flood = -9, sinceAnnounced = 0;
  // The loop below runs on until there has been at least one of these, since this is the case in
  // which two movements meet on the same lava.
  int interrupted = 0;  // floods of a field on which a tide still climbs
  Tides().OnFloodAnnounced.Add([&](int field) {
    sinceAnnounced = 0;
    interrupted += Tides().IsLavaUp() && Surface(field) > kLavaAt && Surface(field) < 0.8f;
  });
  // At least 36000 frames, and longer if no flood has met a climbing tide yet. The limit in the
  // loop keeps bad luck from running it for ever.
  for (int i = 0; i < 60 * 600 || interrupted == 0; ++i) {
    ASSERT_LT(i, 60 * 7200);
    scene.Frames();
    sinceAnnounced += Time::kFrame;
    const int flooded = Tides().FloodedZone();
    for (int field = 0; field < kFieldCount; ++field) {
      const float surface = Surface(field);
      // On the flooded field the lava must be down from 1.1 to 5 seconds after the announcement.
      // The time before that is left out, as a tide may still be sinking there. On the other
      // fields it must be down as long as a tide is only coming.
      const bool comes = field == flooded ? sinceAnnounced > 1.1f && sinceAnnounced < 5 : Tides().IsTideComing();
      ASSERT_TRUE(!comes || surface < kLavaAt + 0.1f) << "before its time, on field " << field;
      float& highest = field == flooded ? flood : tide;
      // The flooded field counts only after 5 seconds, so that the rest of a tide isn't taken for
      // the height of the flood.
      if (field != flooded || sinceAnnounced > 5) highest = std::max(highest, surface);
    }
  }
  // Both heights are checked from two sides: the lava must stay under the top, but also come
  // within 0.2 metres of a rock's and 0.3 of a pole's, or the threat would be an empty one.
  EXPECT_NEAR(tide, kRockHeight - 0.2f, 0.01f);
  EXPECT_NEAR(flood, kPoleHeight - 0.3f, 0.01f);
}

TEST_F(RisingLava, WhoIsDryLives) {
  EnterAlone();
  // Each place is tried in the kind of lava that decides it. The rock stands in the table twice:
  // it saves from a tide and not from a flood.
  const struct {
    const char* where;
    bool flood, lives;
    std::function<Vec3(int field)> place;
  } table[] = {
      {"on a rock", false, true, [](int field) { return PlacesOn(field)[4]; }},
      {"between the rocks", false, false, [](int field) { return Vec3(3.7f, 0, Bank(field) - 5); }},
      {"before the stairs", false, true, [](int) { return Vec3(3, 0, 0.9f); }},
      {"on a rock", true, false, [](int field) { return PlacesOn(field)[4]; }},
      {"on the pole", true, true, [](int field) { return PoleOn(field); }},
      {"on the terrace", true, true, [](int) { return Vec3(3, kTerrace, kEdge + 1); }},
  };
  const Object& marker = *FindInScene<Lava_Alarm>()->m_marker;
  for (const auto& row : table) {
    Vec3 place{0};
    bool died = false, shown = false;  // where it is dry
    // Repeats a row whose tide was spoilt by a flood of the same field, because a death would then
    // say nothing about the tide.
    for (bool isMixed = true; isMixed;) {
      // Just after a flood the next one is far off.
      ASSERT_TRUE(Until(60, [] { return Tides().FloodedZone() >= 0; }));
      ASSERT_TRUE(Until(60, [] { return Tides().FloodedZone() < 0; }));
      const auto begins = [&] { return row.flood ? Tides().FloodedZone() >= 0 : Tides().IsTideComing(); };
      // Waits for the end of what is going on and then for a new beginning, so that he is never
      // put into lava that is already up.
      ASSERT_TRUE(Until(40, [&] { return !begins(); }) && Until(40, begins));
      const int field = row.flood ? Tides().FloodedZone() : 0;
      Put(place = row.place(field));
      died = shown = isMixed = false;
      const auto over = [&] {
        return row.flood ? Tides().FloodedZone() < 0 : !Tides().IsTideComing() && !Tides().IsLavaUp();
      };
      Until(20, over, [&] {
        died |= IsDead();
        shown |= marker.ActiveSelf();
        isMixed |= !row.flood && Tides().FloodedZone() == field;  // a flood comes into his tide: once more
      });
      ASSERT_TRUE(Until(4, [] { return !IsDead(); }));
    }
    EXPECT_EQ(died, !row.lives) << row.where << (row.flood ? " in a flood" : " in a tide");
    // The marker is only for those who need it: in a flood it shows to him on the rock, but not on
    // the pole, where he is high enough, and not on the terrace, which belongs to no field.
    EXPECT_EQ(shown, row.flood && FieldAt(place.z) >= 0 && place.y < kPoleHeight) << row.where;
  }
}

// Tides and floods have clocks of their own, and a full bag may be told of at any time.
TEST_F(RisingLava, NoAnnouncementHidesAnother) {
  EnterAlone();
  const auto areApart = [](const NoticePlate& a, const NoticePlate& b) {
    const auto corner = [](const NoticePlate& plate, Vec2 at) { return Vec2(plate.transform().ToWorld({at, 0})); };
    // The gap between the two plates along x and along y, negative where they overlap. One axis
    // with a gap of 0 or more is enough: plates that span 0 to 10 and 12 to 20 are 2 apart.
    const Vec2 way = glm::max(corner(a, a.rect().Min()) - corner(b, b.rect().Max()),
                              corner(b, b.rect().Min()) - corner(a, a.rect().Max()));
    return std::max(way.x, way.y) >= 0;
  };
  std::size_t most = 0;
  for (int i = 0; i < 360; ++i) {
    // Every 6 seconds, over 108 seconds in all, so that the notice falls into different moments of
    // tides and floods.
    if (i % 20 == 0) HomeUIController::ShowNotify("Your bag is full!");
    scene.Run(0.3f);
    const auto& shown = NoticePlate::Shown;
    most = std::max(most, shown.size());
    for (std::size_t a = 0; a < shown.size(); ++a)
      for (std::size_t b = 0; b < a; ++b)
        ASSERT_TRUE(areApart(*shown[a], *shown[b]))
            << shown[a]->Label().GetText() << " and " << shown[b]->Label().GetText();
  }
  // Proves that the plates did meet: with one at a time on the screen the test would pass without
  // having checked anything.
  EXPECT_GE(most, 3u);
}

TEST_F(RisingLava, NobodyIsSentOntoARockThatDrowns) {
  EnterAlone();
  int toldOnDryField = 0, met = 0;
  // Looks at the moment when a tide's announcement is made. On a dry field the advice to climb a
  // rock must be there, on the flooded one it must not, since the flood rises over the rocks.
  g_lava->OnDifficultyChosen.Add([&] {
    const int field = FieldAt(Player().Position().z), flooded = Tides().FloodedZone();
    if (field < 0 || IsDead()) return;
    const auto& notices = FindInScene<G67_NotifyManager>()->_notifiesCenter;
    const bool told = std::ranges::any_of(notices, [](const Ref<NoticePlate>& notice) {
      return notice->object().ActiveSelf() && notice->Label().GetText() == "Up on a rock!";
    });
    EXPECT_EQ(told, field != flooded);
    (field == flooded ? met : toldOnDryField) += 1;
  });
  const double end = Time::Now() + 3600;
  // Runs until both cases have been seen, as chance decides when a flood and a tide fall together.
  // An hour of game time is the limit.
  while (met == 0 || toldOnDryField == 0) {
    ASSERT_LT(Time::Now(), end);
    // Stands him between the rocks of the flooded field, or of field 0 while there is no flood,
    // and leaves him alone while the lava is up.
    if (!IsDead() && !Tides().IsLavaUp()) Put({3.7f, 0, Bank(std::max(Tides().FloodedZone(), 0)) - 5});
    scene.Run(0.5f);
  }
}

// --- Creatures ---

TEST_F(RisingLava, FieldsAreRefilledButForTheLast) {
  EnterAlone();
  Tides().StopRoutines();
  for (int field = 0; field < kFieldCount; ++field) {
    const auto lying = LyingOn(field);
    EXPECT_EQ(lying.size(), field + 1 < kFieldCount ? 5u : 0u) << field;
    for (const PlinthBaseBrainrot* creature : lying) {
      EXPECT_EQ(creature->Data->RarityOrder, kFields[static_cast<std::size_t>(field)].tier);
      EXPECT_TRUE(creature->RemainingTime >= 10 && creature->RemainingTime <= 59);
    }
  }
  const auto countIn = [](int field, int seconds) {
    return std::ranges::count(LyingOn(field), seconds, [](const auto* creature) { return creature->RemainingTime; });
  };
  PlinthBaseBrainrot& first = *LyingOn(4).front();
  const Vec3 place = first.Position();
  // Tells whether the spot where the creature lay is still kept for it.
  const auto taken = [place] {
    return std::ranges::any_of(Zone(4).posZone, [place](const auto& p) { return p.posSpawn == place && p.m_creature; });
  };
  ASSERT_TRUE(Take(first));
  // The field is refilled at once: the new creature has its full 60 seconds, but gets another
  // place, as the old one is still kept.
  EXPECT_EQ(LyingOn(4).size(), 5u);
  EXPECT_EQ(countIn(4, 60), 1);
  EXPECT_TRUE(taken()) << "until it is home";
  // Dropped, it lies on the field again next to its replacement, which makes six. Taken once more
  // it leaves five, and no further one is added.
  Player().UnequipCarrierIfEquipped();
  EXPECT_EQ(Zone(4).m_currentAmount, 6) << "one too many, and none is added";
  ASSERT_TRUE(Take(first));
  EXPECT_EQ(Zone(4).m_currentAmount, 5);
  GoHome();
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), 1u);
  EXPECT_FALSE(taken());

  // All ten places are taken: nothing hangs, and the next one to go makes room.
  Zone(2).m_spawnLimit = 12;
  Fields().FillZone(Zone(2), 3);
  EXPECT_EQ(LyingOn(2).size(), 10u);
  LyingOn(2).front()->RemainingTime = 1;
  // One creature's time runs out and another takes its place, so there are ten again and not nine.
  scene.Run(1.1f);
  EXPECT_EQ(LyingOn(2).size(), 10u);

  // The last field gets creatures only by this event. They stay for 120 seconds, and one that is
  // taken isn't replaced.
  Fields().StartCelestialEvent();
  EXPECT_EQ(countIn(6, 120), 5);
  ASSERT_TRUE(Take(*LyingOn(6).front()));
  scene.Run(2);
  EXPECT_EQ(LyingOn(6).size(), 4u);
}

TEST_F(RisingLava, WhatFallsIntoARiverDriftsToTheBankNearerHome) {
  EnterAlone();
  Tides().StopRoutines();
  const std::vector<PlinthBaseBrainrot*> creatures = LyingOn(3);
  // He can carry three, and the fourth is refused.
  for (std::size_t i = 0; i < 4; ++i) ASSERT_EQ(Take(*creatures[i]), i < 3);
  // Two metres from Bank(3) towards home is in the river, so he dies there with the three on his
  // head.
  Put({2, 0, Bank(3) + 2});
  scene.Run(1);
  ASSERT_TRUE(IsDead());
  EXPECT_EQ(OnHead(), 0u);
  const float bank = Bank(3) + kFields[3].river;
  for (std::size_t i = 0; i < 3; ++i) {
    const Vec3 at = creatures[i]->Position();
    EXPECT_TRUE(at.z > bank && at.z < bank + 2) << at.z;
    // The remainder closes the circle, so that 0 and 1, 1 and 2, and 2 and 0 are compared.
    EXPECT_GT(FlatDistance(at, creatures[(i + 1) % 3]->Position()), 1) << "one can't be told from the other";
  }
  scene.Run(3);
  EXPECT_FALSE(IsDead());
  EXPECT_GT(Player().Position().z, kEdge);
  EXPECT_TRUE(Take(*creatures.front()));
}

// --- Speed ---

TEST_F(RisingLava, PacksAreABargainButThePriceLeaps) {
  // A pack costs its number of levels times the price of the next one. Five at 233 are 1165, while
  // four bought singly already cost 233 + 271 + 316 + 368 = 1188. Afterwards the price is as high
  // as the levels reached demand, which is 1359 here.
  const struct {
    int stored;
    std::vector<int> bought;
    std::vector<int64_t> prices;  // before the first one, and after each
  } table[] = {{0, {1, 1, 1}, {233, 271, 316, 368}},
               {0, {5}, {233, 1359}},
               {0, {10}, {233, 2719}},
               {2, {}, {317}},
               {5, {1}, {504, 588}}};
  for (const auto& row : table) {
    // Stored before he enters, because speed and price are set up from it on entering.
    GamePrefs::SetSpeedLevel(row.stored);
    EnterAlone();
    auto& shop = *UIController::GetElement<Lava_ShopSpeedPopup>();
    Money().ResetMoney();
    std::size_t step = 0;
    ASSERT_EQ(shop.NextPrice(), row.prices[step]);
    ASSERT_EQ(Speed().GetCurrentSpeed(), static_cast<float>(20 + row.stored));
    for (const int levels : row.bought) {
      const double price = static_cast<double>(levels * shop.NextPrice());
      const float speed = Speed().GetCurrentSpeed();
      // One coin short first: nothing may be bought. With the last coin the purchase goes through
      // and leaves exactly 0.
      Money().AddMoney(price - 1);
      shop.BuyWithMoney(levels);
      EXPECT_EQ(Speed().GetCurrentSpeed(), speed) << "a coin is missing";
      Money().AddMoney(1);
      shop.BuyWithMoney(levels);
      EXPECT_EQ(Money().m_totalMoney, 0);
      EXPECT_EQ(Speed().GetCurrentSpeed(), speed + static_cast<float>(levels));
      EXPECT_EQ(shop.NextPrice(), row.prices[++step]);
    }
  }
  // However dear it gets, it never pays him.
  auto& shop = *UIController::GetElement<Lava_ShopSpeedPopup>();
  // 400 levels for nothing. A price that ran over the range of its integer could turn negative,
  // and then even an empty purse would do. It has to stay huge and positive.
  for (int i = 0; i < 40; ++i) shop.GrantByAd(10);
  EXPECT_GT(shop.NextPrice(), 1'000'000'000'000'000'000);
  EXPECT_FALSE(shop.CanAffordSpeedUpgrade());
}

TEST_F(RisingLava, ARebirthTakesTheSpeedAndGivesJumps) {
  EnterAlone();
  auto& rebirth = *UIController::GetElement<RebirthScript>();
  auto& game = *UIController::GetElement<Lava_UIGame>();
  auto& shop = *UIController::GetElement<Lava_ShopSpeedPopup>();
  const auto& walking = Player().Get<PlinthNormalMovementState>();
  for (int count = 0; count < 2; ++count) {
    EXPECT_FLOAT_EQ(walking.JumpUpSpeed, 13.5f + 3 * static_cast<float>(count));
    EXPECT_FALSE(rebirth.CanRebirth());
    // The first rebirth asks for 30 levels and the second for 40. He gets one too few, and the dot
    // must not show until the last one is added.
    shop.GrantByAd(29 + 10 * count);
    EXPECT_FALSE(game.dotRebirth->ActiveSelf());
    shop.GrantByAd(1);
    EXPECT_TRUE(game.dotRebirth->ActiveSelf());
    rebirth.m_rebirthButton->OnClick.Raise();
    EXPECT_EQ(Speed().GetCurrentSpeed(), 20);
    EXPECT_EQ(shop.NextPrice(), 233);
    EXPECT_FALSE(game.dotRebirth->ActiveSelf());
  }
  GamePrefs::SetRebirthCount(9);
  EnterAlone();
  auto& motor = Player().Get<CharacterMotor>();
  // 13.5 and nine times 3. With this jump he rises more than 10 metres above the terrace, and the
  // fall must not kill him.
  EXPECT_FLOAT_EQ(Player().Get<PlinthNormalMovementState>().JumpUpSpeed, 40.5f);
  EXPECT_EQ(Home().ProfitMultiplier, 5.5f);
  Hold(Key::Space, true);
  scene.Run(0.5f);
  EXPECT_GT(motor.Position().y, kTerrace + 10);
  Hold(Key::Space, false);
  EXPECT_TRUE(Until(5, [&] { return motor.Ground().any; }));
  EXPECT_FALSE(IsDead()) << "of his own jump";
}

// --- Events ---

TEST_F(RisingLava, AnEventIsBroughtNearerByTwoAdvertisements) {
  EnterAlone();
  WatchedAds& ads = WatchedAds::Offer();
  // An advertisement now ends only when the test calls ads.end, which gives time to look at what
  // happens in between.
  ads.atOnce = false;
  auto& game = *UIController::GetElement<Lava_UIGame>();
  const struct {
    AdBoard& board;
    CountdownText& clock;
    where second;
  } boards[] = {{*game.skipCelestialButton, *Fields().m_celestialCountdown, where::rw_lava_celestial_reduce_time_event},
                {*game.skipAdminButton, *Fields().m_adminAbuseCountdown, where::rw_lava_admin_reduce_time_event}};
  for (const auto& row : boards) {
    ads.asked.clear();
    const int before = row.clock.GetRemainingSeconds();
    row.board.Clicked({});
    AdsManager::reward_status = ads_status::showing;
    scene.Run(2);
    // The callback is cleared before it is called, so that one set during the call isn't wiped out
    // afterwards.
    std::exchange(ads.end, nullptr)();
    // The second advertisement is asked for only once one is loaded. While the status is showing
    // or loading, the request has to wait.
    for (const ads_status until : {ads_status::loading, ads_status::loaded}) {
      scene.Run(2);
      EXPECT_EQ(ads.asked.size(), 1u) << "there is no second one yet";
      AdsManager::reward_status = until;
    }
    scene.Run(2);
    // Four waits of 2 seconds have passed and nothing more: the first advertisement alone takes no
    // time off the clock. The 90 seconds come with the end of the second.
    EXPECT_EQ(row.clock.GetRemainingSeconds(), before - 8);
    ASSERT_EQ(ads.asked, (std::vector{where::rw_skip_event, row.second}));
    std::exchange(ads.end, nullptr)();
    EXPECT_EQ(row.clock.GetRemainingSeconds(), before - 8 - 90);
    scene.Run(2);
  }
  Fields().StartAdminAbuseEvent();
  // There is nothing to shorten while the event is on, so the button is away and comes back
  // afterwards.
  EXPECT_FALSE(game.skipAdminButton->IsOffered());
  scene.Run(190);
  EXPECT_TRUE(game.skipAdminButton->IsOffered());
}

// --- All at once ---

TEST_F(RisingLava, AThousandRandomActsLoseAndDoubleNothing) {
  Enter();
  auto& lying = Fields().Controller->m_activeBrainrots;
  auto& hand = Player().m_currentHoldingBrainrots;
  // Taking stands here twice and so comes up twice as often, since most of the other acts need a
  // creature in somebody's hands or on a head to matter.
  const std::vector<std::function<void()>> acts{
      [&] { Take(**Random::Pick(lying)); },
      [&] { Take(**Random::Pick(lying)); },
      [&] { (*Random::Pick(lying))->RemainingTime = 1; },
      [&] { Player().UnequipCarrierIfEquipped(); },
      [&] { Player().Get<Parkour_DeathEvent>().Kill(); },
      [&] {
        Player().Get<Slappable>().TrySlap({0, 3, 4});
      },
      [&] { GoHome(); },
      [&] { Put((*Random::Pick(lying))->Position() + kUp); },
      [&] {
        Put({Random::Between(-15.0f, 15.0f), 1, Random::Between(-200.0f, 5.0f)});
      },
      [&] {
        if (!hand.empty()) Player().Wear(**Random::Pick(hand));
        (*Random::Pick(Home().m_owningSlots))->Plate->object().Get<Brainrot_PlayerPlate>().PlaceOrTake();
      },
      [&] { UIController::GetElement<RebirthScript>()->Rebirth(); },
      [&] { Fields().StartCelestialEvent(); },
  };
  for (int i = 0; i < 1000; ++i) {
    (*Random::Pick(acts))();
    scene.Run(Random::Between(0.02f, 0.8f));
    // Gathers the creatures that are lying or carried, afresh after each act. One that can't be
    // inserted is there twice.
    std::set<const PlinthBaseBrainrot*> out;
    std::array<int, kFieldCount> amounts{};
    for (const auto& creature : lying) {
      ASSERT_TRUE(out.insert(creature.Get()).second && creature->object().Active() && !creature->IsTaken()) << i;
      const Vec3 at = creature->Position();
      // Ashore leaves a place on land as it is, so any difference means that the creature lies in
      // a river.
      ASSERT_EQ(Ashore(at), at) << "in a river, after " << i;
      // Goes by tier and not by place, as a creature counts for the field it comes from. An
      // unknown tier gives an index past the end, which at() turns into an exception.
      const auto field = std::ranges::find(kFields, creature->Data->RarityOrder, &Field::tier);
      ++amounts.at(static_cast<std::size_t>(field - kFields.begin()));
    }
    // Those on the heads of the bots and the player go into the same set, so one that is carried
    // and still lying is found out.
    for (const auto& carrier : BrainrotInteractUsers::m_users)
      for (const auto& creature : carrier->m_stackedCarrierGear->m_brainrots)
        ASSERT_TRUE(out.insert(creature->m_brainrot.Get()).second) << i;
    for (int field = 0; field < kFieldCount; ++field) {
      // The zone's own count must equal what is really there, or the field would be filled too
      // much or too little. A place may be kept only for a creature that still exists.
      ASSERT_EQ(Zone(field).m_currentAmount, amounts[static_cast<std::size_t>(field)]) << field << " after " << i;
      for (const auto& point : Zone(field).posZone)
        ASSERT_TRUE(!point.m_creature || out.contains(point.m_creature.Get())) << field << " after " << i;
    }
  }
}

TEST_F(RisingLava, AChildAtAllKeysStaysInTheCanyonAndGetsStuckNowhere) {
  GamePrefs::SetRebirthCount(3);
  EnterAlone();
  Speed().AddSpeed(25);
  // W is in the list three times and the view stays within 80 degrees of 180, so on the whole he
  // makes his way outwards through the canyon.
  const std::vector keys{Key::W, Key::W, Key::W, Key::A, Key::S, Key::D, Key::Space};
  Vec3 before = Player().Position();
  for (int second = 0, still = 0; second < 400; ++second) {
    LetGo();
    if (Random::Chance(0.3f)) PlayerView::Instance->m_yaw = Random::Between(100.0f, 260.0f);
    for (int i = 0; i < 3; ++i) Hold(*Random::Pick(keys), true);
    scene.Run(1);
    const Vec3 at = Player().Position();
    ASSERT_TRUE(std::abs(at.x) < kHalfTerrace && at.z < 42 && at.z > Bank(kFieldCount - 1) - kDepth && at.y > -2);
    // Counts the seconds in a row in which he has hardly moved. Being dead starts the count anew,
    // and 15 means that he is stuck.
    still = Distance(at, before) < 0.2f && !IsDead() ? still + 1 : 0;
    ASSERT_LT(still, 15) << "at " << at.x << " " << at.y << " " << at.z;
    before = at;
  }
}

// --- Bots ---

TEST_F(RisingLava, ABotDoesntHangOnTheLadderInItsWay) {
  Enter();
  const auto bots = FindAllInScene<CheckpointBotBrain>();
  // Found by the name of its object and used at once, so a bot of this name has to be in the
  // scene.
  const CheckpointBotBrain& cat =
      **std::ranges::find(bots, "Bot cat", [](const auto* bot) { return bot->object().Name(); });
  Brainrot_BaseManager& home = *cat.user->m_owningBase;
  // The upper floor is switched on for this, as the ladder is what may stop him. He has 3 seconds
  // to get past it.
  home.m_floors[1]->SetActive(true);
  cat.Get<CharacterMotor>().SetPosition(home.Position() + Vec3(-4.8f, 0, 0.7f));  // on its way to its lookout
  EXPECT_TRUE(Until(3, [&] { return cat.Position().z < home.Position().z - 2; })) << cat.Position().y;
}

TEST_F(RisingLava, IsAliveWithBotsAlone) {
  Enter();
  scene.Run(60);
  // Counted after a minute, when the start is over. Nine minutes later the number must be within
  // 250 of it, so objects that pile up are noticed.
  const int objects = Lifecycle::LiveObjects();
  for (int i = 0; i < 54; ++i) {
    scene.Run(10);
    // One less than the five a field is filled with. The last field is left out, as it is empty
    // without an event.
    for (int field = 0; field + 1 < kFieldCount; ++field) EXPECT_GE(Zone(field).m_currentAmount, 4) << field;
  }
  const auto bots = FindAllInScene<CheckpointBotBrain>();
  EXPECT_EQ(bots.size(), 4u);
  for (const CheckpointBotBrain* bot : bots) EXPECT_GE(bot->putBrainrotState->m_placed, 1) << bot->object().Name();
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 250);
}

}  // namespace
