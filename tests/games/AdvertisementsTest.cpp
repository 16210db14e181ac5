/*
 * Plays games with test advertisements in place and checks what the player meets. AdvertisedGame
 * loads a scene, starts the banner and keeps in m_ads the TestAds that is showing; its tests then
 * look for covered controls, tap at random, or start full-screen advertisements by hand. Offered
 * instead puts WatchedAds in the scene, uses whatever can be used there and stores the callbacks
 * of the offers, so that a test can run them later than the game expects. Both must have entered a
 * game before m_ads is used.
 */
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "collections/shops/OfferPopup.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "collections/trails/ShopCanvasPanel.h"
#include "core/AppTest.h"
#include "core/ads/AdAdapterBase.h"
#include "core/ads/WatchedAds.h"
#include "core/home/HomeMenuButtons.h"
#include "core/home/OpenGames.h"
#include "core/services/TestAds.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/interface/ScrollView.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/Kestrin_StateMachineInitializer.h"
#include "gameplay/machines/RingPad.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/screen/WinPopup.h"
#include "gameplay/using/AdBoard.h"
#include "gameplay/using/EventInteract.h"
#include "ui/UIController.h"
#include "ui/money/MoneyController.h"
#include "ui/popups/BasePopup.h"

#include <set>

namespace {

struct Area {
  Vec2 min, max;
};

// Takes the two local corners of the rect through the element's transform, so that elements of
// different parents can be compared. The result is ordered from min to max only for elements that
// are neither turned nor mirrored.
Area AreaOf(const Object& element) {
  const Rect& rect = *element.rect();
  return {Vec2(element.transform().ToWorld(Vec3(rect.Min(), 0))),
          Vec2(element.transform().ToWorld(Vec3(rect.Max(), 0)))};
}

// By more than a rim.
bool Hides(const Object& advertisement, const Object& element) {
  // On an axis where the two lie apart, common is negative, so the smaller of both sides exceeds 4
  // only for a real overlap. A banner up to y = 90 and a button from y = 86 share 4 units and
  // pass; from y = 85 they share 5 and the button counts as hidden.
  const Area a = AreaOf(advertisement), b = AreaOf(element);
  const Vec2 common = glm::min(a.max, b.max) - glm::max(a.min, b.min);
  return advertisement.Active() && std::min(common.x, common.y) > 4;
}

// The games as they are played, with the advertisements of this build.
class AdvertisedGame : public AppTest {
 protected:
  AdvertisedGame() {  // breaks come as soon and as often as they can
    GamePrefs::SetNoInterDurationFirstOpen(0);
    GamePrefs::SetNoInterDurationSecondOpen(0);
    GamePrefs::SetInterCappingTime(8);
    GamePrefs::SetAdsBreakTime(10);
    GamePrefs::SetAfkAdsOn(false);
  }
  // Leaves the game running with a visible banner and m_ads pointing to its owner. It may be
  // called again within a test, after which m_ads can be another object, so nothing taken from it
  // should be kept across a call.
  void EnterGame(const std::string& name) {
    const auto load = Scenes::Load(name);
    while (!load->Done()) Loop::Frame(0);
    // The flags are set by hand once the scene is loaded, and the half second that follows lets
    // the game run with them before the banner is started.
    ConsentManager::Initialized = InitGame::InitAds = true;
    scene.Run(0.5f);
    AdsManager::Instance->adapter->StartBanner();
    scene.Run(2.5f);  // until they are loaded
    AdsManager::ShowBanner();
    // Several TestAds may be found; the one with the active banner is the one in use.
    for (TestAds* ads : FindAllInScene<TestAds>())
      if (ads->m_banner->Active()) m_ads = ads;
    ASSERT_TRUE(m_ads);
  }
  // Runs also when an assertion ended the test early, perhaps with a finger still down or with a
  // screen size that Look had set.
  ~AdvertisedGame() override {
    Input::Reset();
    Screen::SetSize(540, 960);
  }

  // Only overlay canvases count. An element that lies wholly at or below y = 0 is off the screen,
  // and one Group with alpha 0 among its parents is enough to make it invisible. Whether the
  // element is active isn't asked here; callers who care add that themselves.
  static bool IsSeen(const Object& element) {
    const Canvas* canvas = Canvas::Of(element);
    if (!canvas || canvas->GetMode() != Canvas::Mode::Overlay || AreaOf(element).max.y <= 0) return false;
    for (const Object* one = &element; one; one = one->Parent())
      if (const auto* group = one->Find<Group>(); group && group->Alpha() == 0) return false;
    return true;
  }
  // All that is read or pressed: what scrolls is seen as a whole.
  static std::vector<const Object*> Parts(const std::function<bool(const Object&)>& counts) {
    std::vector<const Object*> parts;
    const auto add = [&](const auto& all) {
      for (const auto* part : all) {
        const Object& object = part->object();
        const auto* scrolls = object.FindInParents<ScrollView>();
        // What lies inside a ScrollView can be scrolled clear of an advertisement, so it is left
        // out, and the ScrollView itself is taken in its place.
        if ((!scrolls || &scrolls->object() == &object) && IsSeen(object) && counts(object)) parts.push_back(&object);
      }
    };
    add(FindAllInScene<ButtonEffectLogic>(Search::All));
    add(FindAllInScene<Text>(Search::All));
    add(FindAllInScene<ScrollView>(Search::All));
    return parts;
  }
  // Tries the parts against banner and MRec in three screen shapes. Hides is asked before the
  // insertion into m_told, so a part is noted only when it really is covered, and is then reported
  // once, with the first size and advertisement that cover it.
  void Look(const std::string& at, const std::vector<const Object*>& parts) {
    for (const Vec2 size : {Vec2(540, 960), Vec2(540, 1200), Vec2(600, 800)}) {
      Screen::SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
      // Positions are read only after a frame has run with the new size.
      scene.Frames();
      for (const Object* part : parts)
        for (const Object* ad : {m_ads->m_banner.Get(), m_ads->m_mrec.Get()})
          if (Hides(*ad, *part) && m_told.insert(part).second)
            ADD_FAILURE() << at << ": " << ad->Name() << " hides " << part->Name() << " of "
                          << (part->Parent() ? part->Parent()->Name() : "") << " at " << size.x << "x" << size.y;
    }
    Screen::SetSize(540, 960);
  }

  const TestAds* m_ads = nullptr;
  // Lives as long as the test, so a part covered in several calls of Look gives one failure.
  std::set<const Object*> m_told;
};

class Advertised : public AdvertisedGame, public testing::WithParamInterface<std::string> {
 protected:
  void SetUp() override { EnterGame(GetParam()); }
};

TEST_P(Advertised, NothingToReadOrPressIsHidden) {
  const auto isOfPopup = [](const Object& object) {
    return object.FindInParents<BasePopup>() || object.FindInParents<ShopCanvasPanel>();
  };
  const auto isOfApp = [](const Object& object) {
    return object.FindInParents<TestAds>() || object.FindInParents<PersistentAppRoot>() ||
           object.FindInParents<InitGame>();
  };
  for (const float seconds : {0.0f, 62.0f}) {  // some offers come later
    scene.Run(seconds);
    for (BasePopup* popup : FindAllInScene<BasePopup>())
      if (popup->isShow) popup->CloseImmediate();
    // With popups closed and the MRec gone, only the banner can cover the plain screen. Inactive
    // elements are checked too, since the condition below doesn't ask whether they are active.
    AdsManager::HideMRec(true);
    Look("the screen", Parts([&](const Object& object) { return !isOfPopup(object) && !isOfApp(object); }));
  }
  // Closed popups are inactive, hence the search through all objects. Those without a bg and those
  // already active are passed over.
  for (BasePopup* popup : FindAllInScene<BasePopup>(Search::All)) {
    if (!popup->bg || popup->object().Active()) continue;
    popup->Show();
    // The popup gets time to open before it is measured. Only parts whose nearest BasePopup is
    // this one count, so a popup nested in another isn't blamed on the outer one.
    scene.Run(0.8f);
    Look(popup->object().Name(),
         Parts([&](const Object& object) { return object.Active() && object.FindInParents<BasePopup>() == popup; }));
    // The notice comes while the popup is still open, so it is also measured against an MRec that
    // shows along with the popup.
    HomeUIController::ShowNotify("Not enough money!");
    scene.Frames(20);
    Look("a notice over " + popup->object().Name(),
         Parts([](const Object& object) { return object.Active() && object.FindInParents<UINotify>(); }));
    popup->CloseImmediate();
    AdsManager::HideMRec(true);
  }
}

// Taps everywhere, also on advertisements, while they break in as often as they can.
TEST_P(Advertised, ARestlessPlayerIsNeverStuck) {
  {
    const Building building;
    Add<InitGame>("Notices").Enable(false);
  }
  MiniGameLauncher::CurrentMiniGameId = 6;
  // A fixed seed gives the same taps on each run, so a failure can be repeated.
  Random::Seed(3);
  int shown = 0;
  bool showed = false;
  // One tap, followed by a count of full-screen advertisements that have newly appeared. Because
  // showed remembers the state after the last tap, the sequence off, on, on, off, on adds 2 and
  // not 3.
  const auto step = [&](Vec2 place) {
    Input::PointerDown(1, place);
    scene.Frames(3);
    Input::PointerUp(1, place);
    scene.Frames(15);
    shown += !showed && m_ads->m_fullScreen->Active();
    showed = m_ads->m_fullScreen->Active();
  };
  // Looked up anew for each tap, as EnterGame may have changed m_ads in the meantime.
  const auto closePlace = [this] { return Vec2(m_ads->m_close->object().rect()->Middle()); };
  // At least 300 taps; if fewer than two advertisements have come by then, it goes on until the
  // second one or until 3000 taps.
  for (int i = 0; i < 300 || (shown < 2 && i < 3000); ++i) {
    if (SceneName() != GetParam()) EnterGame(GetParam());  // he has found the way home
    const Vec2 anywhere{Random::Between(0.0f, 540.0f), Random::Between(0.0f, 960.0f)};
    // Random taps alone would seldom hit the small close button, so while an advertisement shows
    // about one tap in five is aimed at it.
    step(m_ads->m_fullScreen->Active() && Random::Chance(0.2f) ? closePlace() : anywhere);
  }
  EXPECT_GT(shown, 1);
  // What a playable game looks like: no full-screen advertisement, time running, the banner back
  // and the MRec gone.
  const auto goesOn = [this] {
    return !m_ads->m_fullScreen->Active() && !Time::Paused() && m_ads->m_banner->Active() && !m_ads->m_mrec->Active();
  };
  // A patient player gets up to 60 attempts to return to the game. Popups are hidden only while no
  // full-screen advertisement lies over them; then he either taps its close button or waits 20
  // frames.
  for (int i = 0; i < 60 && !goesOn(); ++i) {
    for (BasePopup* popup : FindAllInScene<BasePopup>())
      if (popup->isShow && !m_ads->m_fullScreen->Active()) popup->Hide();
    m_ads->m_fullScreen->Active() ? step(closePlace()) : scene.Frames(20);
  }
  EXPECT_TRUE(goesOn());
}
INSTANTIATE_TEST_SUITE_P(Of, Advertised, testing::ValuesIn(OpenGames()), NameOfGame);

// Whoever lets go of the stick or of a key while an advertisement shows doesn't run on after it.
TEST_F(AdvertisedGame, NobodyRunsOnAfterAnInterstitial) {
  EnterGame("obby_course");
  const CharacterMotor& me = FindTagged(kPlayerTag)->Get<CharacterMotor>();
  for (const bool byKey : {false, true}) {
    const Vec3 before = me.Position();
    // The stick is pressed at (150, 200) and two frames later drawn 50 units to (150, 150); the
    // key needs no second step.
    byKey ? Input::KeyDown(Key::S) : Input::PointerDown(1, {150, 200});
    scene.Frames(2);
    if (!byKey) Input::PointerMoved(1, {150, 150});
    scene.Run(0.4f);
    // Shows that he really was running. Without this, the checks below would also pass for a
    // player who never moved.
    EXPECT_GT(FlatDistance(me.Position(), before), 0.3f);
    AdsManager::ShowInterstitial(6, where::inter_ad_break, true);
    scene.Run(0.5f);
    ASSERT_TRUE(m_ads->m_fullScreen->Active());
    // Taken half a second into the advertisement. The comparison below is exact, so letting go
    // underneath it may not move him at all.
    const Vec3 here = me.Position();
    byKey ? Input::KeyUp(Key::S) : Input::PointerUp(1, {150, 150});
    scene.Run(5.5f);
    EXPECT_EQ(me.Position(), here);
    m_ads->m_close->Clicked({});
    scene.Run(0.5f);
    ASSERT_FALSE(m_ads->m_fullScreen->Active());
    // He gets half a second to settle after the advertisement closes; in the second after that he
    // may drift by less than 0.05.
    const Vec3 after = me.Position();
    scene.Run(1);
    EXPECT_LT(FlatDistance(me.Position(), after), 0.05f) << byKey;
    scene.Run(3);  // the next one is fetched
  }
}

// Who watches one by himself while a break is announced isn't shown another right after it.
TEST_F(AdvertisedGame, OneOfHisOwnTakesThePlaceOfABreak) {
  EnterGame("obby_course");
  {
    const Building building;
    Add<InitGame>("Notices").Enable(false);
  }
  int rewards = 0;
  AdsManager::ShowInterstitialWithBreakNotice(6, where::inter_ad_break, true);
  scene.Run(0.3f);
  // Comes 0.3 seconds into the notice, so the announced break is still pending when the player's
  // own advertisement starts.
  AdsManager::ShowRewarded(
      6, [&] { ++rewards; }, nullptr, where::rw_shield);
  scene.Run(6);
  EXPECT_EQ(rewards, 1);
  m_ads->m_close->Clicked({});
  // Time enough for the announced break to appear if it had merely been put off. An active banner
  // shows that the game has gone on.
  scene.Run(2);
  EXPECT_FALSE(m_ads->m_fullScreen->Active());
  EXPECT_TRUE(m_ads->m_banner->Active());
}

// What is advertised would take him out of the game.
TEST_F(AdvertisedGame, WhoTapsTwiceOnAnOfferDoesntFollowTheAdvertisement) {
  EnterGame("tsunami");
  const auto& shop = *UIController::GetElement<TB_UIShopSpeed>();
  UIController::ShowElement<TB_UIShopSpeed>();
  scene.Run(1.2f);
  const Area link = AreaOf(m_ads->m_click->object());
  const auto buttons = shop.object().FindAllBelow<ButtonEffectLogic>();
  // Looks for a "Watch" button whose middle falls on the link of the advertisement, since only
  // there can a second tap reach it. Clamping leaves a point unchanged only within the limits:
  // between 100 and 400, 250 stays 250, but 450 becomes 400 and differs.
  const auto offer = std::ranges::find_if(buttons, [&link](const ButtonEffectLogic* button) {
    const Vec2 middle = button->rect().Middle();
    return button->object().Name() == "Watch" && middle == glm::clamp(middle, link.min, link.max);
  });
  ASSERT_NE(offer, buttons.end());
  const Vec2 place = (*offer)->rect().Middle();
  // The same place is tapped three times. The first tap opens the advertisement, the second lands
  // on its link 20 frames later and must do nothing, and the third, after another second, is
  // accepted. That the link was used is seen from m_click no longer being interactable.
  for (const bool meant : {false, false, true}) {
    if (meant) scene.Run(1);
    Input::PointerDown(1, place);
    scene.Frames(4);
    Input::PointerUp(1, place);
    scene.Frames(20);
    ASSERT_TRUE(m_ads->m_fullScreen->Active());
    EXPECT_EQ(m_ads->m_click->Interactable(), !meant);
  }
}

// Uses all that a game has to press, to stand on or to walk up to, and notes what asks for an advertisement.
class Offered : public AppTest, public testing::WithParamInterface<std::string> {
 protected:
  // Must come before UseEverything, since it sets m_ads. With atOnce off, the end of an
  // advertisement is left to the test, which takes it out in Use.
  void Enter() {
    const auto load = Scenes::Load(GetParam());
    while (!load->Done()) Loop::Frame(0);
    m_ads = WatchedAds::Offer();
    m_ads->atOnce = false;
    scene.Run(0.5f);
  }

  // Adds up all wallets, inactive ones included, so that a price is noticed whichever of them pays
  // it.
  static double Money() {
    double money = 0;
    for (const MoneyController* wallet : FindAllInScene<MoneyController>(Search::All)) money += wallet->m_totalMoney;
    return money;
  }
  // Runs one action and sees from the growth of asked whether it wanted an advertisement; if not,
  // nothing is recorded. Otherwise the name and the callback are stored at the same index of
  // m_offers and m_ends.
  void Use(const std::string& name, const std::function<void()>& use) {
    const std::size_t before = m_ads->asked.size();
    const double money = Money();
    use();
    if (m_ads->asked.size() == before) return;
    EXPECT_GE(Money(), money) << name << " costs something before it has been watched";
    m_offers.push_back(name);
    // Takes the callback out and leaves null behind, so it can't be run or recorded a second time.
    m_ends.push_back(std::exchange(m_ads->end, nullptr));
    scene.Run(1.1f);  // sooner, it would be a second tap
  }
  void Press(const std::vector<ButtonEffectLogic*>& buttons, BasePopup* of = nullptr) {
    // A click may destroy other buttons of the list, so they are held as Refs and tested again
    // before use.
    std::vector<Ref<ButtonEffectLogic>> all(buttons.begin(), buttons.end());
    for (const Ref<ButtonEffectLogic>& button : all) {
      // An earlier button may have closed the popup, so it is opened again for each button that
      // follows.
      if (of && !of->isShow) {
        of->Show();
        scene.Frames(2);
      }
      if (button && button->object().Active() && button->CanBeUsed())
        Use(button->object().Name(), [&] { button->Clicked({}); });
      for (BasePopup* popup : FindAllInScene<BasePopup>())
        if (popup != of && popup->isShow) popup->CloseImmediate();
    }
    if (of) of->CloseImmediate();
  }
  // Goes from buttons on the screen to popups, boards, things to interact with and pads. Each use
  // may remove objects, so the later groups are searched for only when their turn comes.
  void UseEverything() {
    std::vector<ButtonEffectLogic*> onScreen;
    for (ButtonEffectLogic* button : FindAllInScene<ButtonEffectLogic>())
      if (!button->object().FindInParents<BasePopup>() && !button->object().FindInParents<PersistentAppRoot>() &&
          !button->object().FindInParents<HomeButtonLink>())
        onScreen.push_back(button);
    Press(onScreen);
    for (BasePopup* popup : FindAllInScene<BasePopup>(Search::All))
      // An offer is opened by whatever it is about, and the end of a game begins another scene.
      if (popup->bg && !popup->object().FindInParents<PersistentAppRoot>() && !popup->object().Find<OfferPopup>() &&
          !popup->object().Find<WinPopup>()) {
        popup->Show();
        scene.Frames(2);
        Press(popup->object().FindAllBelow<ButtonEffectLogic>(), popup);
      }
    for (AdBoard* board : FindAllInScene<AdBoard>()) Use(board->object().Name(), [&] { board->Clicked({}); });
    for (const Ref<EventInteract> thing : FindAllInScene<EventInteract>())
      if (thing && thing->Running() && thing->CanShowPrompt()) Use(thing->nameIndicator, [&] { thing->Interact(); });
    for (const Ref<RingPad> pad : FindAllInScene<RingPad>())
      if (pad && pad->object().Active())
        Use(pad->object().Name(), [&] {
          // He is set down just above the pad, and the game then runs for 1.5 seconds so that the
          // pad can notice him.
          FindTagged(kPlayerTag)->Get<CharacterMotor>().SetPosition(pad->Position() + kUp * 0.1f);
          scene.Run(1.5f);
        });
  }

  Ref<WatchedAds> m_ads;
  std::vector<std::string> m_offers;
  std::vector<AdsManager::Action> m_ends;
};

TEST_P(Offered, NothingWhereThereAreNoAdvertisements) {
  GamePrefs::SetRewardButtonOn(false);
  Enter();
  UseEverything();
  EXPECT_TRUE(m_offers.empty()) << testing::PrintToString(m_offers);
}

// There would be nothing but "No thanks".
TEST_F(AdvertisedGame, NobodyIsAskedWhetherHeGoesOnWhereHeCant) {
  for (const char* game : {"tsunami", "rolling_logs", "floor_lava", "floor_tsunami"})
    for (const bool offered : {true, false}) {
      // Set before the game is entered, so the scene starts with it.
      GamePrefs::SetRewardButtonOn(offered);
      EnterGame(game);
      const auto& popup = *UIController::GetElement<Kestrin_RevivePopup>();
      const Object& me = *FindTagged(kPlayerTag);
      auto* machine = FindInScene<Kestrin_StateMachineInitializer>();
      // Games with a state machine have him die through it, the others through his
      // Parkour_DeathEvent.
      machine ? machine->Dead(nullptr, true) : me.Get<Parkour_DeathEvent>().Kill();
      bool asked = false;
      // Looks eight times within 4 seconds and remembers any sighting, so a popup that closes
      // again in between still counts.
      for (int i = 0; i < 8; ++i) {
        scene.Run(0.5f);
        asked |= popup.isShow;
      }
      EXPECT_EQ(asked, offered) << game;
      // Where nothing is offered he must be alive again by now, not left dead without a question.
      const bool dead = machine ? machine->IsDead() : me.FindBelow<KillableFlag>()->IsDead;
      EXPECT_TRUE(offered || !dead) << game;
    }
}

TEST_P(Offered, WhatEndsTooLateDoesNoHarm) {
  Enter();
  UseEverything();
  // Some games have none, or only for a block in hand or tired arms. This one has many.
  if (GetParam() == "tsunami") {
    EXPECT_GT(m_offers.size(), 5u) << testing::PrintToString(m_offers);
  }
  // The callbacks are shared out between two moments: of five, 0, 2 and 4 run while the game is
  // still there, 1 and 3 after its scene has been replaced. The latter must cope with objects that
  // no longer exist.
  for (std::size_t i = 0; i < m_ends.size(); i += 2) m_ends[i]();  // some are in time, but the popup is closed by then
  scene.Run(1);
  Scene::Replace(std::make_unique<Scene>("elsewhere"));
  scene.Frames(3);
  for (std::size_t i = 1; i < m_ends.size(); i += 2) m_ends[i]();
  scene.Run(2);
}
INSTANTIATE_TEST_SUITE_P(Of, Offered, testing::ValuesIn(OpenGames()), NameOfGame);

}  // namespace
