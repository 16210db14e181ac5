/*
 * Plays whole stretches of the game through its own buttons and checks where they lead: the first
 * day with its lessons, clumsy taps and chance turns, the hint about dragging, and the way out
 * under the wall. The walking helpers go by fixed points measured from the hole, so each expects
 * him to stand where the step before has left him. Saved values are written before the scene is
 * entered, because they are taken up on entering. Some tests place him or open the hole directly,
 * to skip the long way to the moment that matters.
 */
#include "PrisonPlay.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "gameplay/screen/WinPopup.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/digging/Dig_CarpetInteract.h"
#include "games/prison_dig/digging/Dig_PoolController.h"
#include "games/prison_dig/screen/Dig_TradePopup.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

constexpr float kLane = 10, kBefore = 7, kBehind = 27;  // of the corridor: aside, and ahead of the hole

class PrisonIsPlayed : public PrisonPlay {
 protected:
  static Vec3 FromHole(float x, float z) { return prison::kHole + Vec3(x, 0, z); }
  static int Carried() { return Prisoner().inventory->CountItems(); }
  static double Money() { return Buttons().moneyController->m_totalMoney; }

  // Null when nothing in the scene can be picked up, so the caller has to check.
  static const Dig_ItemInteract* Nearest() {
    const Dig_ItemInteract* nearest = nullptr;
    for (const auto* find : FindAllInScene<Dig_ItemInteract>())
      if (find->canInteract &&
          (!nearest || Distance(find->Position(), Me().Position()) < Distance(nearest->Position(), Me().Position())))
        nearest = find;
    return nearest;
  }
  static void OpenDeepHole() {
    // Interacting with a rolled carpet would lay it back over the hole, hence the question first.
    if (auto& carpet = *Dig_MapController::Instance->carpet; !carpet.IsRolled()) carpet.Interact();
    Earth().Dig(prison::kHole - kUp * 2.8f, 5.2f, 255);
  }
  void TapSlot(std::size_t slot) {
    Tap(Vec2(Buttons().uiToolbar->Slots()[slot]->object().rect()->Middle()));
    scene.Run(0.3f);
  }
  // Food stands behind the shovel and the bag, in slot 2, so he must own some. The shovel is taken
  // up again at the end, else the next tap on Use would not dig.
  void Eat() {
    constexpr std::size_t kShovel = 0, kFood = 2;
    TapSlot(kFood);
    Do("tap Use");
    scene.Run(1);
    TapSlot(kShovel);
  }
  // Digs about, and takes what glitters.
  void DigForFinds(int count) {
    int energy = Data::Energy();
    for (int i = 0; i < 80 && Carried() < count; ++i) {
      // Shovel and bag are two of his tools, so a third means that there is food.
      if (Data::Energy() == 0 && Data::GetOwnedTools().size() > 2) Eat();
      if (const auto* find = Nearest(); find && Distance(find->Position(), Me().Position()) < 3) {
        Aim(find->Position(), 2);
        scene.Frames();
        if (Prisoner().AimedInteract()) {
          Do("tap Use");
          scene.Run(0.4f);
          continue;
        }
      }
      // Three swings of four go down before his feet; those at i = 3, 7, 11 and so on go ahead at
      // the height of his body, so that the hole grows forwards too.
      DigAt(Me().Position() + (i % 4 == 3 ? Vec3(0, 0.9f, 1.5f) : Vec3(0, -0.3f, 0.5f)));
      // The exchange gives back the energy before this swing and stores what is left. If both are
      // equal, the swing has cost nothing, and he steps ahead.
      if (std::exchange(energy, Data::Energy()) == energy) Forward(0.3f, false, [] { return false; });  // out of reach
    }
    EXPECT_EQ(Carried(), count);
  }
  void TakeTheRope() {
    Do("tap Rope");
    scene.Run(0.3f);
    EXPECT_LT(Distance(Me().Position(), prison::kWakesUp), 0.5f);
  }
  // Through the bars.
  void SellAll() {
    Go(FromHole(4.2f, 1.2f));
    const Transform& magpie = *Dig_RoomManager::Instance->GetBuyerTransform();
    for (int i = 0; i < 3 && Carried() > 0; ++i) {  // he strolls
      UseAt(magpie.Position() + kUp);
      scene.Run(0.3f);
    }
    EXPECT_EQ(Carried(), 0);
  }
  void LeaveCell() {
    // He passes on the side where he already stands, since a straight walk to the other could drop
    // him in.
    Go(FromHole(Me().Position().x < prison::kHole.x ? -1.9f : 1.9f, 1));  // around the hole
    Go(FromHole(0, 3.2f));
    // What he uses stands between the stops at 3.2 and 7 ahead of the hole, so it needs a moment
    // to give way before he walks on.
    UseAt(FromHole(0, 5) + kUp * 1.3f);
    scene.Run(0.7f);
    Go(FromHole(0, kBefore));
  }
  // From wherever he is in the corridor.
  void GoHomeToDig() {
    // More than 25 ahead of the hole he is in the far stretch, and goes to its corner first. From
    // there he comes back along the lane on the same side, and so stays in the corridor.
    if (Me().Position().z > prison::kHole.z + kBehind - 2)
      Go(FromHole(Me().Position().x < prison::kHole.x ? -kLane : kLane, kBehind));
    Go(FromHole(Me().Position().x < prison::kHole.x ? -kLane : kLane, kBefore));
    Go(FromHole(0, kBefore));
    Go(FromHole(0, 3.2f));
    Go(prison::kHole, 8, 0.4f);
    scene.Run(1);
  }
  void VisitSeller(const Transform& seller) {
    // Whoever lives more than 10 aside is reached from the lane itself, the others from the far
    // stretch behind it.
    const bool isEast = (seller.Position() - prison::kHole).x > kLane;
    Go(FromHole(kLane, kBefore));
    if (!isEast) Go(FromHole(kLane, kBehind));
    // A shut door comes first, and he strolls.
    for (int i = 0; i < 5 && !UIController::GetElement<Dig_TradePopup>()->isShow; ++i) {
      // Measured anew in each round, because he may have moved since the last one.
      const Vec3 at = seller.Position() - prison::kHole;
      // He stops 1.3 beyond the middle of the corridor: 11.3 aside and level with an eastern
      // seller, or 28.3 ahead of the hole and level with another.
      Go(isEast ? FromHole(kLane + 1.3f, at.z) : FromHole(at.x, kBehind + 1.3f));
      UseAt(seller.Position() + kUp);
      scene.Run(0.8f);
    }
  }
};

TEST_F(PrisonIsPlayed, FromTheFirstMinuteOn) {
  // One long run, in which each part lives on what the one before has left: his place, his money,
  // his bag and the day. Where an ASSERT fails, the rest would have no meaning.
  EnterFromHome("Prison Dig", "prison_dig");
  scene.Run(2);
  const auto& lessons = *Dig_TutorController::Instance;
  UseAt(prison::kHole);
  scene.Run(1);
  EXPECT_EQ(lessons.CurrentStep(), Data::DigItem);
  Go(prison::kHole - Vec3(0, 0, 1.5f));
  DigAt(prison::kHole + Vec3(0, -0.5f, -0.4f));
  Go(prison::kHole, 5, 0.4f);
  // Three in the bag means one dug up, as he has two from the start.
  DigForFinds(3);
  scene.Run(1);
  EXPECT_EQ(lessons.CurrentStep(), Data::SellItem);
  TakeTheRope();
  scene.Run(1.5f);
  EXPECT_LT(std::abs(Missing(lessons.direction->line->To()).x), 15)
      << "he looks where the arrows lead, to somebody who strolls";
  SellAll();
  // Two finds of 18 from the start and a third worth at least 4 make 40.
  EXPECT_GE(Money(), 2 * 18 + 4);
  scene.Run(1);
  ASSERT_EQ(lessons.CurrentStep(), Data::TradeFoodPrisoner);
  LeaveCell();
  VisitSeller(Dig_RoomManager::Instance->GetFoodSeller()->transform());
  const double money = Money();
  Do("tap Trade");
  scene.Run(1);
  EXPECT_LT(Money(), money);
  EXPECT_FALSE(lessons.Runs());
  EXPECT_GT(Buttons().uiTop->SecondsLeft(), 40) << "now the clock runs";

  // A full bag pays for the next shovel.
  GoHomeToDig();
  // The first bag holds eight.
  DigForFinds(8);
  EXPECT_TRUE(Prisoner().inventory->IsFull());
  TakeTheRope();
  SellAll();
  ASSERT_TRUE(Until(200, [] { return Data::Day() == 1; })) << "he sleeps in his cell";
  EXPECT_FALSE(Prisoner().IsDead());
  LeaveCell();
  // The offer comes as the common base type, so the cast gives null for bags and food, and the
  // search stops at the first who sells a shovel.
  const auto sellsShovel = [](const Ref<Dig_RoomPrison>& room) {
    return dynamic_cast<const Dig_ShovelData_SO*>(room->GetPrisoner().GetOffer());
  };
  const auto& sellers = Dig_RoomManager::Instance->roomNpcSells;
  VisitSeller((*std::ranges::find_if(sellers, sellsShovel))->GetPrisoner().transform());
  Do("tap Trade");
  scene.Run(1);
  EXPECT_EQ(Data::GetCurrentShovel().itemName, "Ladle");
  EXPECT_EQ(Prisoner().HeldItem(), &Data::GetCurrentShovel());
  LeaveForHome();
}

// A child that taps where the hand points, and else pushes the stick ahead. Its other thumb turns the view by chance,
// or never.
TEST_F(PrisonIsPlayed, WhoOnlyTapsAndGoesAheadLearnsAllOfIt) {
  const auto& lessons = Dig_TutorController::Instance;
  // What a case leaves out keeps its default, so an empty one is a new player with 50 energy at
  // the first step.
  struct Case {
    int energy = 50, step = Data::CarpetRoll, turnsEvery = 1000;
    bool isFar = false;      // with finds in his bag
    bool isAtHole = false;   // which is open and deep, with money for his food
    bool isAtBuyer = false;  // with nothing to sell
    bool runs = false;       // and hardly ever looks where he is
    uint64_t luck = 0;
  };
  int seed = 0;
  for (const auto& [energy, step, turnsEvery, isFar, isAtHole, isAtBuyer, runs, luck] :
       {Case{},
        {},
        {},
        {},
        {.energy = 3},
        {.step = Data::TradeFoodPrisoner},
        {.turnsEvery = 10},
        {.step = Data::SellItem, .isFar = true},
        {.step = Data::TradeFoodPrisoner, .isAtHole = true},
        {.step = Data::TradeFoodPrisoner, .isAtBuyer = true},
        {.runs = true},
        {.runs = true},
        {.runs = true},
        {.energy = 3, .luck = 3141583}}) {  // on its way to the earth, his view passes over boards
    GamePrefs::CurrentMinigame = kCatalogueId;
    GamePrefs::SetTutorialStep(step);
    GamePrefs::SetDigEnergy(energy);
    GamePrefs::SetDigTunnel("");
    // The seed grows with each case, so that equal cases still meet different luck: the first has
    // 1, and the fourteenth 3141583 + 14 = 3141597.
    Random::Seed(luck + static_cast<uint64_t>(++seed));
    EnterPrison();
    Buttons().moneyController->ResetMoney();
    if (isFar) {
      Me().SetPosition(FromHole(-kLane, kBehind));
      for (int find = 0; find < 3; ++find) Prisoner().inventory->AddItem(find);
    }
    if (isAtHole) {
      OpenDeepHole();
      Buttons().moneyController->AddMoney(40);
    }
    if (isAtBuyer) Me().SetPosition(FromHole(5.6f, 1));
    scene.Run(1);
    // A round of walking takes at least 0.8 seconds, so 110 seconds hold fewer than 140 rounds,
    // and a turn in each thousandth doesn't come up. Who does turn by chance loses his way and
    // gets more time.
    const float patience = turnsEvery < 1000 ? 200 : 110;
    const double began = Time::Now();
    double found = 0;
    for (int i = 1; lessons->Runs() && Time::Now() < began + patience; ++i) {
      // Written again in each round of this step, so it ends as the time of the last one. It stays
      // 0 where a case begins with a later step.
      if (lessons->CurrentStep() == Data::DigItem) found = Time::Now() - began;
      // An open popup is dealt with before anything else, since neither the stick nor the hand
      // gets him on while it is there.
      if (const UIElement* popup = BasePopup::FindOpen()) {
        Do(popup == UIController::GetElement<Dig_TradePopup>() ? "tap Trade" : "tap Close");
        scene.Run(1);
      } else if (i % turnsEvery == 0) {
        Do("drag 0.3 0.5 0.7 -> +0.3 +0", 0.3f);
      } else if (const auto& hand = TutorialHandPointer::Instance->m_pointGesture; hand && hand->Shows()) {
        Tap(hand->Tip());
        scene.Run(1);
      } else {
        Hold(Key::W, true);
        scene.Run(runs ? 1.2f : 0.3f);
        LetGo();
        scene.Run(runs ? 0.1f : 0.5f);
      }
    }
    EXPECT_LT(found, 40) << seed;
    EXPECT_LT(Time::Now() - began, patience) << seed;
  }
}

// From its edge nothing is in reach of his spoon. His view turns to the find, and stays there until he taps again.
TEST_F(PrisonIsPlayed, WhoTapsSlowlyGetsWhatLiesAtTheBottomOfHisHole) {
  GamePrefs::CurrentMinigame = kCatalogueId;
  GamePrefs::SetTutorialStep(Data::DigItem);
  EnterPrison();
  OpenDeepHole();
  Me().SetPosition(FromHole(0.3f, -1.5f));
  // A find from the pool is laid 2.4 below the edge, in the space that OpenDeepHole has cleared,
  // so that the test doesn't hang on luck.
  auto& find = Dig_PoolController::Instance->GetItem();
  find.SetItem(0);
  find.Spawn(FromHole(0.9f, 0) - kUp * 2.4f, kNoRotation, false);
  scene.Run(2);
  const auto& lessons = *Dig_TutorController::Instance;
  // One tap may do no more than turn his view, so he has up to five, each with two seconds to take
  // effect.
  for (int taps = 0; taps < 5 && lessons.CurrentStep() == Data::DigItem; ++taps) {
    Do("tap Use");
    scene.Run(2);
  }
  EXPECT_EQ(lessons.CurrentStep(), Data::SellItem);
}

// It lies before his eyes while he stands in the hole. Whoever has learnt can lay it back from there.
TEST_F(PrisonIsPlayed, WhoLearnsToDigIsntOfferedTheRolledCarpet) {
  GamePrefs::CurrentMinigame = kCatalogueId;
  for (const int step : {Data::DigItem, Data::SellItem}) {
    GamePrefs::SetTutorialStep(step);
    EnterPrison();
    OpenDeepHole();
    const auto& carpet = Dig_MapController::Instance->carpet;
    Go(FromHole(0, -1.8f));
    // The point is given in the carpet's own space, and so stays on it wherever it lies and
    // however it is turned.
    Aim(carpet->transform().ToWorld({0, 0.3f, -1.3f}), 3);
    scene.Run(0.2f);
    // In the lesson on digging he must not aim at the carpet; one step later, from the same place,
    // he must.
    EXPECT_EQ(Prisoner().AimedInteract() == carpet.Get(), step != Data::DigItem);
    // Called directly, because during the lesson he couldn't lay it back himself.
    carpet->Interact();
    Aim(prison::kHole, 3);
    scene.Run(0.2f);
    EXPECT_EQ(Prisoner().AimedInteract(), carpet.Get()) << "a laid one has to be rolled up";
  }
}

// Nothing turns his view any more, once he has learnt the rest.
TEST_F(PrisonIsPlayed, WhoHasNeverDraggedIsShownHow) {
  const auto isShown = [] {
    // Asked for at each call, and null counts as not shown, since the scene is entered three times
    // here.
    const auto& pointer = TutorialHandPointer::Instance;
    return pointer && pointer->m_pointGesture->Shows();
  };
  const auto isTold = [] {
    return std::ranges::any_of(G67_NotifyManager::Instance->_notifiesCenter, [](const Ref<NoticePlate>& notice) {
      return notice->object().ActiveSelf() && notice->Label().GetText() == "Drag to look around!";
    });
  };
  // Three visits: in the first, a tap and a slip of the finger leave the hint standing, in the
  // second a real drag ends it, and in the third it stays away.
  EnterTaught();
  scene.Run(5);
  EXPECT_FALSE(isTold() || isShown()) << "first he reads where to dig";
  ASSERT_TRUE(Until(5, isShown));
  EXPECT_TRUE(isTold());
  TapSlot(1);
  EXPECT_FALSE(isShown()) << "his bag lies there";
  Do("tap Close");
  scene.Run(0.5f);
  // Tapping the hand is no drag, and neither is a slip of a hundredth of the screen.
  Tap(TutorialHandPointer::Instance->m_pointGesture->Tip());
  Do("drag 0.1 0.5 0.5 -> +0.01 +0", 0.2f);  // his finger slips
  EXPECT_TRUE(isShown());

  EnterTaught();  // and another day
  ASSERT_TRUE(Until(10, isShown));
  Do("drag 0.5 0.5 0.6 -> +0 -0.2", 0.6f);  // as the hand does
  EXPECT_FALSE(isShown());
  const int rested = Data::Energy();
  // Three swings that cost energy have to come within twenty taps.
  for (int i = 0; i < 20 && Data::Energy() > rested - 3; ++i) {
    const int energy = Data::Energy();
    Do("tap Use");
    scene.Run(1);
    if (Data::Energy() < energy) continue;
    // Less than 1 below the edge he has to step ahead to reach earth; deeper down he turns his
    // view instead.
    if (Me().Position().y > prison::kHole.y - 1)
      Forward(0.3f, false, [] { return false; });
    else
      Do("drag 0.3 0.5 0.6 -> +0 -0.1", 0.3f);  // there is more at his feet
  }
  EXPECT_EQ(Data::Energy(), rested - 3) << "he digs";

  EnterTaught();
  // Twelve seconds are longer than the ten in which the hint had to come before.
  EXPECT_FALSE(Until(12, isShown)) << "he knows";
}

// With the best shovel, which takes others days to earn.
TEST_F(PrisonIsPlayed, HeDigsOutAndTheTunnelStays) {
  // The id is set for these writes alone and then put back, so that the way from home begins as it
  // would for anybody.
  const int before = std::exchange(GamePrefs::CurrentMinigame, kCatalogueId);
  GamePrefs::SetTutorialStep(4);
  GamePrefs::SetDigShovelLevel(5);
  GamePrefs::SetDigBagLevel(5);
  GamePrefs::CurrentMinigame = before;
  EnterFromHome("Prison Dig", "prison_dig");
  BeginToDig();
  EXPECT_FALSE(Dig_DigController::Instance->HasReachedVein());
  ASSERT_TRUE(DigOut());
  EXPECT_TRUE(Dig_DigController::Instance->HasReachedVein()) << "nobody has to tell him any more";
  // The condition is never met, so he walks and jumps for the whole second, on from the edge of
  // his tunnel.
  Forward(1, true, [] { return false; });
  ASSERT_TRUE(Until(3, [] { return UIController::GetElement<WinPopup>()->isShow; }));
  // Saved as text before he leaves; after the way home and back the ground has to give the very
  // same text.
  const std::string tunnel = Earth().Save();
  scene.Run(1);
  Do("tap Home");
  ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
  scene.Run(1.5f);
  EnterFromHome("Prison Dig", "prison_dig");
  EXPECT_EQ(Earth().Save(), tunnel);
}

}  // namespace
