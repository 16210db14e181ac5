/*
 * Plays the rules of both floor scenes in the running game: the rhythm of floods, burns and waves,
 * revival, training and speed, rooms, the cup and pets, and at last a thousand random acts. A test
 * enters a scene, moves the player with Put, lets time pass with scene.Run and reads health, speed
 * or position. Many call KeepDry first and then bring the hazard themselves with Flood and Dry, so
 * that each second in it can be counted. Saved values have to be set before Enter, because the
 * scene takes them up as it loads.
 */
#include "FloorGame.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "collections/eggs/HatchEggPopup.h"
#include "core/saves/GamePrefs.h"
#include "engine/program/Tape.h"
#include "games/floor_race/FloorTsunami_CharacterTraining.h"
#include "games/floor_race/Floor_MapController.h"
#include "games/floor_race/Floor_RaceCourse.h"
#include "games/floor_race/Floor_TeleportPopup.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Notify_Floor.h"
#include "ui/UIController.h"

#include <sstream>

namespace {

constexpr Vec3 kOnTheFloor{62.4f, 0, 1.3f};  // between two pieces of furniture

class FloorRules : public FloorGame {
 protected:
  // The lava, or the wave, as far as it is needed.
  void Flood(Vec3 surface) {
    // It is moved while still switched off, or it would first appear where it last was. The tenth
    // of a second afterwards lets the contact take effect, and tests that count seconds have to
    // include it.
    training->m_hazard->transform().SetPosition(surface);
    training->m_hazard->object().SetActive(true);
    scene.Run(0.1f);
  }
  void Dry() {
    training->m_hazard->object().SetActive(false);
    scene.Run(0.1f);
  }
  Kestrin_RevivePopup& Question() const { return *player->revivalPopup; }
};

// --- The rhythm ---

// The player may be revived at any time: in the pause, between warning and level, while it comes, stays or goes. There
// is always one flood at a time, and a full pause after each.
TEST_F(FloorRules, FloodsKeepTheirRhythmWhateverHappens) {
  Enter("floor_lava");
  std::vector<double> warned, over;
  floor->OnWarned.Add([&] { warned.push_back(Time::Now()); });
  floor->OnHazardOver.Add([&] { over.push_back(Time::Now()); });
  floor->OnCalled.Add([](int level) {
    EXPECT_GE(level, 1);
    EXPECT_LE(level, 14);
  });
  const double start = Time::Now();
  // Seconds after a warning; 23 is after the end.
  for (const float revived : {1.3f, 4.9f, 6.2f, 9.7f, 14.6f, 18.1f, 22.9f, 23.1f}) {
    const std::size_t before = warned.size();
    // The longest wait follows a revival at 1.3: the flood may still run to second 23 and the
    // pause takes 20 more, which is 41.7 seconds and below the 45 allowed.
    ASSERT_TRUE(Until(45, [&] { return warned.size() > before; }));
    scene.Run(revived);
    floor->AbortHazard();
    // Up to six seconds there is only the warning. Aborting at 1.3 or 4.9 leaves the floor unsafe,
    // since the flood is still to come; from 6.2 on it ends the flood, and at 23.1 there is
    // nothing left to end.
    const bool dry = revived > 6;
    EXPECT_EQ(floor->IsFloorSafe(), dry) << revived;
    EXPECT_EQ(training->m_hazard->object().Active(), false) << revived;
  }
  scene.Run(60);
  EXPECT_NEAR(warned.front() - start, 20, 0.2);
  // Each warning is paired with the end before it, so the pause is measured however short the
  // flood was. A missing or doubled end would shift the pairs and show up here too.
  for (std::size_t i = 1; i < warned.size(); ++i) EXPECT_NEAR(warned[i] - over[i - 1], 20, 0.1) << i;
}

TEST_F(FloorRules, AWaveTakesItsTimeAndIsNotAborted) {
  Enter("floor_tsunami");
  std::vector<double> warned;
  floor->OnWarned.Add([&] { warned.push_back(Time::Now()); });
  // With the first warning after 20 seconds and the wave 6 later, second 33 is in the middle of
  // the wave, which stays until 42.
  scene.Run(33);
  floor->AbortHazard();
  EXPECT_FALSE(floor->IsFloorSafe());
  // This takes us to second 93. Warnings are due at 20 and 62, and the third not before 104.
  scene.Run(60);
  ASSERT_EQ(warned.size(), 2u);
  EXPECT_NEAR(warned[1] - warned[0], 20 + 6 + 16, 0.1);

  floor->object().SetActive(false);
  floor->object().SetActive(true);
  // If the 42-second cycle simply went on, two more warnings would fall into this time, at about
  // 104 and 146. At most one may come.
  scene.Run(90);
  EXPECT_LE(warned.size(), 3u) << "switched off, it is over";
}

// The slowest runner, who sets off a second after the first warning, is on his way up before anything comes.
TEST_F(FloorRules, AShelterIsNearFromEverywhere) {
  Enter("floor_lava");
  // That gives him 6 m/s for 6 seconds, so 36 metres to the foot of a shelter and half way up.
  constexpr float kSlowest = 6, kSeconds = 7 - 1;
  // The ramp rises kTop over a length of kTop * kSlope, so its surface is the long side of that
  // triangle, and he needs half of it.
  const float ramp = Length(Vec3(track::kTop * track::kSlope, track::kTop, 0)) * 0.5f;  // to half its height
  for (float x = 0; x < track::kLength; x += 3.7f)
    for (float z = -9; z <= 9; z += 3) {
      const Vec3 at(x, 0, z);
      // The way to the foot is a straight line, without detours around furniture.
      const float way = FlatDistance(Floor_RaceCourse::Instance->NearestShelter(at).foot, at) + ramp;
      EXPECT_LT(way, kSlowest * kSeconds) << x << " " << z;
    }
}

TEST_F(FloorRules, ANoticeIsDroppedWhileItsBannerIsShown) {
  Enter("floor_lava");
  const auto& notices = *Notify_Floor::Instance;
  const auto shown = [&notices] {
    return std::ranges::count_if(notices.notifies, [](const auto& banner) { return banner->Active(); });
  };
  // All three come in the same moment. Two are shown, and the third is dropped instead of
  // replacing the first, which is why banner 0 still reads "one".
  for (const char* text : {"one", "two", "three"}) Notify_Floor::Instance->ShowNotice(text);
  EXPECT_EQ(shown(), 2);
  EXPECT_EQ(notices.txtNotifies[0]->GetText(), "one");
  scene.Run(4.1f);
  EXPECT_EQ(shown(), 0);
}

// --- Lava ---

TEST_F(FloorRules, LavaBurnsEverySecond) {
  Enter("floor_lava");
  KeepDry();
  Put(kOnTheFloor);
  Flood({track::kEnd / 2, 2, 0});
  // Flood has already used 0.1 seconds, so this makes 0.9 in the lava, just short of the first
  // burn.
  scene.Run(0.8f);
  EXPECT_EQ(training->Health(), 100);
  Dry();  // a moment before it hurts: the second begins anew
  Flood({track::kEnd / 2, 2, 0});
  scene.Run(0.8f);
  EXPECT_EQ(training->Health(), 100);
  // The count stands at 0.9 seconds, so each further second holds exactly one burn of 20.
  for (const int health : {80, 60, 40, 20}) {
    scene.Run(1);
    EXPECT_EQ(training->Health(), health);
  }
  Dry();
  // Health comes back by 2 every two seconds out of the lava: 20 becomes 26.
  scene.Run(6.1f);
  EXPECT_EQ(training->Health(), 26) << "three times two";
  Flood({track::kEnd / 2, 2, 0});
  // One burn takes 26 to 6, which he survives. The next would go below zero and is held at 0.
  scene.Run(1);
  EXPECT_EQ(training->Health(), 6);
  EXPECT_FALSE(player->IsDead());
  scene.Run(1);
  EXPECT_TRUE(player->IsDead());
  scene.Run(3);
  EXPECT_EQ(training->Health(), 0) << "the dead burn no more, nor get better";
}

TEST_F(FloorRules, WhoIsRevivedStandsOnADryFloor) {
  Enter("floor_lava");
  // No KeepDry here: the scene's own flood has to come, after 20 seconds of pause and 6 of
  // warning, because the revival must end that one.
  ASSERT_TRUE(Until(27, [this] { return training->m_hazard->object().Active(); }));
  Put(kOnTheFloor);
  // Five burns of 20 kill him, well within the time that the lava stays.
  ASSERT_TRUE(Until(12, [this] { return player->IsDead(); }));
  player->ToggleTraining();
  EXPECT_FALSE(player->IsTraining());
  Put({track::kPortal, 0, 0}, 1);
  EXPECT_GT(motor->Position().x, 200) << "the portal takes only the living";
  // Together with the second at the portal this is 2.2 seconds after his death, when the question
  // is open.
  Put(kOnTheFloor, 1.2f);
  ASSERT_TRUE(Question().isShow);
  Question().buttonRevive->OnClick.Raise();
  scene.Run(0.5f);
  EXPECT_FALSE(player->IsDead());
  EXPECT_EQ(training->Health(), 100);
  EXPECT_LT(FlatDistance(motor->Position(), kOnTheFloor), 0.5f);
  EXPECT_FALSE(training->m_hazard->object().Active());
  // Five more seconds at full health show that the lava didn't come back after the revival.
  scene.Run(5);
  EXPECT_EQ(training->Health(), 100);
}

TEST_F(FloorRules, WhoSaysNoIsBackAtTheStartAndWeak) {
  Enter("floor_lava");
  KeepDry();
  Put(kOnTheFloor);
  Flood({track::kEnd / 2, 2, 0});
  // Five seconds for five burns, then 2.3 until the question is open.
  scene.Run(5 + 2.3f);
  ASSERT_TRUE(Question().isShow);
  scene.Run(5);  // it answers itself
  EXPECT_FALSE(Question().isShow);
  EXPECT_TRUE(IsAtStart());
  EXPECT_LT(training->Health(), 10);
  EXPECT_TRUE(Floor_UIController::Instance->_tutorialTraining->ActiveSelf());

  Put({100, -30, 0}, 1);  // fallen out of the room: nobody asks
  EXPECT_TRUE(player->IsDead());
  // With the second inside Put that is 2.4 seconds, in which he has died and is back at the start
  // without a question.
  scene.Run(1.4f);
  EXPECT_FALSE(Question().isShow);
  EXPECT_TRUE(IsAtStart());
  EXPECT_FALSE(player->IsDead());
}

// He may walk on by keys while a popup is open.
TEST_F(FloorRules, NothingCoversTheQuestion) {
  Enter("floor_lava");
  auto& hatching = *UIController::GetElement<HatchEggPopup>();
  // This popup is opened before he dies, so the question has to come up over one that is already
  // there.
  hatching.ShowGivenPet(3, hatching);
  player->Dead(nullptr, true);
  scene.Run(2.6f);
  // A played tap looks for the button on the screen, where other tests raise OnClick directly.
  // That way a popup lying over the button makes the test fail.
  std::istringstream touch("0 tap No thanks");
  Tape tape = Tape::Read(touch, "test");
  // The comma puts both calls into the loop: the tape moves on by 0.1 seconds and the game by the
  // six frames that go with it.
  for (int i = 0; i < 10; ++i) tape.Play(i * 0.1), scene.Frames(6);
  EXPECT_FALSE(tape.HasFailed());
  EXPECT_FALSE(player->IsDead());
}

// --- Waves ---

TEST_F(FloorRules, AWaveSweepsAwayWhomItDoesntKill) {
  Enter("floor_tsunami");
  KeepDry();
  floor->floorLevel = 9;
  Put(kOnTheFloor);
  player->ToggleTraining();
  scene.Run(0.1f);
  Put(kOnTheFloor + kRight * 5.0f);
  EXPECT_FALSE(player->IsTraining()) << "he is no longer on it";
  Put(kOnTheFloor);
  player->ToggleTraining();
  ASSERT_TRUE(player->IsTraining());
  // At level 9 the wave takes 60 of his 100 and throws him off the treadmill.
  Flood(kOnTheFloor + kUp * 4.5f);
  EXPECT_EQ(training->Health(), 40);
  EXPECT_FALSE(player->IsTraining());
  Dry();
  // He has been pushed meanwhile, so the wave is put where he is now. A second hit so soon takes
  // nothing.
  Flood(motor->Position() + kUp * 4.5f);
  EXPECT_EQ(training->Health(), 40) << "not so soon again";
  Dry();
  player->ToggleTraining();
  EXPECT_FALSE(player->IsTraining()) << "he lies";
  scene.Run(2.9f);
  // The push goes towards the start, to smaller x, and must have carried him at least 1.5 metres.
  EXPECT_LT(player->Position().x, kOnTheFloor.x - 1.5f);
  EXPECT_TRUE(motor->Enabled());
  EXPECT_FALSE(player->IsDead());

  // The next one kills. Nothing of the push is left when he is back.
  Put(kOnTheFloor);
  player->KnockBack();
  scene.Run(0.2f);
  // He is hit in the middle of a push. Health is 40 and the little he has recovered since, so
  // another 60 kills him.
  Flood(player->Position() + kUp * 4.5f);
  EXPECT_LE(training->Health(), 0);
  EXPECT_TRUE(player->IsDead());
  Dry();
  scene.Run(2.2f);
  Question().buttonNoThanks->OnClick.Raise();
  scene.Run(3.5f);
  EXPECT_FALSE(player->IsDead());
  EXPECT_TRUE(IsAtStart());
  // A death during the push must not leave the state controller in the state of being pushed, or
  // he couldn't walk after his return.
  EXPECT_TRUE(player->Get<PlinthStateController>().m_currentState == &player->Get<WalkingState>());
}

TEST_F(FloorRules, TheWeakRecoverSooner) {
  Enter("floor_tsunami");
  KeepDry();
  // 100 less 73 is 27. The first two seconds add 3 while he is that weak, and from 30 on each step
  // adds 1.
  static_cast<FloorTsunami_CharacterTraining&>(*training).TakeWaveHit(73);
  for (const int health : {30, 31, 32}) {
    scene.Run(2.01f);
    EXPECT_EQ(training->Health(), health);
  }
}

// --- Speed ---

TEST_F(FloorRules, LevelsRiseOneByOneToTheLast) {
  Enter("floor_lava");
  const auto gain = [this](double points) { training->AddSpeedPoints(static_cast<float>(points)); };
  gain(24);
  EXPECT_EQ(progress->TrainingLevel(), 0);
  // 24 and 1 make 25, the exact end of the first level, so reaching the end counts and not only
  // passing it.
  gain(1);
  EXPECT_EQ(progress->TrainingLevel(), 1) << "just enough is enough";
  // These points would do for more than one level, but each gain lifts him by one at most. The
  // single point after it brings the next.
  gain(400);
  EXPECT_EQ(progress->TrainingLevel(), 2) << "one at a time";
  gain(1);
  EXPECT_EQ(progress->TrainingLevel(), 3);
  double last = 0;
  for (int i = 0; i < 30; ++i) {
    EXPECT_GE(progress->GetLevelEnd(), last);
    last = progress->GetLevelEnd();
    // A gain as large as the level's whole end is enough for one level whatever he had before, so
    // thirty passes climb past the last level and show that it holds there.
    gain(last);
    EXPECT_LE(player->MoveSpeed(), 40);
  }
  EXPECT_EQ(progress->TrainingLevel(), Floor_SpeedTrainingController::LevelCount() - 1);
  EXPECT_EQ(player->MoveSpeed(), 40);

  // It is kept, and whatever else may stand in a saved game does no harm.
  const float points = progress->TrainedSpeed();
  Enter("floor_tsunami");
  EXPECT_EQ(progress->TrainedSpeed(), points);
  // Neither value exists in the game: the level is brought down to the last one, and the map falls
  // back to 0.
  GamePrefs::SetFloorTrainingLevel(77);
  GamePrefs::SetFloorCurrentMap(5);
  Enter("floor_lava");
  EXPECT_EQ(progress->TrainingLevel(), Floor_SpeedTrainingController::LevelCount() - 1);
  EXPECT_EQ(progress->CurrentMap(), 0);
  scene.Run(1);
}

TEST_F(FloorRules, RunningTrainsALittleAndTheTreadmillMore) {
  Enter("floor_lava");
  KeepDry();
  Input::KeyDown(Key::S);
  scene.Run(4);
  Input::KeyUp(Key::S);
  EXPECT_EQ(progress->TrainedSpeed(), 1);
  scene.Run(1);
  Input::KeyDown(Key::W);
  scene.Run(1.7f);  // too short again
  Input::KeyUp(Key::W);
  EXPECT_EQ(progress->TrainedSpeed(), 1);

  Put(track::kStart + kUp * 3.0f, 0.1f);
  player->ToggleTraining();
  EXPECT_FALSE(player->IsTraining()) << "in the air";
  scene.Run(1);
  player->ToggleTraining();
  EXPECT_TRUE(GamePrefs::HasTrainedForFloors());
  scene.Run(0.75f);
  // One step on the treadmill is worth 2 points, on top of the 1 from running.
  EXPECT_EQ(progress->TrainedSpeed(), 3);
  training->AddGainMultiplier(0.5);
  training->m_boost->AddTime();
  scene.Run(0.7f);
  // The next step again starts from 2 points. The boost doubles them and the added 0.5 makes the
  // factor 1.5, so 6 are added to the 3.
  EXPECT_EQ(progress->TrainedSpeed(), 3 + 2 * 2 * 1.5f);

  // He walks off it.
  Input::KeyDown(Key::W);
  EXPECT_TRUE(Until(3, [this] { return !player->IsTraining(); }));
  scene.Run(0.5f);
  Input::KeyUp(Key::W);
  // Once off the treadmill he must have his full speed again, with nothing left that slows him.
  EXPECT_NEAR(Length(Flat(motor->BaseVelocity())), player->MoveSpeed(), 0.3f);

  scene.Run(28);
  training->m_boost->AddTime();
  // The second grant is added to what is left of the first. About 32 seconds have gone by since
  // then, which fits two grants of 120 seconds each.
  EXPECT_NEAR(training->m_boost->SecondsLeft(), 208, 2);
  Enter("floor_tsunami");
  EXPECT_FALSE(training->m_boost->Runs()) << "it belongs to the visit";
  EXPECT_FALSE(player->IsTraining());
}

TEST_F(FloorRules, ATreadmillStandsWhereverHeStands) {
  Enter("floor_lava");
  KeepDry();
  const Vec3 top = track::PieceAt(2);
  // The spots are on the open floor, on top of a piece and near its edge, lower down on both sides
  // of it, on a raised place near the start, and at the start itself.
  for (const Vec3 at : {Vec3(80.3f, 0, 9.4f), top + kUp * track::kTop, top + Vec3(3.8f, track::kTop, 2.4f),
                        top + Vec3(11, 4, 0), top + Vec3(-17.5f, 0.8f, 1), Vec3(7, 4.6f, 0.4f), track::kStart}) {
    // A full second lets him come to rest, since he can't begin to train in the air.
    Put(at, 1);
    const float before = progress->TrainedSpeed();
    player->ToggleTraining();
    scene.Run(3);
    EXPECT_TRUE(player->IsTraining()) << at.x << " " << at.y;
    // At 2 points about every 0.75 seconds, three seconds bring four steps and so 8 points.
    EXPECT_GE(progress->TrainedSpeed(), before + 8);
    EXPECT_LT(FlatDistance(motor->Position(), at), 0.7f);
    player->ToggleTraining();
  }
}

// The wave comes as high as its level: a low one can be jumped.
TEST_F(FloorRules, LowWavesCanBeJumped) {
  Enter("floor_tsunami");
  for (const int level : {3, 4}) {
    // The handler overwrites the level just drawn. In the second pass both handlers are installed,
    // and the newer one has to run last so that 4 remains.
    floor->OnCalled.Add([this, level](int) { floor->floorLevel = level; });
    ASSERT_TRUE(Until(60, [this] { return floor->CalledLevel() > 0; }));
    Put(kOnTheFloor);
    const auto& wave = *training->m_hazard;
    // The wave comes from greater x. He jumps when it is less than 18 metres away, at about x =
    // 80.
    ASSERT_TRUE(Until(30, [&wave] { return wave.object().Active() && wave.Position().x < kOnTheFloor.x + 18; }));
    Input::KeyDown(Key::Space);
    scene.Frames(3);
    Input::KeyUp(Key::Space);
    ASSERT_TRUE(Until(10, [this] { return floor->IsFloorSafe(); }));
    // Level 3 passes below the jump and level 4 hits him. The harmless one goes first, since a hit
    // would lower the health that the next pass starts with.
    EXPECT_EQ(training->Health() > 90, level == 3) << level;
  }
}

TEST_F(FloorRules, ASecondRoomMakesHimSlowerFromTheNextTrainingOn) {
  Enter("floor_lava");
  progress->SetTrainingLevel(10);  // 51 m/s
  player->ApplyTrainingLevel();
  const auto& walking = player->Get<PlinthNormalMovementState>();
  EXPECT_EQ(walking.MaxStableMoveSpeed, 40);
  auto& maps = *FindInScene<Floor_MapController>();
  maps.TeleportToMap(1);
  scene.Run(0.2f);
  EXPECT_TRUE(IsAtStart());
  EXPECT_EQ(walking.MaxStableMoveSpeed, 40);
  player->ToggleTraining();
  player->ToggleTraining();
  // The second room takes 40 off the trained 51, before the limit of 40 is applied. Taken off the
  // limited speed, nothing would be left.
  EXPECT_EQ(walking.MaxStableMoveSpeed, 11);
  progress->SetTrainingLevel(8);
  player->ApplyTrainingLevel();
  // At level 8 less than 2 would remain after taking off 40, so the lower limit holds.
  EXPECT_EQ(walking.MaxStableMoveSpeed, 2) << "never slower";
}

TEST_F(FloorRules, WhoIsAboutToLeaveReadsHowFastHeWillBe) {
  GamePrefs::SetFloorCurrentMap(7);  // a room that is no longer there
  GamePrefs::SetFloorTrainingLevel(8);
  Enter("floor_lava");
  const float fast = player->Get<PlinthNormalMovementState>().MaxStableMoveSpeed;
  EXPECT_EQ(progress->CurrentMap(), 0);
  EXPECT_GT(fast, 20);
  auto& rooms = *UIController::GetElement<Floor_TeleportPopup>();
  rooms.Show();
  std::string said;
  // The texts are joined into one string, so it doesn't matter which label of the popup carries
  // which number.
  for (const Text* text : rooms.object().FindAllBelow<Text>()) said += text->GetText() + "; ";
  EXPECT_NE(said.find(fmt::format("{:.0f} m/s", fast)), std::string::npos) << said;
  // The space in front keeps "12 m/s: too slow!" from passing for a 2.
  EXPECT_NE(said.find(" 2 m/s: too slow!"), std::string::npos) << said;
}

// A child with the fastest legs, at all keys.
TEST_F(FloorRules, NobodyRunsOutOfTheRoom) {
  Enter("floor_lava");
  KeepDry();
  progress->SetTrainingLevel(19);
  player->ApplyTrainingLevel();
  constexpr Key kKeys[] = {Key::W, Key::W, Key::W, Key::A, Key::S, Key::D, Key::Space};
  float farthest = 0;
  for (int i = 0; i < 500; ++i) {
    if (UIElement* popup = BasePopup::FindOpen()) popup->Hide();  // of a shop that he has run into
    // W stands in the list three times out of seven, so by chance he gets forward and reaches the
    // far end.
    const Key key = kKeys[Random::Below(0, 7)];
    Input::KeyDown(key);
    scene.Run(Random::Between(0.05f, 1.5f));
    // In three of ten cases the key stays down, so keys overlap and he also runs diagonally into
    // corners.
    if (Random::Chance(0.7f)) Input::KeyUp(key);
    const Vec3 at = motor->Position();
    farthest = std::max(farthest, at.x);
    ASSERT_TRUE(at.x > -track::kTerraceLength - 1 && at.x < track::kEnd && std::abs(at.z) < track::kHalfWidth &&
                at.y > -0.1f)
        << at.x << " " << at.y << " " << at.z;
  }
  for (const Key key : kKeys) Input::KeyUp(key);
  // Without this the test would also pass if he had only run to and fro near the start.
  EXPECT_GT(farthest, track::kCup);
}

TEST_F(FloorRules, LaddersLeadUpFromTheMiddleOfTheTrack) {
  Enter("floor_tsunami");
  for (const int piece : {0, 3}) {
    const Vec3 top = track::PieceAt(piece);
    Put({top.x, 0, 0});
    // The piece stands at one side of the track, and A leads to greater z, D to smaller.
    const Key way = top.z > 0 ? Key::A : Key::D;
    Input::KeyDown(way);
    // He has to stand on the top. A jump that only reaches the height doesn't count.
    EXPECT_TRUE(Until(5, [&] { return motor->Position().y > track::kTop - 0.05f && motor->StableOnGround(); }))
        << piece;
    Input::KeyUp(way);
  }
}

// --- The cup ---

TEST_F(FloorRules, TheCupIsThereOnceForEachRun) {
  Enter("floor_lava");
  const auto& cups = *wallet->cups;
  const Vec3 cup{track::kCup, 0, 0};
  Put(cup);
  EXPECT_EQ(cups.m_totalMoney, 1);
  // Going away and coming back is not a new run. Only the return to the start brings the cup back.
  Put({track::kCup - 30, 0, 0});
  Put(cup);
  EXPECT_EQ(cups.m_totalMoney, 1);
  Put({track::kPortal, 0, 3});
  EXPECT_TRUE(IsAtStart());
  floor->_cupScript->SetCupMultiplier(3);
  Put(cup);
  // With the multiplier at 3 this cup counts three: 1 and 3 are 4, and the next one makes 7.
  EXPECT_EQ(cups.m_totalMoney, 4);

  // Who dies on the way back begins anew, too.
  player->Dead();
  scene.Run(2.5f);
  ASSERT_TRUE(IsAtStart());
  Put(cup);
  EXPECT_EQ(cups.m_totalMoney, 7);
}

// Also along the walls, and with the fastest legs.
TEST_F(FloorRules, NobodyRunsPastTheCup) {
  Enter("floor_tsunami");
  KeepDry();
  double cups = 0;
  // The slow and the fast level along both walls make four runs. Each must add exactly one cup, so
  // passing it unseen and taking it twice both fail.
  for (const int level : {1, 19}) {
    progress->SetTrainingLevel(level);
    player->ApplyTrainingLevel();
    for (const float z : {-track::kHalfWidth + 0.5f, track::kHalfWidth - 0.5f}) {
      Put({track::kCup - 12, 0, z});
      EXPECT_TRUE(Until(
          15, [this] { return IsAtStart(); },
          [&] {
            Walk({track::kEnd, 0, z});
          }));
      EXPECT_EQ(wallet->cups->m_totalMoney, ++cups) << level << " at " << z;
    }
  }
}

// --- Pets ---

TEST_F(FloorRules, APetForAdvertisementsAlsoJoinsAFullBag) {
  Enter("floor_lava");
  auto& bag = *UIController::GetElement<InventoryListDisplayPopup>();
  // The bag is filled to its limit with copies of one pet.
  bag.AddPets({&kPets->at(0), 0}, true, InventoryListDisplayPopup::kRoom);
  auto& offer = *UIController::GetElement<UnlockPetPopup>();
  auto& zone = *FindInScene<PetUnlockZone>();
  // He can easily pay, so the purchase below can only fail for want of room.
  wallet->gems->AddMoney(9999);
  offer.SetZone(zone);
  offer.Show();
  const auto tap = [&](const char* name) {
    for (ButtonEffectLogic* button : offer.object().FindAllBelow<ButtonEffectLogic>())
      if (button->object().Name() == name) button->OnClick.Raise();
    scene.Run(1.1f);
  };
  tap("Buy");
  EXPECT_EQ(wallet->gems->m_totalMoney, 9999) << "there is no room";
  // The last advertisement hands over the pet. It goes one beyond the limit, and the count of
  // advertisements starts again at 0.
  for (int i = 0; i < zone.m_totalAdAmount; ++i) tap("Watch");
  EXPECT_EQ(bag.Pets().size(), InventoryListDisplayPopup::kRoom + 1u);
  EXPECT_EQ(zone.m_currentAdAmount, 0);
}

// --- All together ---

// Whatever meets whatever else: a moment later he runs again as fast as he should, and floods come one by one.
TEST_F(FloorRules, AThousandRandomActsLeaveNothingBehind) {
  for (const char* name : kFloorScenes) {
    SCOPED_TRACE(name);
    Enter(name);
    auto& maps = *FindInScene<Floor_MapController>();
    int warnings = 0, floods = 0;
    floor->OnWarned.Add([&] { ++warnings; });
    floor->OnHazardOver.Add([&] { ++floods; });
    const std::function<void()> acts[] = {
        [&] { player->ToggleTraining(); },
        [&] { player->ToggleTraining(); },
        [&] {
          motor->SetPosition({Random::Between(0.0f, 300.0f), 0, Random::Between(-3.0f, 3.0f)});
        },
        [&] { motor->SetPosition(track::PieceAt(Random::Below(0, 7)) + kUp * track::kTop); },
        [&] {
          motor->SetPosition({track::kPortal, 0, 0});
        },
        [&] {
          motor->SetPosition({track::kCup, 0, 0});
        },
        [&] {
          motor->SetPosition({40, -30, 0});
        },
        [&] { player->KnockBack(); },
        [&] { player->Dead(nullptr, Random::Chance(0.5f)); },
        [&] { training->AddSpeedPoints(Random::Between(1.0f, 900.0f)); },
        [&] { maps.TeleportToMap(Random::Below(0, 2)); },
        [&] { training->m_boost->AddTime(); },
        [&] { Question().isShow ? Question().buttonRevive->OnClick.Raise() : floor->AbortHazard(); },
        [&] { Input::KeyDown(Key::W); },
        [&] { Input::KeyUp(Key::W); },
        [&] { Input::KeyDown(Key::Space), scene.Frames(), Input::KeyUp(Key::Space); },
    };
    // An act is followed by a pause in seven of ten cases. In the others the next act meets it in
    // the same frame.
    for (int i = 0; i < 1000; ++i) {
      acts[Random::Below(0, static_cast<int>(std::size(acts)))]();
      if (Random::Chance(0.7f)) scene.Run(Random::Between(0.02f, 1.4f));
      // More than one open warning would mean that two floods run side by side.
      ASSERT_LE(warnings - floods, 1);
    }
    // The last act on W may have left it down, and he would then run away from the start during
    // the checks.
    Input::KeyUp(Key::W);
    KeepDry();
    // The order matters: first no new flood may come, then the present one goes.
    Dry();
    scene.Run(12);  // the longest death
    if (player->IsTraining()) player->ToggleTraining();
    if (auto& rooms = *UIController::GetElement<Floor_TeleportPopup>(); rooms.isShow) rooms.Hide();
    Put(track::kStart, 4);
    player->ToggleTraining();  // after it, a new room counts
    scene.Run(0.5f);
    EXPECT_TRUE(player->IsTraining());
    player->ToggleTraining();
    EXPECT_FALSE(player->IsDead());
    EXPECT_FALSE(player->treadMill->object().Active());
    // Deaths, pushes and training may change the motor and its capsule. One that stayed off or a
    // trigger would let him fall through things.
    EXPECT_TRUE(motor->Enabled() && motor->Capsule().Enabled() && !motor->Capsule().IsTrigger());
    EXPECT_NEAR(player->Get<PlinthNormalMovementState>().MaxStableMoveSpeed, player->MoveSpeed(), 0.01f);
    Input::KeyDown(Key::S);
    scene.Run(1);
    Input::KeyUp(Key::S);
    // The fields may look right while he is stuck, so he also has to move.
    EXPECT_LT(motor->Position().x, track::kStart.x - 0.5f);
  }
}

}  // namespace
