/*
 * Checks the tables of skins, wings and pets, then what a player wears after getting them, in the
 * world, in pictures, in the shop and on bots. What somebody wears is read from the names of the
 * models below him, so the tests see the result and not just the saved choice. Items are gained by
 * counting advertisements or by completing their counter, and the newest one is put on at once.
 * StartAgain replaces the scene but keeps what is saved.
 */
#include "TestScene.h"
#include "characters/player/PlayerRig.h"
#include "collections/CollectionDataManager.h"
#include "collections/clothes/ClimbProgressBar.h"
#include "collections/clothes/PlayerSkinAssigner.h"
#include "collections/clothes/PlayerWingAssigner.h"
#include "collections/shops/ClothesShops.h"
#include "core/GlobalGameSettings.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "gameplay/bots/ClimberAIBase.h"
#include "gameplay/climbing/ClimbStats.h"
#include "gameplay/screen/PlayerAvatar.h"

#include <set>

namespace {

const std::string& Looks(const Object& character) { return character.FindBelow<Figure>()->GetModel()->Name(); }

// The wings that are seen on somebody's back; none: an empty text.
std::string WingsOf(const Object& character) {
  // Wings are told from the body and other figures by the start of their model's name.
  for (const Figure* figure : character.FindAllBelow<Figure>())
    if (figure->GetModel()->Name().starts_with("wings/")) return figure->GetModel()->Name();
  return {};
}

// The index of the first skin that fits. If none does, it is the size of the table, which must not
// be used as an index, so a fitting skin has to exist.
int SkinWhere(const auto& fits) { return static_cast<int>(std::ranges::find_if(*kSkins, fits) - kSkins->begin()); }

// --- The tables ---

TEST(Clothes, EverySkinMovesLikeTheHero) {
  std::set<std::string> looks;
  for (const SkinShopData& skin : *kSkins) {
    const auto &parts = Model::Named(skin.Model()).Parts(), &hero = Model::Named("hero").Parts();
    // Compares the names of the parts, their order and their number; the shapes may differ.
    EXPECT_TRUE(std::ranges::equal(parts, hero, {}, &Model::Part::name, &Model::Part::name)) << skin.m_itemName;
    EXPECT_TRUE(looks.insert(skin.Model()).second) << skin.m_itemName << " is there twice";
    // Holds both ways: the first skin costs no advertisements, and all others cost some.
    EXPECT_EQ(skin.m_itemAdAmount == 0, &skin == &kSkins->front()) << skin.m_itemName << " would be his from the start";
  }
  const auto& first = Model::Named(kWings->front().Model()).Parts();
  for (const WingDisplayData& wings : *kWings)
    EXPECT_TRUE(
        std::ranges::equal(Model::Named(wings.Model()).Parts(), first, {}, &Model::Part::name, &Model::Part::name))
        << wings.m_itemName << " would stop flapping";
}

TEST(Clothes, PetsAreWorthWhatTheyCost) {
  ASSERT_EQ(kPets->size(), 30u);
  // Counted from 0, these are the 25th and the last of the 30.
  const PetItem &unicorn = kPets->at(24), &king = kPets->at(29);
  // 30^0.7 is about 10.81, times 30 makes 324.4, cut to whole gems.
  EXPECT_EQ(unicorn.m_gemPrice, 324);  // 30 x 30^0.7
  EXPECT_EQ(unicorn.m_cupPrice, 300);
  EXPECT_EQ(unicorn.m_itemAdAmount, 4);
  EXPECT_EQ(king.m_itemAdAmount, 5);
  for (const PetItem& pet : *kPets) EXPECT_FALSE(Model::Named(pet.Model()).Parts().empty()) << pet.m_itemName;
}

// --- The player ---

class DressedPlayer : public testing::Test {
 protected:
  DressedPlayer() { Start(); }
  void Start() {
    player = AddPlayer().character;
    scene.Frames(2);
  }
  // The program ends and starts again, with what it has saved.
  void StartAgain() {
    Scene::Replace(std::make_unique<Scene>("again"));
    Start();
  }

  // Asked for anew on each call, so a test never holds on to a state from before StartAgain.
  SkinWingShopState& Shop() { return CollectionDataManager::PlinthSkinController(); }

  TestScene scene;
  Ref<Object> player;
};

TEST_F(DressedPlayer, WearsWhatHeGotAlsoTheNextDay) {
  EXPECT_EQ(Looks(*player), "hero");
  EXPECT_EQ(WingsOf(*player), "");
  const int skin =
      SkinWhere([](const SkinShopData& data) { return data.m_itemAdAmount == 2 && !data.m_wingAvailable; });
  // One of two advertisements: the skin is neither owned nor worn. The second one below brings
  // both.
  Shop().m_skins->AddAdWatched(skin);
  EXPECT_FALSE(Shop().IsSkinOwned(skin));
  EXPECT_EQ(Looks(*player), "hero");
  Shop().m_skins->AddAdWatched(skin);
  Shop().m_wings->CompleteCounter(3);
  const std::string look = (*kSkins)[static_cast<std::size_t>(skin)].Model();
  EXPECT_EQ(Looks(*player), look);
  EXPECT_EQ(WingsOf(*player), (*kWings)[3].Model());
  StartAgain();
  EXPECT_TRUE(Shop().IsSkinOwned(skin) && Shop().IsSkinOwned(0));
  EXPECT_EQ(Looks(*player), look);
  EXPECT_EQ(WingsOf(*player), (*kWings)[3].Model());
}

TEST_F(DressedPlayer, HidesWingsUnderAShellAndClimbsAsFast) {
  // Despite its name, m_wingAvailable marks skins under which wings are not shown, as the empty
  // WingsOf below confirms.
  const int shell = SkinWhere([](const SkinShopData& data) { return data.m_wingAvailable; });
  const auto& climbs = player->With<ClimbStats>();
  const float without = climbs.ClimbSpeed();
  Shop().m_wings->CompleteCounter(5);
  // The wings add 20 to the climbing speed. That depends on their being selected, not on their
  // being seen, so it stays under the shell and goes with the selection of -1, which means none.
  EXPECT_EQ(climbs.ClimbSpeed(), without + 20);
  Shop().m_skins->CompleteCounter(shell);
  EXPECT_EQ(WingsOf(*player), "");
  EXPECT_EQ(climbs.ClimbSpeed(), without + 20);
  Shop().SetSelectedSkin(0);
  EXPECT_EQ(WingsOf(*player), (*kWings)[5].Model());
  Shop().SetSelectedWing(-1);
  EXPECT_EQ(climbs.ClimbSpeed(), without);
}

TEST_F(DressedPlayer, IsSeenInHisPictures) {
  auto& face = Add<Image>("Face", {});
  face.With<PlayerAvatar>();
  // One picture exists before the change and has to follow it; the other is made afterwards and
  // has to start with the right face.
  Shop().m_skins->CompleteCounter(2);
  EXPECT_EQ(face.GetSprite(), (*kSkins)[2].m_displayIcon);
  auto& later = Add<Image>("Later", {});
  later.With<PlayerAvatar>();
  EXPECT_EQ(later.GetSprite(), (*kSkins)[2].m_displayIcon);
}

TEST_F(DressedPlayer, ChoosesWhatASavedGameNoLongerFinds) {
  // The saved choice of 60 stands for items that are no longer in the tables. The player then
  // falls back to the first skin and no wings, and the shop previews that skin.
  MiniGamePrefs::SetSelectedSkin(60, -1);
  MiniGamePrefs::SetSelectedWing(60, -1);
  StartAgain();
  EXPECT_EQ(Looks(*player), "hero");
  EXPECT_EQ(WingsOf(*player), "");
  auto& shop = Add<SkinShopListDisplayPopup>("Shop");
  shop.With<GlobalShopStateBinder>();
  shop.Init();
  EXPECT_EQ(shop.m_previewImage->GetSprite(), kSkins->front().m_displayIcon);
}

// --- Who owns what ---

TEST(SkinWingShopState, KeepsTheSkinsOfAGameApartAndAllWingsTogether) {
  TestScene scene;
  auto& collection = Add<CollectionDataManager>("Collection", {});
  // Without skins of its own the collection uses the state of the whole program, so both calls
  // give the same object.
  EXPECT_EQ(&CollectionDataManager::PlinthSkinController(), &GlobalGameSettings::PlinthSkinController());
  collection.object().Destroy();
  scene.Frames();
  // Set before the collection is made, which then gets its own skins and thus a state of its own.
  GamePrefs::CurrentMinigame = 12;
  AddObject("Collection").With<CollectionDataManager>([](auto& own) { own.m_skinData = kSkins; });
  SkinWingShopState &game = CollectionDataManager::PlinthSkinController(),
                    &home = GlobalGameSettings::PlinthSkinController();
  ASSERT_NE(&game, &home);
  game.m_skins->CompleteCounter(4);
  EXPECT_FALSE(home.IsSkinOwned(4));
  // The two states take turns, so one that saved a stale list of wings would wipe out what the
  // other has just gained.
  game.m_wings->CompleteCounter(1);
  home.m_wings->CompleteCounter(5);
  game.m_wings->CompleteCounter(2);
  for (SkinWingShopState* shop : {&game, &home})
    for (const int wings : {1, 2, 5}) EXPECT_TRUE(shop->IsWingOwned(wings)) << wings;
  // Wings 2 were the last to be gained, and in the game at that, yet they are selected at home
  // too.
  EXPECT_EQ(home.SelectedWing(), &(*kWings)[2]);
  int told = 0;
  game.m_wings->m_items.OnSelected.Add([&told](int) { ++told; });
  home.m_wings->CompleteCounter(6);
  // The listener sits on the game's wings while the change is made at home. It has to be told, and
  // once, not twice.
  EXPECT_EQ(told, 1) << "whoever wears them in the game changes, too";
  // Shared by the whole program, so it is put back for the tests that follow.
  GamePrefs::CurrentMinigame = 0;
}

// --- The shop ---

class SkinShop : public DressedPlayer {
 protected:
  // The advertisements are on offer before the shop is built, and the shop is run for 0.5 s before
  // anything is tapped.
  SkinShop() : ads(WatchedAds::Offer()) {
    shop = Add<SkinShopListDisplayPopup>("Shop");
    shop->With<GlobalShopStateBinder>();
    shop->Init();
    shop->Show();
    scene.Run(0.5f);
  }
  ButtonEffectLogic& Named(const std::string& button) const {
    for (ButtonEffectLogic* found : shop->object().FindAllBelow<ButtonEffectLogic>())
      if (found->object().Name() == button || found->object().Parent()->Name() == button) return *found;
    throw std::runtime_error("there is no " + button);
  }
  void Tap(const std::string& button) {
    scene.Run(1.1f);  // advertisements that are asked for sooner don't count
    Named(button).OnClick.Raise();
  }

  WatchedAds& ads;
  Ref<SkinShopListDisplayPopup> shop;
};

TEST_F(SkinShop, SellsForAdvertisementsAndDressesAtOnce) {
  const int item = SkinWhere([](const SkinShopData& data) { return data.m_itemAdAmount == 2; });
  const SkinShopData& skin = (*kSkins)[static_cast<std::size_t>(item)];
  Tap("Take");
  EXPECT_TRUE(ads.asked.empty()) << "he wears it already";
  Tap(skin.m_itemName);
  Tap("Take");
  EXPECT_EQ(Looks(*player), "hero");
  // The advertisement is asked for but not watched to the end, so it adds nothing to the counter.
  ads.watched = false;
  Tap("Take");
  EXPECT_FALSE(Shop().IsSkinOwned(item)) << "the player closed it too early";
  ads.watched = true;
  Tap("Take");
  EXPECT_EQ(Looks(*player), skin.Model());
  Tap(kSkins->front().m_itemName);
  Tap("Take");
  EXPECT_EQ(Looks(*player), "hero");
  // Asked for three times: watched, closed early, watched. Putting on a skin that he already owns
  // asks for none.
  EXPECT_EQ(ads.asked, std::vector(3, where::rw_buy_skin));
}

TEST_F(SkinShop, KnowsWhatMapsHaveCountedSinceItWasOpen) {
  const int item = SkinWhere([](const SkinShopData& data) { return data.m_itemAdAmount == 3; });
  Tap((*kSkins)[static_cast<std::size_t>(item)].m_itemName);
  shop->Hide();
  scene.Run(0.5f);
  // Counted while the shop is hidden. The label must be written afresh on Show, or it would still
  // say 0 of 3.
  Shop().m_skins->AddAdWatched(item);
  shop->Show();
  EXPECT_EQ(Named("Take").Label()->GetText(), "<icon=film> 1/3");
}

// --- Bots ---

TEST(ClimbProgressBar, DressesBotsAndShowsTheirFaces) {
  TestScene scene;
  auto& race = Add<RaceIconBar>("Race");
  Ref<Object> bots[2];
  {
    const Building building;
    auto& dresses = race.With<ClimbProgressBar>();
    race.With<GlobalShopStateBinder>();
    for (Ref<Object>& bot : bots) {
      bot = Add<Figure>("Bot", {.model = "hero"}).object();
      bot->With<BasicClimberAI>();
      dresses.m_ais.push_back(bot);
    }
  }
  scene.Frames(2);
  for (const Ref<Object>& bot : bots) {
    // Finds the table entry by the model the bot wears, so any skin passes as long as the table
    // has it.
    const auto skin = std::ranges::find(*kSkins, Looks(*bot), &SkinShopData::Model);
    ASSERT_NE(skin, kSkins->end());
    // A bot has wings exactly when its skin doesn't hide them, and just those bots climb faster
    // than 10.
    EXPECT_EQ(WingsOf(*bot).empty(), skin->m_wingAvailable);
    EXPECT_EQ(bot->Get<BasicClimberAI>().ClimbSpeed() > 10, !skin->m_wingAvailable) << "wings are quick";
  }
}

}  // namespace
