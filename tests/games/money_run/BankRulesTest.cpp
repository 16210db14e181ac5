/*
 * Checks the bar beside the screen by itself, and then rules of the whole game as a player meets
 * them: lessons, purchases, the gallery, death, the plate's advice and the shop. BankRules writes
 * lesson progress first and then enters from home, because the game takes up its lessons on entry.
 * The tests then place the player, let frames pass and read the plate through Told or the money
 * through G67_DollarsManager. One test saves into a Store of its own and copies the files after
 * single frames.
 */
#include "characters/moving/G67_CharacterSpeed.h"
#include "core/ads/WatchedAds.h"
#include "engine/program/Folders.h"
#include "gameplay/escapes/EscapePlay.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/bridge/G67_DollarPickup.h"
#include "games/money_run/bridge/G67_EntryVipZone.h"
#include "games/money_run/bridge/VaultGoal.h"
#include "games/money_run/giants/G67_EnemyManager.h"
#include "games/money_run/runners/G67_BotHeal.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "games/money_run/screen/G67_MiniMap.h"
#include "games/money_run/screen/G67_QuestUI.h"
#include "games/money_run/screen/G67_UIKey.h"

namespace {

// --- The bar beside the screen ---

class Somebody : public Component {};

TEST(MiniMap, ShowsTheNearestFourAndTheFarthest) {
  TestScene scene;
  auto& world = Add<G67_World>("World");
  // Start lies at z = 10 and End at z = 210. The player at z = 60 has gone 50 of 200, hence the
  // 0.25 of the bar's height below.
  world.m_maps = {
      {AddObject("Start", {.at = {5, 0, 10}}).transform(), AddObject("End", {.at = {5, 0, 210}}).transform()}};
  struct Case {
    std::vector<float> along;  // where the bots are
    std::string shown;
  };
  // One digit for each bot, in the order of along. In the fourth row the distances from z = 60 are
  // 120, 3, 1, 10, 30 and 20: the nearest four and the farthest show, and only the bot at 90 is
  // left out. With five bots or fewer nobody is.
  const Case cases[] = {{{}, ""},
                        {{60, 300, -40}, "111"},
                        {{180, 63, 59, 70, 40}, "11111"},
                        {{180, 63, 59, 70, 90, 40}, "111101"},
                        {{62, 63, 64, 65, 66, 67, 200, 68}, "11110010"}};
  for (const Case& c : cases) {
    Object& canvas = Add<Canvas>("Screen", {}).object();
    // Refs, because a bot destroyed in the middle of a case must read as gone when the rest are
    // cleared away.
    std::vector<Ref<Object>> bots;
    Ref<G67_MiniMap> bar;
    {
      const Building building;
      for (const float at : c.along) bots.emplace_back(Add<G67_BotHeal>("Bot", {.at = {7, 0, at}}).object());
      auto& player = Add<Somebody>("Player", {.at = {3, 0, 60}});
      const Inside inside(canvas);
      bar = Add<G67_MiniMap>("Race");
      bar->m_player = player;
    }
    scene.Run(0.4f);
    const auto& icons = bar->Get<RaceIconBar>();
    std::string shown;
    for (const Ref<Image>& icon : icons.m_icons) shown += icon->object().Active() ? '1' : '0';
    EXPECT_EQ(shown, c.shown);
    EXPECT_NEAR(Rect::Of(*icons.m_playerIcon).AnchoredY(), 0.25f * icons.m_iconParent->Height(), 0.1f);
    // The bot at z = 63 goes, and the one at 90, which is 30 away, becomes the fourth nearest.
    if (c.along.size() == 6) {  // one is gone, and another takes its place
      bots[1]->Destroy();
      scene.Run(0.4f);
      EXPECT_FALSE(icons.m_icons[1]->object().Active());
      EXPECT_TRUE(icons.m_icons[4]->object().Active());
    }
    // Bots left over would be on the bar of the next case.
    for (const Ref<Object>& bot : bots)
      if (bot) bot->Destroy();
    canvas.Destroy();
    scene.Frames(2);
  }
}

// --- In the game ---

class BankRules : public EscapePlay {
 protected:
  static constexpr int kGame = 23;

  // As somebody who has come so far in his lessons.
  void EnterAfter(int step, int progress = 0) {
    // Step and progress are written while kGame is the current minigame; -1 is put back because he
    // enters from home.
    GamePrefs::CurrentMinigame = kGame;
    GamePrefs::SetTutorialStep(step);
    GamePrefs::SetG67TutorialProgress(progress);
    GamePrefs::CurrentMinigame = -1;
    EnterFromHome("Money Run", "money_run");
    WatchedAds::Offer();
  }
  // Searches with Search::All, since the shop is also asked for while it is closed.
  static G67_ShopDollarUI& Shop() { return *FindInScene<G67_ShopDollarUI>(Search::All); }
  // Empty while the plate is hidden, whatever text is still on it.
  static const std::string Told() {
    const auto& goal = *FindInScene<VaultGoal>();
    return goal.m_plate->Active() ? goal.m_text->GetText() : "";
  }
};

TEST_F(BankRules, LessonsGoOnWhereHeLeft) {
  struct Case {
    int step, progress;
    std::string told;
    int notes, row;  // which can be bought; none: -1
  };
  // Step 2 covers two lessons, told apart by progress: 0 is health, 1 is income. Rows 0, 1 and 2
  // are speed, health and income.
  const Case cases[] = {{0, 0, "To the shop!", 6, -1},
                        {1, 0, "Buy speed: run faster!", 0, 0},
                        {2, 0, "Buy health: survive giants!", 0, 1},
                        {2, 1, "Buy income: each run pays more!", 0, 2},  // killed right after his tap
                        {4, 0, "Reach the vault!", 0, -1}};
  for (const Case& c : cases) {
    EnterAfter(c.step, c.progress);
    scene.Run(1.5f);
    EXPECT_EQ(Told(), c.told);
    EXPECT_EQ(Shop().isShow, c.row >= 0) << c.told;
    const auto notes = FindAllInScene<G67_DollarPickup>();
    EXPECT_EQ(std::ranges::count(notes, "Lesson note", [](auto* note) { return note->object().Name(); }), c.notes);
    for (int row = 0; row < G67_ShopDollarUI::kUpgrades && c.row >= 0; ++row)
      EXPECT_EQ(Shop().m_rows[static_cast<std::size_t>(row)]->m_buy->CanBeUsed(), row == c.row) << c.told << row;
    // He reaches the shop without taking the notes one by one and still has 600, three times the
    // first price of 200.
    if (c.step == 0) {  // he comes another way
      Me().SetPosition(money_run::kShop);
      scene.Run(0.3f);
      EXPECT_TRUE(Shop().isShow);
      EXPECT_EQ(G67_DollarsManager::Instance->Dollars(), 600) << "one of each";
      scene.Run(0.7f);
    }
    // Closed while he stands on the mat, the shop waits for a new arrival. The plate says so, goes
    // back to the lesson once he is 4 away, and the shop opens when he walks on again.
    if (c.step == 1) {  // he has closed it where he stands
      Do("tap G67_ShopDollarUI/Close");
      Me().SetPosition(money_run::kShop);
      scene.Run(1);
      EXPECT_TRUE(Shop().isShow);
      Do("tap G67_ShopDollarUI/Close");
      scene.Run(0.5f);
      EXPECT_EQ(Told(), "Step off the mat, and on again!");
      ASSERT_TRUE(Go(money_run::kShop - kForward * 4.0f));
      EXPECT_EQ(Told(), c.told);
      Until(
          5, [] { return Shop().isShow; }, [this] { Walk(money_run::kShop); });
      scene.Run(1);
    }
    if (Shop().isShow) Do("tap G67_ShopDollarUI/Close");
    scene.Run(1);
    LeaveForHome();
  }
}

// What is on the disk after any frame is what a killed game leaves.
TEST_F(BankRules, PaidAndReceivedOrNeither) {
  // A folder of its own, emptied first, so that no saves or copies of an earlier run are read.
  const auto folder = Folders::Saves() / "bank_test", file = folder / "save.db", copy = folder / "killed";
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder);
  Store::Open(file);
  EnterAfter(4);
  scene.Run(1);
  // 2391 pays for ten of the twelve taps below: four speeds (885), three healths (642) and three
  // incomes (642) make 2169. The 222 left can't pay the 243 that each of the last two taps would
  // cost.
  constexpr int kPurse = 2391;
  G67_DollarsManager::Instance->AddDollars(kPurse);
  Shop().Show();
  scene.Run(1);
  int frames = 0;
  // Runs one frame and copies all files that lie beside the database, whatever the store keeps
  // there. Only regular files are taken, so the folder of copies isn't copied into itself.
  const auto snap = [&] {
    scene.Frames();
    const auto at = copy / std::to_string(frames++);
    std::filesystem::create_directories(at);
    for (const auto& part : std::filesystem::directory_iterator(folder))
      if (part.is_regular_file()) std::filesystem::copy(part, at);
  };
  for (const int row : {0, 0, 2, 1, 0, 1, 1, 2, 0, 2, 2, 1}) {
    const Vec2 place = Shop().m_rows[static_cast<std::size_t>(row)]->m_buy->object().rect()->Middle();
    // Three copies for each tap, with the finger down, the finger up and one frame later, 36 in
    // all. A purchase written in pieces over these frames would be caught half done.
    Input::PointerDown(1, place);
    snap();
    Input::PointerUp(1, place);
    snap();
    snap();
    scene.Frames(3);
  }
  EXPECT_LT(G67_DollarsManager::Instance->Dollars(), 243) << "he has bought for all of it";
  constexpr int kPrices[] = {200, 214, 228, 243, 260, 278};
  std::set<int> left;
  for (int frame = 0; frame < frames; ++frame) {
    Store::Open(copy / std::to_string(frame) / "save.db");
    const auto read = [](const char* key) { return *ParseInt64(Store::GetText(std::string("money_run/") + key)); };
    int64_t paid = 0;
    // Takes the number of upgrades bought, worked out from a saved value. The saved price must be
    // the one that follows them, and paid gathers what they cost: a speed of 22 means two
    // upgrades, so the price must be 228, and 200 + 214 are paid.
    const auto check = [&](double bought, int64_t price) {
      const auto count = static_cast<std::size_t>(bought);
      EXPECT_EQ(price, kPrices[count]) << frame;
      for (std::size_t i = 0; i < count; ++i) paid += kPrices[i];
    };
    check(Store::GetFloat("money_run/speed") - 20, read("speed_cost"));
    check((Store::GetInt("money_run/health") - 100) / 200.0, read("health_cost"));
    check(static_cast<double>(read("reward") - 600) / 200, read("income_cost"));
    // An upgrade saved without its payment, or a payment without its upgrade, breaks this sum.
    EXPECT_EQ(read("dollars") + paid, kPurse) << frame;
    left.insert(static_cast<int>(read("dollars")));
  }
  // Ten purchases make eleven balances with the first. If fewer than ten turn up, the copies
  // didn't follow the purchases and the checks above prove little.
  EXPECT_GE(left.size(), 10u);
  Store::Close();
}

TEST_F(BankRules, TheGalleryOpensForAnAdvertisementAndClosesBehindHim) {
  EnterAfter(4);
  scene.Run(1);
  auto& gallery = *FindInScene<G67_EntryVipZone>();
  // Starts 2.5 before the door each time, so that he walks up to it anew and the offer appears.
  const auto approach = [&] {
    Me().SetPosition(money_run::kVipDoor - kRight * 2.5f);
    scene.Frames(10);
    return Until(
        5, [&] { return gallery._ADsPopup->isShow; }, [this] { Walk(money_run::kVipDoor); });
  };
  G67_EnemyManager::Instance->SpawnTroll();
  const G67_Enemy& giant = *FindInScene<G67_Enemy>();
  ASSERT_TRUE(approach());
  // The giant stands still while the offer is open and goes on when it is closed.
  EXPECT_FALSE(giant.IsMoving());
  scene.Run(0.8f);
  Do("tap Gallery offer/Close");
  EXPECT_TRUE(giant.IsMoving());
  EXPECT_FALSE(gallery.IsOpen());
  LetGo();
  // The condition is never true, so he pushes against the door for a full second.
  Until(
      1, [] { return false; }, [this] { Walk(money_run::kVipDoor + kRight * 2.0f); });
  EXPECT_LT(Me().Position().x, money_run::kVipDoor.x) << "it is shut";

  // He takes all ten notes, and is out again.
  ASSERT_TRUE(approach());
  scene.Run(0.8f);
  Do("tap Gallery offer/Watch");
  EXPECT_TRUE(gallery.IsOpen());
  const int64_t before = G67_DollarsManager::Instance->Dollars();
  const float middle = money_run::kVipDoor.x + 1.5f;
  ASSERT_TRUE(Go({middle, 0, money_run::kVipDoor.z}));
  ASSERT_TRUE(Go({middle, 0, money_run::kVipDoor.z + 40}));
  EXPECT_EQ(G67_DollarsManager::Instance->Dollars(), before + 1000);
  // He is still inside, 40 along from the door, and it must not shut before he leaves.
  EXPECT_TRUE(gallery.IsOpen());
  // No bot follows him: it would be locked in.
  auto& bot = FindInScene<G67_BotHeal>()->Get<CharacterMotor>();
  bot.SetPosition(money_run::kVipDoor - kRight * 2.0f);
  for (int i = 0; i < 90; ++i) {
    // Pushed at the open door for 90 frames, the bot must end between 1.0 and 0.2 before it.
    bot.SetBaseVelocity(kRight * 5.0f);
    scene.Frames();
  }
  EXPECT_NEAR(bot.Position().x, money_run::kVipDoor.x - 0.6f, 0.4f);
  ASSERT_TRUE(Go({middle, 0, money_run::kVipDoor.z}));
  ASSERT_TRUE(Go(money_run::kVipDoor - kRight * 2.0f));
  scene.Run(0.8f);
  EXPECT_FALSE(gallery.IsOpen());

  // Also if he leaves as a dead man.
  gallery.OpenVipZone();
  Me().SetPosition({middle, 0.1f, money_run::kVipDoor.z + 8});
  scene.Run(0.3f);
  EXPECT_TRUE(gallery.IsOpen());
  G67_CharacterHeal::Instance->ChangeHealth(-1000);
  scene.Run(0.8f);
  EXPECT_FALSE(gallery.IsOpen());
}

TEST_F(BankRules, WhoCantGoOnThereIsBackSoon) {
  // Set before he enters, because it decides whether the gallery's zone is there at all.
  GamePrefs::SetRewardButtonOn(false);
  EnterAfter(4);
  scene.Run(1);
  Me().SetPosition({0, 0, 40});
  G67_CharacterHeal::Instance->ChangeHealth(-1000);
  scene.Run(0.5f);
  EXPECT_TRUE(IsDead());
  // Until is the wait as well: it returns false after a whole second without a popup, and by then
  // he must be alive again.
  EXPECT_FALSE(Until(1, [] { return BasePopup::FindOpen() != nullptr; })) << "it would only offer \"No thanks\"";
  EXPECT_FALSE(IsDead());
  EXPECT_LT(FlatDistance(Me().Position(), money_run::kStart), 2);

  EXPECT_FALSE(FindInScene<G67_EntryVipZone>()) << "nothing would open it";
  Me().SetPosition(money_run::kVipDoor - kRight * 2.0f);
  Until(
      2, [] { return false; }, [this] { Walk(money_run::kVipDoor + kRight * 3.0f); });
  EXPECT_LT(Me().Position().x, money_run::kVipDoor.x) << "the railing of any balcony";
}

TEST_F(BankRules, APlateSaysWhatToDoUntilTheFirstCup) {
  EnterAfter(4);
  scene.Run(1);
  EXPECT_EQ(Told(), "Reach the vault!");
  const auto& notices = *FindInScene<G67_NotifyManager>();
  EXPECT_GT(notices._notifiesTop.front()->object().Parent()->rect()->AnchoredY(), -200) << "below, giants appear";
  Me().SetPosition({2, 0, 30});
  G67_EnemyManager::Instance->SpawnTroll();
  Transform& giant = FindInScene<G67_Enemy>()->transform();
  struct Case {
    Vec3 at;
    // How far the giant is beyond him; negative once it has passed.
    float ahead;
    const char* told;
  };
  // At x = 2 a giant 40 ahead sends him onto a balcony, while one 200 ahead or 9 behind doesn't.
  // At x = 8.8, or at z = -1, he need only let it pass. At z = -20 the same giant is no concern of
  // his.
  for (const Case& c : {Case{{2, 0, 36}, 200, "Reach the vault!"}, Case{{2, 0, 36}, 40, "Onto a balcony!"},
                        Case{{8.8f, 0, 36}, 40, "Let it pass!"}, Case{{2, 0, 36}, -9, "Reach the vault!"},
                        Case{{2, 0, -1}, 40, "Let it pass!"}, Case{{2, 0, -20}, 40, "Reach the vault!"}}) {
    Me().SetPosition(c.at);
    giant.SetPosition({0, 0, c.at.z + c.ahead});
    scene.Frames(2);
    EXPECT_EQ(Told(), c.told) << c.at.x << " " << c.at.z << " " << c.ahead;
    EXPECT_EQ(FindInScene<VaultGoal>()->m_mark->Active(), Told() == "Reach the vault!") << "it would hide the giant";
  }
  G67_DollarsManager::Instance->AddCups(1);
  scene.Frames(2);
  EXPECT_EQ(Told(), "");
}

// He reads as long as he likes, with a thumb on the stick or a finger on a key.
TEST_F(BankRules, HoweverFastHeComesTheShopStaysOpen) {
  EnterAfter(4);
  scene.Run(1);
  for (const int speed : {20, 67, 134}) {
    G67_CharacterSpeed::Instance->SetSpeed(speed);
    for (const bool byKey : {true, false}) {
      // Six runs, three speeds each by key and by stick. What he holds is released only after the
      // shop has been open for 2 s, just before the tap on Close.
      Me().SetPosition(money_run::kShop - kForward * 16.0f);
      scene.Run(0.5f);
      byKey ? Hold(Key::W, true) : Do("hold 4 Joystick -> +0 +0.1", 4);
      EXPECT_TRUE(Until(4, [] { return Shop().isShow; })) << speed;
      scene.Run(2);
      EXPECT_TRUE(Shop().isShow) << speed << byKey;
      LetGo();
      if (Shop().isShow) Do("tap G67_ShopDollarUI/Close");
      scene.Run(0.5f);
    }
  }
}

// Nothing gives keys or quests yet.
TEST_F(BankRules, KeysFlyAndAQuestShows) {
  EnterAfter(4);
  auto& keys = *FindInScene<G67_UIKey>(Search::All);
  keys.Show();
  scene.Run(0.5f);
  keys.m_gained->PlayKeyChange(3);
  scene.Run(1.7f);
  // Counts the icons still on their way. The last lands at 1.75 s, so one is left at 1.7 s and
  // none at 1.8 s.
  const auto flying = [&] {
    return std::ranges::count_if(keys.m_gained->m_moneyGraphics, [](auto& icon) { return icon->object().Active(); });
  };
  EXPECT_EQ(flying(), 1) << "the tenth arrives after 1.75 s";
  scene.Run(0.1f);
  EXPECT_EQ(flying(), 0);
  auto& quest = *FindInScene<G67_QuestUI>(Search::All);
  EXPECT_FALSE(quest.object().Active());
  // {1} takes the progress, 2, and {2} the amount, 5.
  quest.ShowQuest({.contentQuest = "{1} of {2}", .amount = 5, .rewardQuest = {{.amountRw = 7}}}, 2, true);
  EXPECT_TRUE(quest.object().Active());
  EXPECT_EQ(quest.contentText->GetText(), "2 of 5");
  quest.HideQuest();
  EXPECT_FALSE(quest.object().Active());
}

}  // namespace
