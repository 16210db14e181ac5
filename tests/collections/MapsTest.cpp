/*
 * Checks how maps are bought and entered, whether the choice popup fits the screen, and how height
 * maps scale the climbers. The fixture's Visit replaces the scene and wires a money controller, a
 * map controller and the popup together; Choose taps through that popup, and Shown reads back
 * which map objects are active. What was unlocked and chosen outlives the scene, so a second Visit
 * within one test stands for a restart. The height map test builds a scene of its own, and the
 * last test enters whole games.
 */
#include "characters/player/PlayerRig.h"
#include "collections/CollectionDataManager.h"
#include "collections/zones/EggZoneManager.h"
#include "collections/zones/HeightMapController.h"
#include "collections/zones/TeleportPopup.h"
#include "core/PlayTest.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "gameplay/bots/ClimberAIBase.h"
#include "props/course/Platform.h"
#include "ui/UIController.h"

namespace {

class Maps : public VisitTest {
 protected:
  // May be called repeatedly: each call builds a new scene and points the three Refs at its
  // objects. The controllers come first because the popup is handed both of them.
  void Visit(const std::vector<std::pair<const char*, int>>& names = {{"Meadow", 0}, {"Moon", 7}, {"Mars", 30}}) {
    PersistentAppRoot::Ensure();
    Scene::Replace(std::make_unique<Scene>("game"));
    const Building building;
    cups = Add<MoneyController>("cups");
    maps = Add<MapController>("maps");
    for (const auto& [name, price] : names)
      maps->m_maps.push_back(
          {.m_locationName = name, .m_cupsRequired = price, .m_locationGameObject = AddObject(name)});
    Add<Canvas>("screen", {}, [this] {
      popup = Add<UIController>("popups").AddPopup<MapPopup>();
      popup->mapController = maps;
      popup->cupMoney = cups;
    });
  }
  // Joins the names of the active maps, so a match with one name also proves that no other map was
  // left on.
  std::string Shown() const {
    std::string shown;
    for (const TeleportLocation& map : maps->m_maps)
      if (map.m_locationGameObject->Active()) shown += map.m_locationName;
    return shown;
  }
  // An open popup is left as it is, so two calls in a row can buy a map and then enter it. The
  // waits give the popup time to open and the tap time to take effect.
  void Choose(const std::string& map) {
    if (!popup->isShow) popup->Show();
    scene.Run(0.6f);
    Do("tap " + map);
    scene.Run(0.6f);
  }

  Ref<MoneyController> cups;
  Ref<MapController> maps;
  Ref<MapPopup> popup;
};

TEST_F(Maps, AreOpenedWithCupsAndThereAgainInTheNextVisit) {
  Visit();
  scene.Frames(2);
  EXPECT_EQ(Shown(), "Meadow");
  cups->AddMoney(6);
  Choose("Moon");
  EXPECT_EQ(cups->m_totalMoney, 6);
  EXPECT_FALSE(CollectionDataManager::IsLocationUnlocked(1));
  // 6 cups were one short of 7. Now 9 pay for Moon and leave 2, too few for Mars at 30. The first
  // tap only buys; it takes the second to move him there.
  cups->AddMoney(3);
  EXPECT_TRUE(popup->CanOpenOne());
  Choose("Moon");
  EXPECT_EQ(cups->m_totalMoney, 2);
  EXPECT_EQ(Shown(), "Meadow") << "opened, but he is still here";
  EXPECT_FALSE(popup->CanOpenOne());
  Choose("Moon");
  EXPECT_EQ(Shown(), "Moon");
  EXPECT_FALSE(popup->isShow);

  Visit();
  scene.Frames(2);
  EXPECT_EQ(Shown(), "Moon");
  Choose("Meadow");
  Choose("Moon");  // he has paid already
  EXPECT_EQ(Shown(), "Moon");

  // Three maps have the indices 0 to 2, so 3 points past the end and the first map is shown
  // instead.
  CollectionDataManager::SetCurrentLocation(3);  // of a version that had more
  Visit();
  scene.Frames(2);
  EXPECT_EQ(Shown(), "Meadow");
}

TEST_F(Maps, HaveRoomHoweverManyThereAre) {
  std::vector<std::pair<const char*, int>> names;
  for (const char* name : {"Meadow", "Moon", "Mars", "Venus", "Pluto"}) {
    // The list grows by one free map each round, so one to five maps are laid out, and the newest
    // is one he has not entered yet.
    names.emplace_back(name, 0);
    Visit(names);
    popup->Show();
    scene.Run(1);
    for (const MapButton* button : FindAllInScene<MapButton>()) {
      const Rect& rect = *button->object().rect();
      EXPECT_GT(rect.transform().ToWorld({rect.Min(), 0}).x, 0) << names.size();
      EXPECT_LT(rect.transform().ToWorld({rect.Max(), 0}).x, Screen::Width()) << names.size();
    }
    // Up to three maps need no drag, four need one and five need two: with 5 names, 2 < 5 and 4 <
    // 5 hold, but 6 < 5 does not.
    for (std::size_t row = 1; names.size() > 3 && 2 * row < names.size(); ++row)
      Do("drag 0.4 0.5 0.35 -> +0 +0.3", 0.4f);
    scene.Run(1);
    if (names.size() == 1) continue;  // he is there
    Choose(name);
    EXPECT_EQ(Shown(), name);
  }
}

struct Machine : Component, IResettable {
  int began = 0;
  void ResetState() override { ++began; }
};

TEST(HeightMaps, MakeEverybodyStrongerAndBeginAnew) {
  TestScene scene;
  PersistentAppRoot::Ensure();
  Ref<HeightMapController> maps;
  Ref<BasicClimberAI> player, bot;
  Ref<Machine> machine;
  double coin = 0;
  {
    const Building building;
    Add<Platform>("Ground", {.size = {90, 1, 90}});
    player = AddPlayer({.at = {20, 0, 20}}).character.With<BasicClimberAI>();
    machine = Add<Machine>("Machine");
    maps = Add<HeightMapController>("Maps");
    maps->m_player = player->object();
    maps->m_playerResetPos = AddObject("Start", {.at = {3, 0, -4}, .turn = {0, -90, 0}}).transform();
    maps->m_sphereVis = Add<SphereZone>("Rivals", {.at = {-20, 7, 0}});
    maps->m_bots = Add<AIPetRandomizer>("Bots");
    {
      // These scopes put the bot below the randomizer and the pets below the bot. They end before
      // the towers are added, which must not become children of either.
      const Inside inside(*maps->m_bots);
      bot = Add<BasicClimberAI>("Bot");
      const Inside here(*bot);
      Add<AIPetDisplay>("Pets");
    }
    for (const float climb : {1.5f, 4.0f})
      maps->m_maps.push_back(
          {.m_locationGameObject = AddObject("Tower"), .m_climbMultiplier = climb, .m_moneyMultiplier = climb * 2});
    // Subscribed before the first frame, since the map shown at the start must already report its
    // multiplier: 1.5 * 2 = 3.
    maps->OnMapShown.Add([&coin](const TeleportLocation& map) { coin = map.m_moneyMultiplier; });
  }
  const auto isAtStart = [&player] { return Distance(player->Position(), {3, 0, -4}) < 0.2f; };
  scene.Frames(3);
  EXPECT_TRUE(isAtStart());
  EXPECT_EQ(coin, 3);
  EXPECT_EQ(player->ClimbSpeed(), 15);

  player->Get<CharacterMotor>().SetPosition({30, 0, 7});
  maps->SetPlayerMultiplierScaled(2);
  // The first map made 15 of a speed of 10, and the extra factor doubles that. After the move 10 *
  // 4 gives 40, so the factor of 2 is not carried along.
  EXPECT_EQ(player->ClimbSpeed(), 30);
  const int began = machine->began;
  maps->TeleportToMap(1);
  scene.Frames(3);
  EXPECT_TRUE(isAtStart());
  // Compared around the circle, so a reading of 270 passes for -90.
  EXPECT_NEAR(DeltaAngle(player->transform().EulerAngles().y, -90), 0, 1);
  EXPECT_EQ(machine->began, began + 1);
  EXPECT_EQ(player->ClimbSpeed(), 40);
  bot->SetSpeedBonus(0);  // he wears other wings
  EXPECT_EQ(bot->ClimbSpeed(), 40);
  // The zone hangs at height 7, yet the bot has to end up on the ground, at most 5 from the zone's
  // centre as seen from above.
  EXPECT_NEAR(bot->Position().y, 0.1f, 0.01f);
  EXPECT_LE(FlatDistance(bot->Position(), {-20, 0, 0}), 5);
}

}  // namespace

TEST_F(Maps, NestsNameTheMoneyThatTheirEggsCost) {
  for (const auto& [game, money] : {std::pair{"school_training", "trophy"}, {"truss_climb", "coin"}}) {
    Enter(game);
    const auto nests = FindAllInScene<HatchEggZone>();
    // Without this, a game in which no nest is found would pass, as the loop below would have
    // nothing to check.
    EXPECT_FALSE(nests.empty()) << game;
    for (const HatchEggZone* nest : nests)
      EXPECT_TRUE(nest->object().FindBelow<Text>(Search::All)->GetText().starts_with(fmt::format("<icon={}>", money)))
          << game;
  }
}
