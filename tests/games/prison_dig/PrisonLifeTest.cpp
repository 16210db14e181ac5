/*
 * Tests life in the prison over the parts of its day: cellmates and sellers keeping their hours,
 * trade, lunch, the guard at night, getting out, and doors that open for an advertisement. A test
 * enters at a chosen part of the day with the tutorial done, goes or is set down somewhere, and
 * then aims and taps as a player does. Places are given relative to the hole in the cell and
 * turned into the world by Spot. Where the time of day matters, it waits with a limit until the
 * clock of the game gets there.
 */
#include "characters/player/PlayerSpawnReset.h"
#include "core/UINotify.h"
#include "core/ads/WatchedAds.h"
#include "engine/graphics/Surroundings.h"
#include "engine/graphics/View.h"
#include "engine/interface/Text.h"
#include "gameplay/screen/WinPopup.h"
#include "games/prison_dig/PrisonPlay.h"
#include "games/prison_dig/building/Dig_Doors.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/digging/Dig_CarpetInteract.h"
#include "games/prison_dig/digging/Dig_Pickups.h"
#include "games/prison_dig/inmates/Dig_Bots.h"
#include "games/prison_dig/inmates/Dig_Chef.h"
#include "games/prison_dig/inmates/Dig_Guard.h"
#include "games/prison_dig/screen/Dig_TradePopup.h"
#include "games/prison_dig/screen/Dig_UIGame.h"
#include "ui/UIController.h"

#include <set>

namespace {

// Places are those of the building: 0 is the hole in his cell.
Vec3 Spot(Vec3 at) { return prison::kHole + at; }

// His door is at z = 5, which is also the border that IsInCell goes by. The way from his cell to
// the canteen leads over the three points after it.
constexpr Vec3 kDoor{0, 1.3f, 5}, kBeforeCell{0, 0, 7}, kCorner{10, 0, 7}, kGate{10, 0, 17};

}  // namespace

// Who knows the game already, at any time of the day.
class PrisonLife : public PrisonPlay {
 protected:
  // The preferences are set before the prison is entered, as it starts from them. Tests that try
  // several cases call this again for each, so that none begins with what the last one left.
  void EnterAt(Data::PartOfDay part, int shovel = 0) {
    GamePrefs::CurrentMinigame = 24;
    GamePrefs::SetTutorialStep(4);
    GamePrefs::SetDigDayPart(part);
    GamePrefs::SetDigShovelLevel(shovel);
    EnterPrison();
  }

  static MoneyController& Money() { return *Dig_GameManager::Instance->uiGame->moneyController; }
  static Dig_RoomManager& Rooms() { return *Dig_RoomManager::Instance; }
  static Dig_Guard& Guard() { return *Rooms().guard; }
  static Dig_Prisoner& Seller(std::size_t room) { return Rooms().roomNpcSells[room]->GetPrisoner(); }
  static bool IsInCell() { return (Me().Position() - prison::kHole).z < 5; }

  void StandAt(Vec3 place, float yaw = 0) {
    // Set down without walking, so no door or guard on the way matters. The few frames let the
    // world take notice of him.
    PlayerSpawnReset::Instance->TeleportPlayer(Spot(place), Yaw(yaw));
    scene.Frames(5);
  }
  // Through the door of his cell, which he opens by hand, if nobody else has.
  void LeaveCell() {
    // Round by the side of the cell and not straight to the door, as the hole is at the origin.
    GoAll({Spot({-2.2f, 0, -2.6f}), Spot({-2.2f, 0, 2.4f}), Spot({0, 0, 4})});
    Aim(Spot(kDoor), 3);
    // A cellmate may have opened the door already. With nothing to use before him there is no tap.
    if (Prisoner().AimedInteract()) Do("tap Use");
    scene.Run(0.6f);
    Go(Spot(kBeforeCell));
  }
};

// --- Alone ---

TEST_F(PrisonLife, CellmatesLiveAllPartsOfTheDay) {
  EnterAt(Data::Morning);
  struct Life {
    std::set<int> places;
    bool digs = false;
  };
  const auto& mates = Dig_MapController::Instance->ais;
  ASSERT_GE(mates.size(), 3u);
  std::vector<Life> lives(mates.size());
  // Ten minutes, looked at once a second, have to be enough for each cellmate to be seen in the
  // right place in all four parts of the day.
  for (int second = 0; second < 600; ++second) {
    scene.Run(1);
    for (std::size_t i = 0; i < mates.size(); ++i) {
      const Vec3 at = mates[i]->Position() - prison::kHole;
      const bool eats = std::abs(at.x) < 8 && std::abs(at.z - 17) < 8, isHome = at.z<5, strolls = at.z> 5 && at.z < 9;
      // Indexed by the part of the day, so the order has to be that of Data::PartOfDay: they
      // stroll before the cells, eat, and are at home for the other two.
      const bool isThere[] = {strolls, eats, isHome, isHome};
      if (isThere[Data::DayPart()]) lives[i].places.insert(Data::DayPart());
      // Digging counts at any time of the day, and once seen it stays true.
      lives[i].digs |= mates[i]->object().FindBelow<Animator>()->IsPlaying("dig");
      EXPECT_GT(at.y, -11) << "a cellmate has left the world";
    }
  }
  for (const Life& life : lives) {
    EXPECT_EQ(life.places.size(), 4u);
    EXPECT_TRUE(life.digs);
  }
  // The player digs nothing here, so the animation alone isn't enough: the cellmates must have
  // changed the earth.
  EXPECT_GT(Earth().Changes(), 0);
}

TEST_F(PrisonLife, AllButTheMagpieGoToLunchAndBack) {
  EnterAt(Data::Morning);
  const auto isInCanteen = [](const Dig_Prisoner& who) {
    const Vec3 at = who.Position() - prison::kHole - Vec3(0, 0, 17);
    return std::max(std::abs(at.x), std::abs(at.z)) < 8;
  };
  std::vector<Vec3> homes;
  // Taken in the morning, while they are still in their cells, to compare with where they stand
  // after lunch.
  for (std::size_t i = 0; i < 6; ++i) homes.push_back(Seller(i).Position());
  ASSERT_TRUE(Until(60, [] { return Data::DayPart() == Data::Lunch; }));
  // The time that they have for the way to the canteen.
  scene.Run(12);
  for (std::size_t i = 0; i < 6; ++i) {
    EXPECT_TRUE(isInCanteen(Seller(i))) << i;
    // Who is away from his cell can't be traded with, and below he can again.
    EXPECT_FALSE(Seller(i).canInteract);
  }
  EXPECT_FALSE(isInCanteen(Rooms().roomNpcBuy->GetPrisoner()));
  ASSERT_TRUE(Until(60, [] { return Data::DayPart() == Data::Afternoon; }));
  scene.Run(12);
  for (std::size_t i = 0; i < 6; ++i) {
    EXPECT_LT(Distance(Seller(i).Position(), homes[i]), 3) << i;
    EXPECT_TRUE(Seller(i).canInteract);
  }
}

// --- Trade ---

TEST_F(PrisonLife, BuysThroughTheBars) {
  EnterAt(Data::Afternoon);
  Dig_Prisoner& seller = Seller(0);
  const Dig_ItemTool_SO& offer = *seller.GetOffer();
  StandAt({0, 0, 7});
  const Vec3 front = seller.transform().object().Parent()->Position();
  // The greater part of the direction from the cell to the middle of the building tells which way
  // its bars face, and so which of the two places beside them he takes.
  const Vec3 out = Normalized(Flat(prison::kHole + Vec3(0, 0, 17) - front));
  const bool isNorth = std::abs(out.z) > std::abs(out.x);
  PlayerSpawnReset::Instance->TeleportPlayer(front + (isNorth ? Vec3(-1.9f, 0, -1) : Vec3(-1, 0, -1.9f)), kNoRotation);
  // Aims anew at each try, so that a seller who moves is followed until he is the one that Use
  // would reach.
  const auto buy = [&] {
    ASSERT_TRUE(Until(20, [&] {
      Aim(seller.Position() + kUp * 1.2f, 3);
      return Prisoner().AimedInteract() == &seller;
    }));
    Do("tap Use");
    scene.Run(0.6f);
    ASSERT_EQ(BasePopup::FindOpen(), UIController::GetElement<Dig_TradePopup>());
    Do("tap Trade");
    scene.Run(0.6f);
  };
  // One coin short: the tap on Trade must change nothing, and the popup stays open until it is
  // hidden below.
  Money().AddMoney(offer.price - 1);
  buy();
  EXPECT_EQ(Data::ShovelLevel(), 0);
  UIController::GetElement<Dig_TradePopup>()->Hide();
  scene.Run(0.5f);
  // Now he has the exact price, which must be enough. It leaves him with 0, the popup closes by
  // itself, and the seller offers the next thing.
  Money().AddMoney(1);
  buy();
  EXPECT_EQ(Data::ShovelLevel(), 1);
  EXPECT_EQ(Money().m_totalMoney, 0);
  EXPECT_FALSE(BasePopup::FindOpen());
  EXPECT_EQ(seller.GetOffer()->itemId, 2);
}

// An upright phone shows little more than the width of a bubble.
TEST_F(PrisonLife, WhatIsSaidStaysWithinThePictureAndBelowHisTasks) {
  EnterAt(Data::Afternoon);
  const Rect& tasks = *Buttons().object().FindChild("Quest")->Child(0).rect();
  scene.Run(1);  // they unfold
  StandAt({4.2f, 0, 1.2f}, 90);
  const Transform& magpie = *Rooms().GetBuyerTransform();
  // Straight at him, then one unit to each side, below and above, as the bubble has to stay in the
  // picture while the view turns away from him.
  for (const Vec3 aside : {kZero, Vec3(0, 0, 1), Vec3(0, 0, -1), Vec3(0, -1, 0), Vec3(0, 1, 0)}) {
    // He has to be aimed at first, so that he speaks. The look aside comes after that.
    ASSERT_TRUE(Until(20, [&] {
      Aim(magpie.Position() + kUp * 1.2f, 3);
      return Prisoner().AimedInteract() == magpie.object().Find<Dig_Prisoner>();
    }));
    Aim(magpie.Position() + kUp * 1.2f + aside, 3);
    scene.Run(0.1f);
    int seen = 0;
    for (const Text* words : FindAllInScene<Text>()) {
      if (words->object().Name() != "Words") continue;
      ++seen;
      const Rect& bubble = *words->rect().Parent();
      for (const Vec2 corner : {bubble.Min(), bubble.Max()}) {
        // In clip space a point is in the picture when x and y are both between -w and w. That
        // also rules out points behind the camera, where w is negative.
        const Vec4 at = View::Current().toClip * Vec4(bubble.transform().ToWorld({corner, 0}), 1);
        EXPECT_LT(std::max(std::abs(at.x), std::abs(at.y)), at.w) << aside.y << " " << aside.z;
        // From clip space to pixels, where the tasks are measured: a y / w of 0.5 on a screen 1000
        // high gives (0.5 + 1) / 2 * 1000 = 750. The bubble has to stay below the lower edge of
        // the tasks.
        EXPECT_LT((at.y / at.w + 1) / 2 * static_cast<float>(Screen::Height()),
                  tasks.transform().ToWorld({tasks.Min(), 0}).y)
            << aside.y << " " << aside.z;
      }
    }
    // Without this the checks above would pass when there is no bubble at all.
    EXPECT_EQ(seen, 1);
  }
}

TEST_F(PrisonLife, ALateAdvertisementBringsWhatItWasWatchedFor) {
  EnterAt(Data::Afternoon);
  WatchedAds& ads = WatchedAds::Offer();
  // Holds the end of the advertisement back until the test calls ads.end().
  ads.atOnce = false;
  auto& trade = *UIController::GetElement<Dig_TradePopup>();
  Seller(0).Interact();
  scene.Run(0.6f);
  Do("tap For an ad");
  trade.Hide();
  scene.Run(0.6f);
  // Another seller's offer is open by the time it ends. The reward must still be the shovel of the
  // first, not the food of this one, and his popup must stay open.
  Seller(2).Interact();
  scene.Run(0.6f);
  ads.end();
  EXPECT_EQ(Data::ShovelLevel(), 1);
  EXPECT_FALSE(Data::HasFood());
  EXPECT_TRUE(trade.isShow);
}

// --- Lunch ---

TEST_F(PrisonLife, LunchIsFreeOnceADay) {
  EnterAt(Data::Lunch);
  // Set to a known value, so that the meal has something to add to and the check at the end can
  // show it.
  Data::SetEnergy(11);
  LeaveCell();
  GoAll({Spot(kCorner), Spot(kGate), Spot({-3.4f, 0, 17})});
  const Vec3 cook = FindInScene<Dig_Chef>()->Position() + kUp * 1.4f;
  const std::size_t owned = Data::GetOwnedTools().size();
  UseAt(cook);
  ASSERT_EQ(Data::GetOwnedTools().size(), owned + 1);
  const int meal = Data::GetOwnedTools().back();
  // A second helping is asked for and must not come: the count stays at one.
  Do("tap Use");
  EXPECT_EQ(Data::GetFoodCount(meal), 1);
  EXPECT_EQ(Data::DayPart(), Data::Lunch) << "he has to be there in time";

  // Takes the meal in hand from the last slot of the toolbar, and looks away from the cook, so
  // that Use eats and doesn't ask him again.
  UIController::GetElement<Dig_UIGame>()->uiToolbar->Slots().back()->Button().OnClick.Raise();
  Aim(Spot({0, 0, 16}), 4);
  Do("tap Use");
  EXPECT_GT(Data::Energy(), 11);
}

// --- Night ---

// Nobody has told the guard where the player is: he looks where he watches, and nowhere else.
TEST_F(PrisonLife, AtNightfallTheGuardSeesWhoIsInTheCorridor) {
  struct Case {
    Vec3 at;
    bool isSeen;
  };
  // One place in his view and three out of it: two elsewhere in the building and one in the cell.
  // Each is tried in a prison entered anew.
  for (const auto& [at, isSeen] :
       {Case{{-4.5f, 0, 27}, true}, {{-6, 0, 30.5f}, false}, {{3, 0, 22}, false}, {{0, 0, -3}, false}}) {
    EnterAt(Data::Afternoon);
    StandAt(at);
    ASSERT_TRUE(Until(60, [] { return Data::DayPart() == Data::Night; }));
    // Just three frames, so that it is what he sees at nightfall that counts, and not where his
    // round takes him later.
    scene.Frames(3);
    EXPECT_EQ(Guard().IsChasing(), isSeen) << at.x << " " << at.z;
    EXPECT_GT(Surroundings::Current().fogDensity, 0.2f);
  }
}

TEST_F(PrisonLife, WhoIsSeenRunsHome) {
  EnterAt(Data::Night);
  LeaveCell();
  // He waits before his cell until the guard finds him, so the run home starts with the guard
  // already after him.
  ASSERT_TRUE(Until(60, [] { return Guard().IsChasing(); })) << "he comes by";
  Go(Spot({0, 0, 3}));
  EXPECT_TRUE(IsInCell());
  // The chase has to end as soon as he is in. The five seconds after it show that he isn't caught
  // inside either.
  EXPECT_FALSE(Guard().IsChasing());
  scene.Run(5);
  EXPECT_FALSE(Prisoner().IsDead());
  ASSERT_TRUE(Until(60, [] { return Data::DayPart() == Data::Morning; }));
  // In the morning the guard goes back to his magazine, and has to arrive at his very place.
  ASSERT_TRUE(Until(30, [] { return Guard().State() == Dig_GuardState::ReadMagazine; }));
  scene.Run(2);
  EXPECT_LT(Distance(Guard().Position(), Guard().posRead->Position()), 0.1f);
}

// Who trades until nightfall, and needs a second to react.
TEST_F(PrisonLife, FromEachSellerHeGetsHomeAtNightfall) {
  constexpr Vec3 kSellers[] = {{11, 0, 8}, {11, 0, 14}, {11, 0, 20}, {11, 0, 26}, {8, 0, 28}, {0, 0, 28}};
  for (const Vec3 at : kSellers) {
    EnterAt(Data::Afternoon);
    LeaveCell();  // and its door stays open
    StandAt(at);
    ASSERT_TRUE(Until(60, [] { return Data::DayPart() == Data::Night; }));
    scene.Run(1);
    // From the two places at the far end he first has to get to the corner at x = 10. The other
    // four lie beside that corridor already.
    if (at.z > 26) Go(Spot({10, 0, 27}));
    GoAll({Spot(kCorner), Spot(kBeforeCell), Spot({0, 0, 3.2f})});
    EXPECT_FALSE(Prisoner().IsDead()) << at.x << " " << at.z;
  }
}

TEST_F(PrisonLife, ACatchCostsAnAdvertisementOrEverything) {
  // Both answers, each after a catch of its own. With the advertisement he keeps his money, his
  // shovel and the night; without it he begins again in the morning with nothing.
  for (const bool goesOn : {true, false}) {
    EnterAt(Data::Night, 2);
    WatchedAds::Offer();
    Money().AddMoney(77);
    StandAt({-6, 0, 27});
    ASSERT_TRUE(Until(10, [] { return Prisoner().IsDead(); }));
    // The choice comes up after the fall, so it needs time before anything can be tapped.
    scene.Run(4.5f);
    const Vec3 fell = Me().Position();
    Do("key escape");  // in the habit of closing whatever opens: that gives up nothing
    scene.Run(0.5f);
    ASSERT_TRUE(Prisoner().IsDead());
    Do(goesOn ? "tap Revive" : "tap No thanks");
    scene.Run(0.2f);
    ASSERT_FALSE(Prisoner().IsDead());
    EXPECT_EQ(Money().m_totalMoney, goesOn ? 77 : 0);
    EXPECT_EQ(Data::ShovelLevel(), goesOn ? 2 : 0);
    EXPECT_EQ(Data::DayPart(), goesOn ? Data::Night : Data::Morning);
    const Vec3 looks = Camera::Main()->transform().Forward();
    // A level look has no height: the fall must not leave the camera facing the ground or the sky.
    EXPECT_NEAR(looks.y, 0, 0.05f) << "he sees where he is";
    if (goesOn) {  // right beside the guard, who spares him for a while: he just runs ahead
      EXPECT_LT(Distance(Me().Position(), fell), 1);
      Hold(Key::W, true);
      scene.Run(3);
      LetGo();
      EXPECT_GT(Distance(Me().Position(), fell), 4) << "no wall is before him";
      // He has to get well away, because the guard won't spare him for long. The four seconds
      // after this show that the lead is enough.
      EXPECT_GT(Distance(Me().Position(), Guard().Position()), 12);
      scene.Run(4);
      EXPECT_FALSE(Prisoner().IsDead());
    } else {
      EXPECT_TRUE(IsInCell());
    }
  }
}

// Who digs straight ahead.
TEST_F(PrisonLife, AtTheWallsFootHeIsToldToDigBelowIt) {
  EnterAt(Data::Morning);
  // A hollow before the wall, from its middle 1.8 down to a depth of 5, so that he can stand in it
  // at 3.4 with the wall in front of him.
  Earth().Dig(Spot({0, -1.8f, 34}), 3.2f, 255);
  StandAt({0, -3.4f, 33.5f});
  ASSERT_TRUE(Aim(Me().Position() + Vec3(0, 1.2f, 3), 5));
  Do("tap Use");
  const auto texts = UINotify::Instance->object().FindAllBelow<Text>();
  EXPECT_TRUE(std::ranges::any_of(
      texts, [](const Text* text) { return text->GetText() == "The wall goes on down here. Dig below it!"; }));
}

// Of all times, many get there at night.
TEST_F(PrisonLife, WhoGetsOutIsFreeAndSeesTheMeadow) {
  EnterAt(Data::Night);
  auto& won = *UIController::GetElement<WinPopup>();
  // Twice, since coming back in has to make the next way out count again.
  for (int times = 0; times < 2; ++times) {
    // Looking up on purpose: outside, the view has to come down to the meadow by itself.
    Aim(Me().Position() + Vec3(0, 9, 1), 20);  // he has climbed up
    StandAt({2, 0.1f, 41});
    scene.Run(2);
    EXPECT_FALSE(won.isShow) << "he looks about first";
    EXPECT_NEAR(Camera::Main()->transform().Forward().y, 0, 0.3f);
    ASSERT_TRUE(Until(2, [&won] { return won.isShow; }));
    // It is still night, and yet there is no fog out here. Back in the cell it returns.
    EXPECT_EQ(Surroundings::Current().fogDensity, 0);
    won.Hide();
    scene.Run(0.5f);
    // Moving about outside must not bring the popup up again.
    for (int i = 0; i < 2; ++i) {
      Do("tap Crouch");
      scene.Run(0.5f);
      EXPECT_FALSE(won.isShow) << "he is told once";
    }
    StandAt({0, 0, -3});
    EXPECT_GT(Surroundings::Current().fogDensity, 0.2f);
    EXPECT_FALSE(won.isShow);
  }
}

// --- Doors ---

// He may be hunted when he comes back.
TEST_F(PrisonLife, WhoFollowsACellmateOutFindsHisDoorOpen) {
  EnterAt(Data::Morning);
  Dig_DoorInteract* door = nullptr;
  // The scene has many doors, and his is the one nearest to where it should be.
  for (auto* other : FindAllInScene<Dig_DoorInteract>())
    if (!door || Distance(other->Position(), Spot(kDoor)) < Distance(door->Position(), Spot(kDoor))) door = other;
  GoAll({Spot({-2.2f, 0, -2.6f}), Spot({-2.2f, 0, 2.4f}), Spot({0, 0, 4})});
  // He doesn't touch the door himself: it has to be a cellmate who opens it. Going out after him
  // and waiting for five seconds must not shut it.
  ASSERT_TRUE(Until(20, [door] { return door->IsOpen(); }));
  GoAll({Spot(kBeforeCell), Spot({4, 0, 7})});
  scene.Run(5);
  EXPECT_TRUE(door->IsOpen());
}

TEST_F(PrisonLife, TheDuctLeadsPastTheGuard) {
  EnterAt(Data::Night);
  WatchedAds& ads = WatchedAds::Offer();
  auto* hatch = FindInScene<Dig_Lock>()->object().Parent()->Find<Dig_DoorInteract>();
  StandAt({-2.9f, 0, -2}, -90);
  // While the lock is on, using the hatch does nothing. The lock has to be used first.
  hatch->Interact();
  EXPECT_FALSE(hatch->IsOpen());
  UseAt(Spot({-4.8f, 0.6f, -2}));
  // Compared with the whole list, so it was asked for once and for nothing else.
  EXPECT_EQ(ads.asked, std::vector{where::rw_dig_prison_open_lock});
  scene.Run(1);
  // He crouches to get into the duct, and stays so on the whole way through.
  Do("tap Crouch");
  UseAt(Spot({-4.9f, 0.3f, -2}));
  scene.Run(0.7f);
  ASSERT_TRUE(hatch->IsOpen());
  ASSERT_TRUE(GoAll({Spot({-6.5f, 0, -2}), Spot({-13.5f, 0, -2})}));
  Do("tap Crouch");
  EXPECT_TRUE(Prisoner().IsCrouching()) << "there's no room to stand up";
  // Behind the wall along the corridor that the guard watches, as far as its other end, and still
  // nobody is after him.
  ASSERT_TRUE(GoAll({Spot({-13.5f, 0, 12}), Spot({-13.5f, 0, 27})}));
  EXPECT_FALSE(Guard().IsChasing());
  EXPECT_FALSE(Prisoner().IsDead());
}

TEST_F(PrisonLife, AnAdvertisementOpensTheRoomFullOfFood) {
  EnterAt(Data::Afternoon);
  WatchedAds& ads = WatchedAds::Offer();
  StandAt({-9, 0, 27});
  UseAt(Spot({-9, 1.3f, 29}));
  // The door asks for its advertisement when it is used, and opens after that.
  ASSERT_EQ(ads.asked, std::vector{where::rw_dig_prison_open_door});
  scene.Run(0.7f);
  Go(Spot({-9, 0, 31}));
  auto& door = *FindInScene<Dig_RoomVip>()->object().FindBelow<Dig_DoorInteract>();
  // From inside, the first use shuts the door and the second opens it again. Neither may ask for
  // another advertisement, which the count below shows.
  for (const bool isOpen : {false, true}) {  // whoever is in gets out again
    door.Interact();
    EXPECT_EQ(door.IsOpen(), isOpen);
  }
  EXPECT_EQ(ads.asked.size(), 1u);
  const std::size_t owned = Data::GetOwnedTools().size();
  UseAt(Spot({-9.2f, 1, 33}), 2);
  EXPECT_EQ(Data::GetOwnedTools().size(), owned + 1);
}

TEST_F(PrisonLife, WhereNoneAreOfferedTheRoomIsOpen) {
  // Set before he enters, since the room is made ready then. He then walks in as in the test
  // above, but without using the door.
  GamePrefs::SetRewardButtonOn(false);
  EnterAt(Data::Afternoon);
  StandAt({-9, 0, 27});
  Go(Spot({-9, 0, 31}));
}
