/*
 * Plays one long session of the money run as a customer: lesson notes, three lessons in the shop,
 * an offer of money, doubled pay, a rebirth, a shield, a coil and a called giant, then a restart.
 * Stages build on the money and upgrades that earlier ones left, so their order matters. Bank's
 * helpers look up the shop and the notes anew on each call, and Press taps by name and lets a
 * second pass. Money, pay and upgrades are read from the managers, not from the screen.
 */
#include "characters/ShieldComponent.h"
#include "characters/bots/BotState.h"
#include "characters/gear/GearController.h"
#include "characters/moving/G67_CharacterSpeed.h"
#include "core/ads/WatchedAds.h"
#include "engine/program/Folders.h"
#include "gameplay/escapes/EscapePlay.h"
#include "gameplay/gear/GearDataManager.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "games/money_run/bridge/G67_EntryVipZone.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "games/money_run/runners/G67_BotHeal.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "games/money_run/screen/G67_MiniMap.h"
#include "games/money_run/screen/G67_QuestUI.h"
#include "games/money_run/screen/G67_TutorialSteps.h"
#include "games/money_run/screen/G67_UIKey.h"
#include "ui/lessons/TutorialHandPointer.h"

#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

G67_DollarsManager& Dollars() { return *G67_DollarsManager::Instance; }

// Somebody who buys whatever there is to buy around the bridge.
class Bank : public EscapePlay {
 protected:
  static int64_t Reward() { return Dollars().GetDollarReward(); }
  static G67_ShopDollarUI& Shop() { return *FindInScene<G67_ShopDollarUI>(Search::All); }
  // Other notes have the same type; the name of the object tells the lesson's own.
  static std::vector<G67_DollarPickup*> LessonNotes() {
    std::vector<G67_DollarPickup*> notes = FindAllInScene<G67_DollarPickup>();
    std::erase_if(notes, [](const G67_DollarPickup* note) { return note->object().Name() != "Lesson note"; });
    return notes;
  }
  void Press(const std::string& name) {
    Do("tap " + name);
    scene.Run(1.1f);  // sooner, it would be a second tap
  }
};

TEST_F(Bank, SixNotesAndThreeUpgradesThenALoanOfEverything) {
  EnterFromHome("Money Run", "money_run");
  WatchedAds::Offer();
  scene.Run(0.5f);
  ASSERT_EQ(LessonNotes().size(), 6u);
  // The list is gathered once before the loop, and each note is asked for its place before he sets
  // out. Six notes of 100 make 600.
  for (const G67_DollarPickup* note : LessonNotes()) ASSERT_TRUE(Go(note->Position(), 15, 0.5f));
  EXPECT_EQ(Dollars().Dollars(), 600);
  EXPECT_EQ(std::ranges::count_if(G67_NotifyManager::Instance->_notifiesTop,
                                  [](const auto& notice) { return notice->object().ActiveSelf(); }),
            1)
      << "all of them in one";
  ASSERT_TRUE(Until(
      5, [] { return Shop().isShow; }, [this] { Walk(money_run::kShop); }));
  scene.Run(1);

  // A lesson for each: nothing else can be bought meanwhile, and the hand is at the button.
  for (const char* upgrade : {"Buy Speed", "Buy Health", "Buy Income"}) {
    const auto buttons = Shop().object().FindAllBelow<ButtonEffectLogic>();
    // The result of find is dereferenced, so a button of this name must be in the open shop.
    const auto* button = *std::ranges::find(buttons, upgrade, [](auto* one) { return one->object().Name(); });
    EXPECT_LT(
        glm::distance(TutorialHandPointer::Instance->m_pointGesture->Tip(), Vec2(button->object().rect()->Middle())),
        70)
        << upgrade;
    const int64_t before = Dollars().Dollars();
    // Taps each button but this one and Close, which would shut the shop in the middle of the
    // lesson.
    for (const auto* other : Shop().object().FindAllBelow<ButtonEffectLogic>())
      if (other != button && other != Shop().btnClose.Get()) Tap(Vec2(other->object().rect()->Middle()));
    EXPECT_EQ(Dollars().Dollars(), before);
    // The place is kept so that the second tap lands there whatever the first has changed. Both
    // together may cost 200 only, and no other popup may come up.
    const Vec2 place = button->object().rect()->Middle();
    Do("tap " + std::string(upgrade));
    Tap(place);  // children tap twice
    scene.Run(1);
    EXPECT_EQ(Dollars().Dollars(), before - 200) << upgrade;
    EXPECT_EQ(BasePopup::FindOpen(), &Shop());
  }
  // One upgrade each: 20 + 1, 100 + 200 and 600 + 200.
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 21);
  EXPECT_EQ(G67_CharacterHeal::Instance->GetMaxHealth(), 300);
  EXPECT_EQ(Reward(), 800);
  EXPECT_FALSE(G67_TutorialSteps::Instance->Runs());
  // Who can't pay is offered some.
  Press("Buy Speed");
  Press("Watch");
  EXPECT_EQ(Dollars().Dollars(), 1250);
  Press("Buy Speed");
  EXPECT_EQ(Dollars().Dollars(), 1250 - 214);
  Press("Close");
  EXPECT_FALSE(Shop().isShow);

  // Twice the pay, across a rebirth.
  Press("Twice the pay");
  EXPECT_EQ(Reward(), 1600);
  // 1036 + 4000 is more than the 5000 of a rebirth, where AddDollars stops. The rebirth then takes
  // all of it.
  Dollars().AddDollars(4000);
  Press("Rebirth");
  Press("Begin anew");
  EXPECT_EQ(G67_Rebirth::Instance->GetRebirthCount(), 1);
  EXPECT_EQ(Dollars().Dollars(), 0);
  // The income upgrade is gone but the doubling goes on: 2 * 600.
  EXPECT_EQ(Reward(), 1200);
  Press("Shield");
  EXPECT_TRUE(ShieldComponent::isShield);
  // Four presses and this wait make about 61 s since the doubling began, but only about 58 s since
  // the shield, so the one is over and the other isn't.
  scene.Run(57);
  EXPECT_EQ(Reward(), 600);
  EXPECT_TRUE(ShieldComponent::isShield);
  scene.Run(5);
  EXPECT_FALSE(ShieldComponent::isShield);

  // A coil for two advertisements.
  ASSERT_TRUE(Until(
      15, [] { return BasePopup::FindOpen(); }, [this] { Walk(money_run::kItemStand); }));
  scene.Run(0.5f);
  Press("Watch");
  EXPECT_EQ(GearDataManager::GetEntry("speed-coil")->IsUnlocked, false);
  Press("Watch");
  ASSERT_TRUE(GearDataManager::GetEntry("speed-coil")->IsUnlocked);
  const auto& walking = *Me().object().FindBelow<PlinthNormalMovementState>();
  const float before = walking.MaxStableMoveSpeed;
  Press("speed-coil");
  EXPECT_GT(walking.MaxStableMoveSpeed, before);

  // A giant of his own, after a quarter of an hour. He waits where it is called.
  ASSERT_TRUE(Go(money_run::kSummoningPad, 15, 0.5f));
  Ref<G67_Enemy> called;
  // Notes each troll released, whether he called it or not. The handler writes into a local, which
  // must live as long as it can be raised.
  G67_EnemyManager::Instance->OnReleased.Add([&called](G67_Enemy& giant) {
    if (giant._data.type == G67_EnemyType::_troll) called = giant;
  });
  EXPECT_TRUE(Until(900, [&] { return FindInScene<G67_SummonZone>()->IsReady(); }));
  // Forgets any troll released during the wait, so that only one sent from now on counts.
  called = nullptr;
  if (UIElement* popup = BasePopup::FindOpen()) popup->Hide();  // bots have slapped him onto another pad meanwhile
  EXPECT_TRUE(Until(
      10, [&] { return bool(called); }, [this] { Walk(money_run::kSummoningPad, 0.5f); }));

  // After a restart all is there, and nothing of it is offered again.
  LeaveForHome();
  EnterFromHome("Money Run", "money_run");
  scene.Run(1);
  // The price of the second rebirth, so the first one was kept.
  EXPECT_EQ(G67_Rebirth::Instance->GetRebirthCost(), 11700);
  EXPECT_TRUE(LessonNotes().empty());
  Do("see speed-coil");
  ASSERT_TRUE(Go(money_run::kItemStand, 15, 0.5f));
  EXPECT_EQ(BasePopup::FindOpen(), nullptr);
}

}  // namespace
