/*
 * Plays the street from start to end in two ways. The first is a fixed story with keys and taps
 * through the lessons, a caught theft, a purchase and the special house, after which the save is
 * reopened to see what was kept. The second is a simulated child who, for ten minutes, repeats a
 * round of stealing, setting down, collecting and spending, and whose progress has to fall within
 * set times. The story fails when a place isn't reached, while the child just goes on.
 */
#include "StreetVisit.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "core/lessons/TutorialRunner.h"
#include "engine/program/Folders.h"
#include "gameplay/creatures/Brainrot_PlayerPlate.h"
#include "gameplay/creatures/CreatureLessons.h"
#include "ui/UIController.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

namespace {

// Plays with fingers and keys.
class StreetPlay : public StreetVisit {
 protected:
  StreetPlay() { BeginAtHome(); }

  void Go(Vec3 place, float near = 0.8f) {
    EXPECT_TRUE(Until(60, [&] { return RunTo(place, near); })) << place.x << " " << place.z;
  }
  // Goes there, and presses the button over it.
  void Use(const EventInteract& thing, Vec3 from) {
    // The button may float over another spot than the thing itself.
    const Transform& place = thing.posIndicator ? *thing.posIndicator : thing.transform();
    Go(from);
    // Waits until the button is over this very thing, so that the tap can't go to a neighbour's.
    EXPECT_TRUE(Until(2, [&] { return IndicatorController::Instance->IsAt(place); })) << thing.nameIndicator;
    Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().Position()));
  }
  void Steal(int house, int plate) {
    const SFB_BasePlate& place = Plate(house, plate);
    Use(*place.m_interact, place.Position() + place.transform().Forward() * 1.2f);
  }
  void RunHome() { Go(Home().transform().ToWorld({0, 0, 3}), 1); }
};

TEST_F(StreetPlay, FromTheFirstCreatureToTheSpecialHouseAndBack) {
  const auto saved = Folders::Saves() / "street.db";
  // Opened before entering, so that all progress of this visit lands in the file that is read
  // again below.
  Store::Open(saved);
  EnterFromHome("Boss Base", "boss_base");
  for (const CheckpointBotBrain* bot : Bots()) bot->object().SetActive(false);  // today nobody is in his way
  // Enough for the first speed, but below the 5000 for house 1, which is bought later.
  Money().AddMoney(4000);

  // The lessons: one creature home, and what it earns.
  const auto lesson = [] { return FindInScene<TutorialRunner>()->m_currentTutorial->TutorialDetails; };
  EXPECT_EQ(lesson(), "Steal a creature!");
  Steal(0, 2);
  scene.Frames(2);
  EXPECT_EQ(OnHead(), 1u);
  EXPECT_EQ(lesson(), "Bring it home!");
  RunHome();
  ASSERT_EQ(Player().m_currentHoldingBrainrots.size(), 1u);
  const Transform& slot = *Home().m_owningSlots.front()->Plate;
  Use(slot.object().Get<EventInteract>(), slot.Position());
  ASSERT_EQ(Home().m_activeSlots.size(), 1u);
  EXPECT_EQ(lesson(), "It earns money. Collect it!");
  const double before = Money().m_totalMoney;
  // Steps off the plate so that earnings pile up, then comes back to collect them.
  Go(slot.ToWorld({0, 0, 3}), 0.5f);
  scene.Run(20);
  Go(slot.Position());
  EXPECT_GT(Money().m_totalMoney, before + 100);
  scene.Frames(2);
  EXPECT_EQ(lesson(), "Buy speed!") << "he has the money for it";
  const auto* step = FindInScene<TB_SpeedShopStep>(Search::All);
  Use(step->m_shopZone->object().Get<EventInteract>(), step->m_shopZone->ToWorld({0, 0, 1.8f}));
  scene.Run(0.6f);
  const auto& hand = *TutorialHandPointer::Instance->m_pointGesture;
  EXPECT_TRUE(hand.Shows());
  // Taps where the pointing hand shows, so this also proves that the hand points at the right
  // button.
  Tap(hand.Tip());
  scene.Run(0.3f);
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 21);
  EXPECT_TRUE(TutorialProgress::IsFinished());
  UIController::HideElement<TB_UIShopSpeed>();
  scene.Run(0.6f);

  // Three are too many for who then stands about.
  for (const int plate : {1, 2, 3}) Steal(0, plate);
  EXPECT_EQ(OnHead(), 3u);
  // He stands still here, and the boss has to be the one who empties his head.
  EXPECT_TRUE(Until(15, [] { return OnHead() == 0; }));
  scene.Run(3);
  for (const int plate : {1, 2, 3}) EXPECT_TRUE(Plate(0, plate).HasBrainrot()) << "all are back";

  Money().AddMoney(5000);
  Go(House(1).m_purchasePlate->Position());
  scene.Run(0.2f);
  EXPECT_TRUE(House(1).IsUnlocked());
  // Comes to just the seconds that remain: with 130 left it is 420 - 290 = 130. The wait after it
  // allows for a little delay.
  scene.Run(420 - static_cast<float>(420 - Game().m_specialBaseCountdown->remainingSeconds));
  EXPECT_TRUE(Until(5, [] { return Game().IsSpecialOpen(); }));
  // Fast enough for the far house. This speed isn't bought, so it must be gone after the next
  // entry.
  G67_CharacterSpeed::Instance->SetSpeed(60);
  Steal(6, 1);
  EXPECT_EQ(OnHead(), 1u);
  RunHome();
  ASSERT_EQ(Player().m_currentHoldingBrainrots.size(), 1u);
  // Kept as plain numbers, since the creatures themselves go with the scene.
  const int special = Player().m_currentHoldingBrainrots.front()->m_brainrot->BrainrotId;
  const int first = Home().m_activeSlots.front()->GetBrainrotId();
  const double money = Money().m_totalMoney;

  LeaveForHome();
  // Closed and opened again, so that what follows can come only from the file.
  Store::Close();
  Store::Open(saved);  // another day
  EnterFromHome("Boss Base", "boss_base");
  EXPECT_EQ(Money().m_totalMoney, money);
  EXPECT_TRUE(House(1).IsUnlocked());
  EXPECT_FALSE(House(2).IsUnlocked());
  ASSERT_EQ(Home().m_activeSlots.size(), 1u);
  EXPECT_EQ(Home().m_activeSlots.front()->GetBrainrotId(), first);
  ASSERT_EQ(Player().m_currentHoldingBrainrots.size(), 1u);
  EXPECT_EQ(Player().m_currentHoldingBrainrots.front()->m_brainrot->BrainrotId, special);
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 21) << "what he has bought";
  EXPECT_TRUE(TutorialProgress::IsFinished());
}

// --- As a child plays: it takes what it dares to, taps a little late, and buys what it can afford ---

class StreetChild : public StreetVisit {
 protected:
  static int Speed() { return ToInt(G67_CharacterSpeed::Instance->GetCurrentSpeed()); }
  float Minutes() const { return static_cast<float>(Time::Now() - m_began) / 60; }
  void Go(Vec3 place) {
    // Not arriving is no failure here: he may have been struck on the way.
    Until(60, [&] { return RunTo(place, 0.8f); });
  }
  void React() { scene.Run(Random::Between(0.25f, 0.8f)); }

  static int BestHouse() {
    int best = 0;
    // Only ordinary houses, and only those where he is fast enough for one creature. House 0 is
    // the fallback and isn't checked.
    for (int i = 1; i < 6; ++i)
      if (House(i).IsUnlocked() && Speed() >= kNeeded[i][0]) best = i;
    return best;
  }

  void MakeTrip() {
    const int house = BestHouse();
    // Takes as many as his speed allows. If a house needed 22, 26 and 31, a speed of 27 would make
    // it two.
    std::size_t wanted = 1;
    while (wanted < 3 && Speed() >= kNeeded[house][wanted]) ++wanted;
    for (const int plate : {2, 1, 3, 0, 4}) {
      if (OnHead() >= wanted || !Plate(house, plate).HasBrainrot()) continue;
      const Transform& place = Plate(house, plate).transform();
      Go(place.Position() + place.Forward() * 1.2f);
      React();
      // Refused, perhaps because he was struck while he hesitated: he takes no more and runs.
      if (!Plate(house, plate).Take(0)) break;
    }
    // Asked before the run, because afterwards the head is empty whether he got home or not.
    const bool carries = OnHead() > 0;
    Until(
        60, [&] { return OnHead() == 0; },
        [&] {
          RunTo(Home().transform().ToWorld({0, 0, 3}));
        });
    const bool caught = carries && FlatDistance(Player().Position(), Home().Position()) > 4;
    m_caught += caught;
    if (caught) scene.Run(2.5f);
    ++m_trips;
  }

  void SetDown() {
    for (int i = 0; i < 5 && !Player().m_currentHoldingBrainrots.empty(); ++i) {
      Player().Wear(*Player().m_currentHoldingBrainrots.front());
      // Only called when no slot is empty, so there is surely an active one to find.
      const auto worst = [] {
        return std::ranges::min_element(Home().m_activeSlots, {}, [](const auto& slot) { return slot->_profit; })
            ->Get();
      };
      Brainrot_BaseSlot* empty = Home().FirstEmptySlot();
      Brainrot_BaseSlot& slot = empty ? *empty : *worst();
      Go(slot.Plate->Position());
      React();
      auto& plate = slot.Plate->object().Get<Brainrot_PlayerPlate>();
      if (!slot.isEmpty) plate.Sell();
      // Asked again after the sale, so that a slot just freed is filled in the same visit.
      if (slot.isEmpty) plate.PlaceOrTake();
    }
  }

  // In along one side, out along the other.
  void Collect() {
    // A copy, so that sorting doesn't change the order that Home keeps.
    std::vector<Ref<Brainrot_BaseSlot>> slots = Home().m_activeSlots;
    std::ranges::sort(slots, {}, [](const auto& slot) {
      const Vec3 at = Home().transform().ToLocal(slot->Position());
      // The left side goes by rising z, the right side by falling z and after it: there 10 gives
      // 90 and 2 gives 98, so the far one comes first.
      return at.x < 0 ? at.z : 100 - at.z;
    });
    for (const auto& slot : slots)
      if (slot->m_earned > 0) Go(slot->Plate->Position());
  }

  void Spend() {
    // Up to four levels, for whoever earns most.
    if (!Home().m_activeSlots.empty()) {
      // He stands on the plate of the best earner, and tries to upgrade it without asking whether
      // he can pay.
      const auto& best =
          *std::ranges::max_element(Home().m_activeSlots, {}, [](const auto& slot) { return slot->_profit; });
      Go(best->Plate->Position());
      React();
      for (int i = 0; i < 4; ++i) best->Plate->object().Get<Brainrot_PlayerPlate>().Upgrade();
    }
    for (int i = 1; i < 6; ++i) {
      if (House(i).IsUnlocked() || !Money().CanAfford(static_cast<double>(House(i).m_requiredMoney))) continue;
      Go(House(i).m_purchasePlate->Position());
      scene.Run(0.2f);
      // Noted only if standing on the plate really bought it, as he may not have got there.
      if (House(i).IsUnlocked()) m_bought.push_back(Minutes());
    }
    auto& shop = *UIController::GetElement<TB_UIShopSpeed>();
    if (shop.CanAffordSpeedUpgrade()) {
      Go({-2.5f, 0, -4.5f});
      React();
      for (int i = 0; i < 4 && shop.CanAffordSpeedUpgrade(); ++i) shop.BuyWithMoney(1);
    }
    auto& rebirth = *UIController::GetElement<RebirthScript>();
    // Comes last, as a rebirth sets his speed back and would spoil what was just bought.
    if (!rebirth.CanRebirth()) return;
    rebirth.m_rebirthButton->OnClick.Raise();
    m_reborn.push_back(Minutes());
  }

  double m_began = Time::Now();
  int m_trips = 0, m_caught = 0;
  std::vector<float> m_bought, m_reborn;  // minutes
};

TEST_F(StreetChild, GetsOnWithinTenMinutes) {
  GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
  Enter();
  // Set again here, so that loading the street doesn't count.
  m_began = Time::Now();
  float first = 0;
  // Asked only between rounds, so the last one may end after the ten minutes.
  while (Minutes() < 10) {
    MakeTrip();
    SetDown();
    if (first == 0 && !Home().m_activeSlots.empty()) first = Minutes();
    Collect();
    Spend();
  }
  EXPECT_LT(first, 0.8f);
  // Has to stop the test, since both entries are read below.
  ASSERT_GE(m_bought.size(), 2u);
  EXPECT_GT(m_bought[0], 1.2f);
  EXPECT_LT(m_bought[0], 4);
  EXPECT_GT(m_bought[1], 2.5f) << "luck may be with him, but not that much";
  EXPECT_LT(m_bought[1], 9);
  ASSERT_FALSE(m_reborn.empty());
  EXPECT_GT(m_reborn[0], 4.5f);
  // The bosses must be a danger, but catch him in fewer than half of his trips.
  EXPECT_GE(m_caught, 1);
  EXPECT_LT(m_caught, m_trips / 2);
}

}  // namespace
