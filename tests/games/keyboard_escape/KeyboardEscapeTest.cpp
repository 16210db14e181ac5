#include "DeskRun.h"
#include "collections/ShopHintGesture.h"
#include "collections/pets/InventoryListDisplayPopup.h"
#include "core/lessons/TutorialProgress.h"
#include "core/lessons/TutorialRunner.h"
#include "engine/objects/Lifecycle.h"
#include "games/keyboard_escape/FadingKeyGroupLink.h"
#include "games/keyboard_escape/KB_SpeedLevelAnnouncer.h"
#include "games/keyboard_escape/MoneyAutoSave.h"
#include "ui/markers/TargetIndicator.h"

namespace {

class Desk : public DeskRun<VisitTest> {
 protected:
  Desk() { Enter("keyboard_escape"); }

  void Begin(int room, int level) {
    Levels().SetLevel(level);
    Returns().ReturnToBase();
    KB_RoomRespawnManager::m_currentId = -1;
    scene.Run(1);
    Returns().TeleportToRoom(room);
    scene.Run(0.5f);
  }
  static const TargetIndicator& PinOfTheNextCup() {
    const auto pins = FindAllInScene<TargetIndicator>();
    return **std::ranges::find_if(pins, [](const auto* pin) { return pin->object().Name() == "Next cup"; });
  }
};

// A room is for who is as fast as its door says. Who is a fifth slower is caught.
TEST_F(Desk, ChasersCatchWhoIsTooSlow) {
  for (int room = 0; room < static_cast<int>(kDeskRules->rooms.size()); ++room) {
    const DeskRoom& rules = kDeskRules->rooms[static_cast<std::size_t>(room)];
    Begin(room, rules.Level());
    EXPECT_TRUE(RunThrough(room, room, 30)) << "room " << room + 2 << " at " << Me().Position().x - desk::RoomAt(room);
    if (room < 2) continue;  // there he gets faster while he runs
    scene.Run(1);
    if (IsDead()) Returns().ReturnToBase();
    const int slow = static_cast<int>((rules.asked * 0.8f - DeskRoom::kFirstSpeed) / DeskRoom::kSpeedPerLevel);
    Begin(room, std::max(0, slow));
    EXPECT_FALSE(RunThrough(room, room, 30)) << "room " << room + 2;
    scene.Run(1);
  }
}

// He runs at the pin, and only round the pits.
TEST_F(Desk, ThePinLeadsToTheBestCup) {
  const TargetIndicator& pin = PinOfTheNextCup();
  const auto ahead = [&pin] {
    const Vec3 me = Me().Position();
    const auto& rules = kDeskRules->rooms;
    for (int i = 0; i < 3 * static_cast<int>(rules.size()); ++i) {
      const int room = i / 3;
      const float free = (i % 3 + room) % 2 ? -1.6f : 1.6f, half = rules[static_cast<std::size_t>(room)].pit / 2 + 1;
      const float pit = desk::RoomAt(room) + desk::kSafe + 15 + 16 * static_cast<float>(i % 3);
      if (me.x < pit - half - 7 || me.x > pit + half - 0.5f) continue;
      return Vec3(me.z / free > 0.5f ? pit + half : std::max(pit - half, me.x), 0, free);
    }
    return pin.Position();
  };
  for (const int room : {0, 1, 2, 5}) {
    const DeskRoom& rules = kDeskRules->rooms[static_cast<std::size_t>(room)];
    Levels().SetLevel(rules.Level());
    const double had = Cups().m_totalMoney;
    Until(
        90, [had] { return Cups().m_totalMoney > had || IsDead(); }, [&] { Walk(ahead()); });
    EXPECT_EQ(Cups().m_totalMoney, had + rules.cups) << "room " << room + 2 << ", at " << Me().Position().x;
    scene.Run(1);
  }
}

// Who stops before each pit is fast enough for a room, and yet never gets through.
TEST_F(Desk, WhoFailsAgainAndAgainIsLedToAnEasierCup) {
  const auto leadsOn = [this] {
    Begin(0, kDeskRules->rooms[1].Level());
    return PinOfTheNextCup().Position().x > desk::RoomAt(1);
  };
  const auto die = [](int times) {
    for (int death = 0; death < times; ++death) {
      Me().Get<Parkour_DeathEvent>().Kill();
      Returns().ReturnToBase();
    }
  };
  const auto take = [this](int cups) {
    for (int cup = 0; cup < cups; ++cup) {
      EXPECT_TRUE(RunThrough(0, 0, 30));
      scene.Run(1);
    }
  };
  die(2);
  take(1);
  die(2);
  EXPECT_TRUE(leadsOn()) << "not in a row";
  die(1);
  EXPECT_FALSE(leadsOn());
  take(4);
  EXPECT_TRUE(leadsOn());

  die(3);
  EXPECT_FALSE(leadsOn());
  Levels().SetLevel(0);
  EXPECT_TRUE(leadsOn()) << "reborn, he begins anew";
}

// Else he would die three times for each room between, whenever he comes. Who has got past it will do so again.
TEST_F(Desk, WhoNeverGetsPastARoomIsLedToTheCupBeforeIt) {
  constexpr int kHard = 3;
  const auto begin = [this](int room) { Begin(room, kDeskRules->rooms.back().Level()); };
  for (const bool hasBeenFarther : {false, true}) {
    Levels().SetLevel(0);  // reborn
    if (hasBeenFarther) begin(kHard + 1);
    for (int death = 0; death < 3; ++death) {
      begin(kHard);
      Me().Get<Parkour_DeathEvent>().Kill();
    }
    begin(kHard - 1);
    EXPECT_EQ(PinOfTheNextCup().Position().x > desk::RoomAt(kHard), hasBeenFarther);
  }
}

// Whatever comes and goes, in whatever order, a step gives the product of what is there.
TEST_F(Desk, GainsMultiplyInAnyOrder) {
  KB_Treadmill& treadmill = *Game().m_currentTreadmill;
  auto& pets = *FindInScene<InventoryListDisplayPopup>(Search::All);
  auto& trails = *FindInScene<TrailItemShopPopup>(Search::All);
  struct Source {
    const char* name;
    double factor;
    std::function<void()> begin, end;
  };
  const std::vector<Source> sources{
      {"treadmill", 7,
       [&] {
         treadmill.m_multiValue = 7;
         KB_Treadmill::PlayerEnterTreadmill->Raise(treadmill);
       },
       [&] { KB_Treadmill::PlayerExitTreadmill->Raise(treadmill); }},
      {"trail", 1.35, [&] { trails.Select(3); }, [&] { trails.Select(0); }},
      {"pets", 1.15, [&] { pets.OnMultiplier.Raise(0.15); }, [&] { pets.OnMultiplier.Raise(-0.15); }},
      {"plate", 3, [&] { Cups().AddMoney(23); }, [&] { Cups().AddMoney(-23); }},
  };
  ASSERT_EQ(Training().m_addSpeed, 1);
  std::vector<std::size_t> order{0, 1, 2, 3};
  do {
    double expected = 1;
    for (const std::size_t i : order) {
      sources[i].begin();
      expected *= sources[i].factor;
      EXPECT_NEAR(Training().m_addSpeed, expected, 1e-9) << "with " << sources[i].name;
    }
    for (const std::size_t i : order) {
      sources[(i + 1) % 4].end();
      expected /= sources[(i + 1) % 4].factor;
      EXPECT_NEAR(Training().m_addSpeed, expected, 1e-9) << "without " << sources[(i + 1) % 4].name;
    }
  } while (std::ranges::next_permutation(order).found);
}

// The treadmill beside a cup costs an advertisement, and only until he is back at the base.
TEST_F(Desk, LockedTreadmillsOpenForWhoWatches) {
  WatchedAds& ads = WatchedAds::Offer();
  KB_Treadmill& treadmill = *Game().m_cupTriggers[0]->m_treadmillx2;
  const auto stand = [&] {
    Me().SetPosition(treadmill.Position() + kUp * 0.3f);
    scene.Run(0.5f);
  };
  stand();
  EXPECT_FALSE(Training().IsTraining);
  ads.atOnce = false;
  treadmill.m_interact->Interact();
  ASSERT_TRUE(ads.end);
  Me().SetPosition({desk::RoomAt(0) + 5, 0.5f, 0});
  scene.Run(0.5f);
  ads.end();  // he has gone on meanwhile: it is open, and he doesn't train from afar
  EXPECT_TRUE(treadmill.IsUnlocked());
  EXPECT_FALSE(Training().IsTraining);
  stand();
  EXPECT_TRUE(Training().IsTraining);
  treadmill.Relock();  // under his feet
  EXPECT_FALSE(Training().IsTraining);
  EXPECT_EQ(Training().GetBonusStat(BonusStats::Treadmill)->m_stat->Value(), 1);

  // That of the base takes two, stays his, and the lesson leads there.
  const auto all = FindAllInScene<KB_Treadmill>();
  KB_Treadmill& best = **std::ranges::find_if(all, [](const auto* t) { return t->m_multiValue == 5; });
  ads.atOnce = true;
  scene.Run(2);
  best.m_interact->Interact();
  EXPECT_FALSE(best.IsUnlocked());
  scene.Run(2);
  best.m_interact->Interact();
  EXPECT_TRUE(best.IsUnlocked());
  EXPECT_EQ(Game().m_currentTreadmill, &best);
  Returns().ReturnToBase();
  EXPECT_TRUE(best.IsUnlocked());
}

TEST_F(Desk, TheGoldenKeyboardComesAndGoes) {
  const KB_Treadmill& usual = *Game().m_currentTreadmill;
  KB_AdminKeyboardEvent& event = *Game().m_adminEvent;
  event.m_boardEvent->OnWatched.Raise();
  EXPECT_EQ(event.m_countdownScript->GetRemainingSeconds(), 120);
  event.m_boardEvent->OnWatched.Raise();
  ASSERT_TRUE(Until(3, [&] { return event.IsRunning(); }));
  EXPECT_EQ(Game().m_currentTreadmill, Game().m_adminTreadmill);
  Me().SetPosition(Game().m_adminTreadmill->Position() + kUp * 0.4f);
  scene.Run(0.5f);
  EXPECT_EQ(Training().m_addSpeed, 10);
  scene.Run(120);
  EXPECT_FALSE(event.IsRunning());
  EXPECT_FALSE(Training().IsTraining) << "it has gone from under him";
  EXPECT_EQ(Game().m_currentTreadmill, &usual);
  EXPECT_NEAR(event.m_countdownScript->GetRemainingSeconds(), 300, 2);
}

// Keys are there for the room in which he is and those that he sees.
TEST_F(Desk, KeysFollowThePlayer) {
  const auto shown = [] {
    std::string rooms;
    for (const auto& room : Game().m_rooms) rooms += room->m_boxGroups.front()->Enabled() ? '1' : '0';
    return rooms;
  };
  EXPECT_EQ(shown(), "110000000");
  for (const float x : {-3.0f, 0.0f, 3.0f}) {  // he turns back in the door
    Me().SetPosition({desk::RoomAt(1) + x, 0.5f, desk::DoorAt(1)});
    scene.Run(0.2f);
    Me().SetPosition({desk::RoomAt(1) - 4, 0.5f, desk::DoorAt(1)});
    scene.Run(0.2f);
    EXPECT_EQ(shown(), "111000000") << x;
  }
  Returns().TeleportToRoom(3);
  scene.Run(0.2f);
  EXPECT_EQ(shown(), "000111000");
  Returns().TeleportToRoom(7);
  scene.Run(0.2f);
  EXPECT_EQ(shown(), "000000011");
  Game().ToggleKeyboard();
  EXPECT_EQ(shown(), "000000000");
  Game().ToggleKeyboard();
  Returns().TeleportToRoom(6);
  scene.Run(0.2f);
  EXPECT_EQ(shown(), "000000111");
}

// Some keys over a pit bear him for a while, again and again.
TEST_F(Desk, KeysOverPitsComeBack) {
  const auto& keys = *FindInScene<FadingKeyGroupLink>();
  const auto isThere = [&keys] { return keys.m_group->Enabled() && keys.Get<BoxCollider>().Enabled(); };
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(Until(8, isThere));
    EXPECT_TRUE(Until(8, [&] { return !isThere(); }));
  }
}

// Who is caught in the last room gets a lead there by training on. Faster still he would only fly past what he aims at.
TEST_F(Desk, NobodyGetsMuchFasterThanTheLastRoomAsks) {
  const auto speedAt = [](int level) {
    Levels().SetLevel(level);
    return Me().Get<PlinthNormalMovementState>().MaxStableMoveSpeed;
  };
  const int fastest = kDeskRules->FastestLevel();
  EXPECT_GT(speedAt(fastest), 1.04f * kDeskRules->rooms.back().asked);
  EXPECT_LT(speedAt(fastest), 24.5f);
  EXPECT_EQ(speedAt(fastest + 30), speedAt(fastest));
}

// However fast he is, the bottom of a pit is the end.
TEST_F(Desk, NobodyLeavesAPitBelowItsFence) {
  Levels().SetLevel(60);
  for (General_BotChase* chaser : FindAllInScene<General_BotChase>()) chaser->object().SetActive(false);
  for (const int room : {0, 7})
    for (const Key aside : {Key::A, Key::D}) {
      Returns().ReturnToBase();
      Returns().TeleportToRoom(room);
      scene.Run(0.1f);
      const float side = aside == Key::A ? 1.0f : -1.0f;  // seen along the rooms
      const float pit = desk::RoomAt(room) + desk::kSafe + 15 + 16 * ((room % 2 ? 1.0f : -1.0f) == side ? 0 : 1);
      Me().SetPosition({pit, 0.1f, -side});
      float farthest = 0;
      EXPECT_TRUE(Until(
          1.5f, [] { return IsDead(); },
          [&] {
            Hold(aside, true);
            farthest = std::max(farthest, std::abs(Me().Position().z));
          }))
          << room;
      EXPECT_LT(Me().Position().y, -1) << room;
      EXPECT_LT(farthest, desk::kWide / 2) << room;
      scene.Run(0.2f);
    }
}

TEST_F(Desk, WhoHasLeftTheWorldIsBackAtTheBaseAndInNoRoom) {
  Returns().TeleportToRoom(3);
  scene.Run(0.2f);
  ASSERT_EQ(KB_RoomRespawnManager::GetCurrentRoomNumber(), 4);
  Me().SetPosition({desk::RoomAt(3), -4, 200});
  EXPECT_TRUE(Until(10, [] { return IsAtBase(); }));
  EXPECT_EQ(KB_RoomRespawnManager::GetCurrentRoomNumber(), 0);
}

TEST_F(Desk, ReturnsToWhereHeHasCome) {
  auto& death = Me().Get<Parkour_DeathEvent>();
  death.Kill();  // at the base nobody is asked
  scene.Run(0.4f);
  EXPECT_TRUE(IsDead());
  scene.Run(0.3f);
  EXPECT_FALSE(IsDead());
  EXPECT_FALSE(FindInScene<Kestrin_RevivePopup>());

  // For an advertisement he gets past a room, and is promised nothing in the last one.
  // Caught before it is over, he gets up there.
  WatchedAds& ads = WatchedAds::Offer();
  for (const auto& [room, next] : {std::pair(2, 3), {6, 7}}) {
    Returns().TeleportToRoom(room);
    scene.Run(2);
    ads.atOnce = room != 2;
    Game().m_cupTriggers[static_cast<std::size_t>(room)]->m_eventInteract->Interact();
    if (!ads.atOnce) {
      death.Kill();
      scene.Run(2);
      ads.end();
      scene.Run(6);
      EXPECT_FALSE(IsDead());
    }
    scene.Run(0.2f);
    EXPECT_EQ(KB_RoomRespawnManager::m_currentId, next);
    EXPECT_GT(Me().Position().x, desk::RoomAt(next));
  }
  EXPECT_EQ(ads.asked.size(), 2u);
  EXPECT_FALSE(Returns().HasNextRoom());
  EXPECT_FALSE(Game().m_cupTriggers.back()->m_eventInteract);

  Returns().TeleportToRoom(4);  // behind him: the farthest one counts
  scene.Run(0.2f);
  EXPECT_EQ(KB_RoomRespawnManager::GetCurrentRoomNumber(), 8);
}

TEST_F(Desk, WhoPaysHasItAtOnce) {
  WatchedAds::Offer();
  Cups().AddMoney(3);
  // A room, for cups; for a dearer one he has too few.
  scene.Run(0.5f);
  Do("tap Shops/Rooms");
  scene.Run(0.5f);
  Do("tap Room 4/Buy");
  EXPECT_TRUE(IsAtBase());
  Do("tap Room 3/Buy");
  EXPECT_EQ(Cups().m_totalMoney, 1);
  scene.Run(0.5f);
  EXPECT_EQ(KB_RoomRespawnManager::GetCurrentRoomNumber(), 2);
  EXPECT_FALSE(FindInScene<KB_TeleportPopup>());

  // The pad beside a cup pays twice as much.
  const KB_RoomCupTrigger& cup = *Game().m_cupTriggers[1];
  Me().SetPosition(cup.m_adZone->Position() + kUp * 0.1f);
  EXPECT_TRUE(Until(3, [] { return IsAtBase(); }));
  EXPECT_EQ(Cups().m_totalMoney, 1 + 2 * 3);

  // A lent coil stays with him when he runs over the strip where he may try one.
  const auto& coil = *FindInScene<GearBonusButton>();
  const auto& strip = *FindInScene<GearBonusZone>();
  const auto cross = [&] {
    Me().SetPosition(strip.Position());
    scene.Run(0.3f);
    EXPECT_TRUE(coil.m_gear->IsEquipped());
    Me().SetPosition(desk::kSpawn);
    scene.Run(0.3f);
  };
  cross();
  EXPECT_FALSE(coil.m_gear->IsEquipped());
  scene.Run(1);
  Do("tap Speed coil");
  EXPECT_TRUE(coil.m_gear->IsEquipped());
  cross();
  EXPECT_TRUE(coil.m_gear->IsEquipped());
  scene.Run(60);
  EXPECT_FALSE(coil.m_gear->IsEquipped());
}

TEST_F(Desk, TheStripLendsACoilWithoutAdvertisements) {
  GamePrefs::SetRewardButtonOn(false);
  Enter("keyboard_escape");
  const auto& coil = *FindInScene<GearBonusButton>(Search::All);
  for (const bool isOn : {true, false, true}) {
    Me().SetPosition(isOn ? FindInScene<GearBonusZone>()->Position() : desk::kSpawn);
    scene.Run(0.3f);
    EXPECT_EQ(coil.m_gear->IsEquipped(), isOn);
  }
}

// On the strip and for an advertisement, with and without a new level, which takes off all that he wears.
TEST_F(Desk, TheCoilMakesHimFaster) {
  WatchedAds::Offer();
  const auto speedAlongTheBase = [&] {  // past the strip
    Me().SetPosition({-24, 0.1f, -5.8f});
    float fastest = 0;
    Until(
        1, [&] { return Me().Position().x > -12; },
        [&] {
          Hold(Key::W, true);
          fastest = std::max(fastest, Length(Flat(Me().BaseVelocity())));
        });
    return fastest;
  };
  Levels().SetLevel(0);
  EXPECT_NEAR(speedAlongTheBase(), 6, 0.2f);
  Me().SetPosition(FindInScene<GearBonusZone>()->Position() + Vec3(-2.5f, 0.1f, 0));
  float onStrip = 0;
  Until(
      0.4f, [] { return false; },
      [&] {
        Hold(Key::W, true);
        onStrip = std::max(onStrip, Length(Flat(Me().BaseVelocity())));
      });
  EXPECT_NEAR(onStrip, 11, 0.2f);

  scene.Run(0.5f);
  Do("tap Speed coil");
  const auto& coil = *FindInScene<GearBonusButton>()->m_gear;
  for (const int level : {0, 1, 5}) {
    Levels().SetLevel(level);
    scene.Frames(2);
    EXPECT_TRUE(coil.IsEquipped()) << level;
    const float speed = speedAlongTheBase();  // which may bring him another level
    EXPECT_NEAR(speed, 11 + 0.6f * static_cast<float>(Levels().m_currentLevel), 0.2f) << level;
  }
  scene.Run(60);
  Levels().SetLevel(5);
  EXPECT_NEAR(speedAlongTheBase(), 9, 0.4f) << "it was lent for a minute";

  Do("tap Speed coil");
  Enter("keyboard_escape");
  EXPECT_NEAR(speedAlongTheBase(), 9, 0.4f) << "it stays where he has left";
}

// Now and then the hand taps at what he can afford: boosts first, then trails, which he can hear before he buys one.
TEST_F(Desk, TheHandPointsAtWhatHeCanAfford) {
  const auto& hints = *FindInScene<ShopHintGesture>();
  const auto& boosts = *FindInScene<StockItemShopPopup>(Search::All);
  Cups().AddMoney(boosts.Tab(0).Pet()->m_cupPrice);
  const auto shops = FindAllInScene<Column>();
  const auto column = std::ranges::find_if(shops, [](const Column* c) { return c->object().Name() == "Shops"; });
  const Rect& button = *(*column)->object().FindChild("Boosts")->rect();
  ASSERT_TRUE(Until(61, [&hints] { return hints.m_gesture2->Shows(); }));
  scene.Frames(2);
  EXPECT_LT(glm::distance(hints.m_gesture2->Tip(), Vec2(button.Middle())), button.Width());

  std::string heard;
  TrailButtonEvent->Add([&heard](const TrailItem& trail) { heard += trail.m_itemName; });
  Do("tap Shops/Trails");
  scene.Run(0.5f);
  Do("tap Lemonade/Can be heard");
  EXPECT_EQ(heard, "Lemonade");
}

// Children tap twice, and run on at once. Below "Close" lies a button that begins an advertisement.
TEST_F(Desk, AShopCatchesASecondTapButNoThumb) {
  const WatchedAds& ads = WatchedAds::Offer();
  const Vec2 thumb = Vec2(Screen::Width(), Screen::Height()) * Vec2(0.3f, 0.2f);
  for (auto* shop : FindAllInScene<ShopCanvasPanel>()) {
    shop->Show();
    scene.Run(0.5f);
    const Vec2 close(shop->dialog->CloseButton()->rect().Middle());
    Tap(close);
    Tap(close);
    EXPECT_FALSE(shop->isShow);
    EXPECT_TRUE(ads.asked.empty()) << shop->object().Name();
    const Vec3 stood = Me().Position();
    Input::PointerDown(1, thumb);
    scene.Frames();
    Input::PointerMoved(1, thumb + Vec2(0, 100));
    scene.Run(0.3f);
    EXPECT_GT(FlatDistance(Me().Position(), stood), 0.5f) << shop->object().Name();
    Input::PointerUp(1, thumb);
    scene.Run(1);
  }
}

// In the first rooms one has a head start, and whoever goes back meanwhile is let be.
TEST_F(Desk, NobodyIsHuntedWhoHasLeft) {
  const General_BotChase& chaser = *FindInScene<General_BotChase>();
  const Vec3 post = chaser.Position(), inside{desk::kSafe + 12, 0.5f, 2.5f}, outside{desk::kSafe - 5, 0.5f, 0};
  Me().SetPosition(inside);
  scene.Run(4.5f);
  EXPECT_TRUE(chaser.m_cnt->object().Active());
  Me().SetPosition(outside);
  scene.Run(3);
  EXPECT_FALSE(chaser.m_cnt->object().Active());
  EXPECT_FALSE(chaser.Target());
  EXPECT_LT(Distance(chaser.Position(), post), 0.1f);
  Me().SetPosition(inside);
  EXPECT_TRUE(Until(5.5f, [&] { return chaser.Target() != nullptr; }));
  scene.Run(0.3f);
  Me().SetPosition(outside);  // it drives home past him, and does him no harm
  scene.Run(8);
  EXPECT_FALSE(IsDead());
  EXPECT_LT(Distance(chaser.Position(), post), 1);
}

TEST_F(Desk, WhoReadsKeepsHisHeadStart) {
  const General_BotChase& chaser = *FindInScene<General_BotChase>();
  Me().SetPosition({desk::kSafe + 12, 0.5f, 2.5f});
  scene.Run(2);
  Do("tap Menu");
  scene.Run(10);
  Do("tap Settings popup/Close");
  scene.Run(2);
  EXPECT_FALSE(chaser.Target());
  EXPECT_TRUE(Until(2, [&chaser] { return chaser.Target() != nullptr; }));
}

// The lesson leads to the treadmill, but nobody is called back from a run.
TEST_F(Desk, LessonsWaitAtTheBase) {
  const auto isTaught = [] { return FindInScene<TutorialRunner>() != nullptr; };
  ASSERT_TRUE(RunThrough(0, 0, 40));
  scene.Run(1);
  EXPECT_EQ(TutorialProgress::Checkpoint(), 1);
  EXPECT_TRUE(isTaught());
  Returns().TeleportToRoom(1);
  scene.Run(0.5f);
  EXPECT_FALSE(isTaught());
  Returns().ReturnToBase();
  scene.Run(0.5f);
  EXPECT_TRUE(isTaught());
  Me().SetPosition(Game().m_currentTreadmill->Position() + kUp * 0.3f);
  EXPECT_TRUE(Until(60, [] { return TutorialProgress::IsFinished(); }));
  EXPECT_GE(Levels().m_currentLevel, 3);
}

double StoredPoints() { return MiniGamePrefs::GetDoubleFor("speed_points", GamePrefs::CurrentMinigame, "0"); }

// The phone ends the program without a word: all but the last second is there the next time.
TEST_F(Desk, PointsOutlastASuddenEnd) {
  Me().SetPosition(Game().m_currentTreadmill->Position() + kUp * 0.3f);
  for (int second = 0; second < 20; ++second) {
    const int level = Levels().m_currentLevel;
    const double before = Training().m_addValue->m_totalMoney;
    scene.Run(1.05f);
    if (Levels().m_currentLevel == level) {
      EXPECT_GE(StoredPoints(), before);
    }
    EXPECT_GT(StoredPoints() + Levels().m_currentLevel, 0);
  }
}

// Points are too many to be kept each time; a phone that is put away must not cost any.
TEST_F(Desk, PointsOutlastAPause) {
  Training().m_addValue->AddMoney(13.5);
  EXPECT_EQ(StoredPoints(), 0);
  Lifecycle::ApplicationPaused(true);
  EXPECT_EQ(StoredPoints(), 13.5);
  Lifecycle::ApplicationPaused(false);
  Training().m_addValue->AddMoney(9);  // 22.5 of 20
  EXPECT_EQ(StoredPoints(), 2.5);
  EXPECT_EQ(Levels().m_currentLevel, 1);
}

TEST_F(Desk, RebirthsEndWithTheList) {
  GamePrefs::SetRebirthCount(23);  // of a longer list
  Enter("keyboard_escape");
  auto& rebirth = *FindInScene<RebirthScript>(Search::All);
  Levels().SetLevel(60);
  EXPECT_FALSE(rebirth.CanRebirth());
  EXPECT_FALSE(rebirth.m_rebirthButton->object().ActiveSelf());
  EXPECT_FALSE(rebirth.m_price->object().ActiveSelf()) << "promises more";
  GamePrefs::SetRebirthCount(6);
  Enter("keyboard_escape");
  EXPECT_EQ(Levels().m_currentLevel, 60);
  auto& last = *FindInScene<RebirthScript>(Search::All);
  EXPECT_TRUE(last.CanRebirth());
  last.m_rebirthButton->OnClick.Raise();
  Enter("keyboard_escape");
  EXPECT_EQ(Levels().m_currentLevel, 0);
}

// At top speed they help only as long as a rebirth asks for more levels.
TEST_F(Desk, NoAdvertisementSellsPointsThatDoNothing) {
  const auto offers = [] {
    const auto twice = [](const CooldownButton* button) { return button->object().Name() == "Twice the training"; };
    const auto opens = [](const EventInteract* treadmill) { return treadmill->nameIndicator == "Open"; };
    return std::array{std::ranges::any_of(FindAllInScene<CooldownButton>(), twice),
                      std::ranges::any_of(FindAllInScene<EventInteract>(), opens),
                      FindInScene<KB_SpeedAdZone>() != nullptr, Game().m_adminEvent->m_boardEvent->IsOffered()};
  };
  constexpr std::array kAll{true, true, true, true}, kNone{false, false, false, false};
  const int fastest = kDeskRules->FastestLevel(), rebirths = static_cast<int>(kDeskRules->rebirthLevels.size()) - 1;
  Levels().SetLevel(fastest - 1);
  EXPECT_EQ(offers(), kAll);
  Levels().SetLevel(fastest);
  EXPECT_EQ(offers(), kNone);
  Enter("keyboard_escape");
  EXPECT_EQ(offers(), kNone);
  Game().m_adminEvent->StartEvent();
  Game().m_adminEvent->EndEvent();
  EXPECT_EQ(offers(), kNone) << "the golden keyboard has gone";
  FindInScene<RebirthScript>(Search::All)->m_rebirthButton->OnClick.Raise();
  EXPECT_EQ(offers(), kAll);
  Game().m_adminEvent->StartEvent();
  Levels().SetLevel(1);
  EXPECT_FALSE(offers().back()) << "it is there already";

  // What he has opened is his as long as ever.
  WatchedAds::Offer();
  const KB_Treadmill& treadmill = *Game().m_cupTriggers[0]->m_treadmillx2;
  treadmill.m_interact->Interact();
  Levels().SetLevel(fastest);
  EXPECT_TRUE(treadmill.object().Active());
  Returns().ReturnToBase();
  EXPECT_FALSE(treadmill.object().Active());

  GamePrefs::SetRebirthCount(rebirths - 1);
  Enter("keyboard_escape");
  const int asked = kDeskRules->rebirthLevels.at(static_cast<std::size_t>(rebirths) - 1);
  Levels().SetLevel(fastest);
  EXPECT_EQ(offers(), asked > fastest ? kAll : kNone);
  Levels().SetLevel(std::max(asked, fastest));
  EXPECT_EQ(offers(), kNone);

  GamePrefs::SetRewardButtonOn(false);
  Enter("keyboard_escape");
  Levels().SetLevel(0);
  EXPECT_EQ(offers(), kNone);
}

TEST(SpeedLevels, AreLoggedLessAndLess) {
  constexpr struct {
    int rebirth, level;
    bool logged;
  } kCases[] = {{0, 7, true},  {1, 10, true}, {2, 7, false}, {2, 0, true},  {0, 13, false},
                {0, 40, true}, {3, 50, true}, {0, 55, true}, {2, 55, true}, {1, 53, false}};
  for (const auto& [rebirth, level, logged] : kCases)
    EXPECT_EQ(KB_SpeedLevelAnnouncer::IsLogged(rebirth, level), logged) << rebirth << ", " << level;
}

TEST_F(Desk, BotsRunForTenMinutes) {
  const auto& bots = Returns().m_deaths;
  ASSERT_EQ(bots.size(), 6u);
  std::vector<int> returns(bots.size()), still(bots.size());  // the latter in seconds
  std::vector<float> farthest(bots.size());
  std::vector<Vec3> before(bots.size());
  int objects = 0;
  for (int second = 0; second < 600; ++second) {
    scene.Run(1);
    if (second == 300) objects = Lifecycle::LiveObjects();
    for (std::size_t i = 0; i < bots.size(); ++i) {
      const Vec3 at = bots[i]->Position();
      farthest[i] = std::max(farthest[i], at.x);
      returns[i] += at.x < before[i].x - 40;
      still[i] = Distance(at, before[i]) < 1 ? still[i] + 1 : 0;
      EXPECT_NE(still[i], 10) << bots[i]->object().Name() << " is stuck at " << at.x;
      before[i] = at;
    }
  }
  for (std::size_t i = 0; i < bots.size(); ++i) EXPECT_GE(returns[i], 1) << bots[i]->object().Name() << farthest[i];
  EXPECT_LT(Lifecycle::LiveObjects(), objects + 60);
}

}  // namespace
