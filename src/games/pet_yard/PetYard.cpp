/*
 * Puts together a scene in which the player collects coins and spends them on pets, trails and
 * more, on two lawns. The screen is made first, because stands, zones and the coin field need its
 * wallet and popups. One gate, one coin field and one set of stands serve both maps, since they
 * are not children of either layout. Signals link the parts: multipliers flow from the bag to the
 * coins and from rebirth to the maps, and the owl's quiz opens the gate to the second lawn.
 */
#include "characters/bots/Bot.h"
#include "characters/bots/BotWanderZoneState.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "collections/CollectionDataManager.h"
#include "collections/ShopHintGesture.h"
#include "collections/album/BrainrotListPopup.h"
#include "collections/album/CollectibleManager.h"
#include "collections/album/CollectiblePickup.h"
#include "collections/album/UnlockCollectiblePopup.h"
#include "collections/boosts/StockItemShopPopup.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/PetFollowers.h"
#include "collections/pets/PetPopups.h"
#include "collections/quiz/MultipleChoiceQuestionTrigger.h"
#include "collections/rebirth/RebirthMoneyPreview.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/rebirth/TrainingRebirthRequirement.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "collections/shops/UnlockWingPopup.h"
#include "collections/trails/TrailAuraBinder.h"
#include "collections/trails/TrailColorBinder.h"
#include "collections/trails/TrailOfferManager.h"
#include "collections/zones/SkinZone.h"
#include "core/home/HomeUIController.h"
#include "core/saves/OwnSaves.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Tween.h"
#include "games/pet_yard/CoinField.h"
#include "games/pet_yard/Lawn.h"
#include "games/pet_yard/YardMaps.h"
#include "props/GameScreen.h"
#include "ui/markers/GoalMarker.h"

namespace {

const Asset<EggsData> kMeadowEggs("eggs_first_map"), kMoonEggs("eggs_second_map");
const Asset<RewardItemData_SO> kGifts("pet_yard_gifts"), kWheel("pet_yard_wheel");

constexpr double kFirstRebirth = 10000;  // coins
// Different kinds discovered, not pets owned: three of the same pet count once.
constexpr int kKindsForTheGate = 8;
constexpr float kFence = kLawnRadius - 3;
constexpr float kToCoins = 180;  // degrees: where he looks first

// --- The screen ---

struct YardScreen : GameScreen {
  // The popups and parts that the scene still has to connect after the screen is built; it holds
  // references, so returning it by value is fine.
  Rewards rewards;
  PetPopups pets;
  Ref<UnlockSkinPopup> skinOffer;
  Ref<UnlockWingPopup> wingOffer;
  Ref<TrailItemShopPopup> trails;
  Ref<StockItemShopPopup> boosts;
  Ref<RebirthScript> rebirth;
  Ref<RebirthMoneyPreview> rebirthMoney;
};

// The popup is captured as a Ref, because the click comes long after this call. The button is
// returned so that callers can hang a badge on it or use its place on the screen.
ButtonEffectLogic& AddOpener(const char* name, Sprite icon, UIElement& popup) {
  return Add<ButtonEffectLogic>(
      name,
      {.size = {104, 104}, .icon = icon, .colour = Colours::White, .click = [popup = Ref(popup)] { popup->Show(); }});
}

// Runs last in the making of the screen, since the buttons need the bag, the trail shop and both
// album popups to exist.
void AddButtons(const YardScreen& screen, BrainrotListPopup& album, UnlockCollectiblePopup& found) {
  auto& bag = AddOpener("Bag", "paw", *screen.pets.bag);
  screen.pets.bag->m_bagIcon = bag.Icon()->transform();
  {
    // Makes the red dot a child of the bag button, so it moves along with it.
    const Inside inside(bag);
    screen.pets.bag->m_redDot = Add<RedNoticeBadge>("New").m_redNotice;
  }
  auto& trails = AddOpener("Trails", "trail", *screen.trails);
  found.m_indexImage = AddOpener("Album", "book", album).transform();
  auto& hints = Add<ShopHintGesture>("Hints");
  // The list and the button belong together: the hint gets the trail shop and the button that
  // opens just that shop.
  hints.m_shopPopups = {screen.trails};
  hints.m_shopButton = trails.transform();
}

YardScreen AddScreen(Object& player, PlinthStat& worth) {
  YardScreen screen{AddGameScreen({.wallet = {.cups = true}})};
  screen.canvas->With<CollectionShopStateBinder>();
  const Inside canvas(*screen.canvas);
  // Stays in force to the end of the function, which is how the buttons made in AddButtons come to
  // lie in this column.
  const Inside column(Add<Column>("Buttons", {.at = At::TopLeft(28, 396)}));
  UIController& popups = *screen.popups;
  const Wallet& wallet = *screen.wallet;
  // The rewards come before the pet popups, which are built from them.
  screen.rewards = AddRewards(popups, *screen.wallet, {.gifts = kGifts, .wheel = kWheel});
  screen.pets = AddPetPopups(popups, screen.rewards);
  // What the bag reports goes straight to the coin account; gems and cups get no multiplier from
  // the pets.
  screen.pets.bag->OnMultiplier.Add(*wallet.coins, &MoneyController::AddMultiplier);
  screen.pets.bag->m_petAssigner = AddPets(player);
  screen.skinOffer = popups.AddPopup<UnlockSkinPopup>();
  screen.wingOffer = popups.AddPopup<UnlockWingPopup>();
  screen.wingOffer->m_gemMoneyController = wallet.gems;

  screen.trails = popups.AddPopup<TrailItemShopPopup>();
  screen.trails->m_cup = wallet.cups;
  // The same component that prices a coin in the field, so what the trail shop does to it shows in
  // the next coin taken.
  screen.trails->m_buffStat = worth;
  screen.boosts = popups.AddPopup<StockItemShopPopup>();
  screen.boosts->m_money = wallet.cups;
  screen.boosts->m_inventory = screen.pets.bag;
  screen.rebirth = popups.AddPopup<RebirthScript>();
  // The requirement is a part of the rebirth popup and reads the coin account, starting from
  // 10000.
  auto& coins = screen.rebirth->AddPart<TrainingRebirthRequirement>();
  coins.m_trainingComponent = wallet.coins;
  coins.m_first = kFirstRebirth;
  coins.m_points = "all your coins";
  // Kept in the screen because the maps exist only later; the scene then connects its multiplier
  // to them.
  screen.rebirthMoney = screen.rebirth->AddPart<RebirthMoneyPreview>();
  popups.AddPopup<MultipleChoiceQuestionPopup>();
  auto& album = popups.AddPopup<BrainrotListPopup>();
  AddButtons(screen, album, popups.AddPopup<UnlockCollectiblePopup>());
  return screen;
}

// --- What stands on the lawn ---

// Something to use, as a rule at the fence, which looks to the middle.
EventInteract& AddStand(const char* name, float degrees, const char* button, float radius = kFence) {
  // The half turn points local +z to the middle of the lawn, so the button at z = 0.8 hovers on
  // the player's side of the stand.
  auto& stand = Add<EventInteract>(name, {.at = OnLawn(degrees, radius), .turn = {0, degrees + 180, 0}});
  stand.nameIndicator = button;
  stand._disIndicator = 3.5f;
  stand.HideOnClick = false;
  const Inside inside(stand);
  stand.posIndicator = AddObject("Button", {.at = {0, 2.4f, 0.8f}}).transform();
  return stand;
}

// Raised by half its height to stand on the ground. It lands in whatever object is current, so
// call it while inside the stand.
void AddBody(Vec3 size) { Add<BoxCollider>("Body", {.at = {0, size.y / 2, 0}, .size = size}); }

void AddBoostStand() {
  auto& stand = AddStand("Boosts", -112, "Boosts");
  stand.InteractAction.Add([] { UIController::ShowElement<StockItemShopPopup>(); });
  const Inside inside(stand);
  Add<Figure>("Stall", {.model = "gear-stand"});
  // Shows the pets at positions 4, 9 and 14 of the list, set out at x = -0.7, 0 and 0.7; the list
  // must have at least 15 entries.
  for (int i = 0; i < 3; ++i)
    Add<Figure>("On display", {.model = (*kPets)[static_cast<std::size_t>(4 + 5 * i)].Model(),
                               .at = {0.7f * static_cast<float>(i - 1), 1.06f, 0.25f}});
  AddBody({2.6f, 2.2f, 1.2f});
}

void AddTrailOffers(TrailItemShopPopup& shop) {
  auto& offers = Add<TrailOfferManager>("Trail offers");
  offers.m_shopPopups.emplace_back(shop);
  const Inside inside(offers);
  for (const float degrees : {118.0f, 132.0f})
    Add<WorldShopItem>("Trail offer", {.at = OnLawn(degrees, kFence - 1), .turn = {0, degrees, 0}});
}

// Two more skins, on pads: there he also puts on what is his already.
void AddSkinPads() {
  // The binder and the spawner sit on the common parent, with both pads below it.
  Object& pads = AddObject("Skin pads");
  pads.With<CollectionShopStateBinder>();
  pads.With<SkinZoneSpawner>();
  for (const float degrees : {66.0f, 80.0f}) {
    // The order of these two matters: first into the parent, then into the new place, so that the
    // pad ends up below its place and the place below the parent.
    const Inside inside(pads);
    const Inside place(AddObject("Place", {.at = OnLawn(degrees, kFence - 1), .turn = {0, degrees, 0}}));
    Add<SkinZone>("Skin pad", {});
  }
}

void AddRebirthArch() {
  auto& arch = AddStand("Rebirth", 157, "Rebirth");
  arch.InteractAction.Add([] { UIController::ShowElement<RebirthScript>(); });
  const Inside inside(arch);
  // The quarter turn stands the ring upright; the light inside has the same turn and fills the
  // hole.
  auto& ring = Add<MeshRenderer>("Arch", {.at = {0, 1.6f, 0}, .turn = {90, 0, 0}});
  ring.Show(Shapes::Torus(1.7f, 0.5f, 32).Paint(Colours::Violet, Colours::Purple));
  Add<MeshRenderer>("Light", {.at = {0, 1.6f, 0}, .turn = {90, 0, 0}})
      .Show(Shapes::Cylinder(1.55f, 0.05f, 0.01f, 32), Colours::Violet.WithAlpha(0.45f))
      .SetCastsShadow(false);
  Add<Particles>("Sparks", {.effect = "sparkle", .at = {0, 1.6f, 0}, .scale = 1.6f, .plays = true});
  AddBody({3.6f, 3, 0.5f});
}

// --- The gate to the other map, and its owl ---

class YardGate : public MotorTriggerZone {
 public:
  Ref<YardMaps> m_maps;
  Ref<Transform> m_door;

  // Unlocks first and moves the door afterwards, so the way counts as open even while the door is
  // still sliding.
  void Open() {
    CollectionDataManager::UnlockLocation(1);
    // The target is a height, not a distance: the door is 3.8 tall, so with its middle at -3.4 its
    // top is 1.5 metres below the lawn.
    Tween(*m_door).MoveLocalTo(Axis::Y, -3.4f).For(1.5f).Ease(Ease::InOutSine);
  }

 protected:
  void Begin() override {
    // On a later visit the door is simply absent, without sliding down again.
    if (CollectionDataManager::IsLocationUnlocked(1)) m_door->object().SetActive(false);
  }
  void OnInteract() override {
    // The index flips between 0 and 1, so the same gate leads there and back. This holds for
    // exactly two maps; a third would need another rule.
    if (CollectionDataManager::IsLocationUnlocked(1))
      m_maps->TeleportToMap(1 - CollectionDataManager::CurrentLocation());
  }
};

// Turned by 180 degrees, so local +z points to the lawn and the player comes from there.
YardGate& AddGate(YardMaps& maps) {
  Object& place = AddObject("Gate", {.at = OnLawn(0, kFence), .turn = {0, 180, 0}});
  const Inside inside(place);
  const MeshRef post = Mesh::Make(Shapes::Box({0.9f, 4.4f, 0.9f}, 0.15f).Paint(Colours::Navy, Colours::Purple));
  for (const float x : {-2.1f, 2.1f}) {
    Add<MeshRenderer>("Post", {.at = {x, 2.2f, 0}}).Show(post).With<BoxCollider>().SetSize({0.9f, 4.4f, 0.9f});
    Add<MeshRenderer>("Ball", {.at = {x, 4.75f, 0}}).Show(Shapes::Sphere(0.45f), Colours::Gold);
  }
  Add<MeshRenderer>("Lintel", {.at = {0, 4.1f, 0}}).Show(Shapes::Box({4, 0.6f, 0.7f}, 0.12f), Colours::Purple);
  Add<MeshRenderer>("Other side", {.at = {0, 1.9f, -0.3f}})
      .Show(Shapes::Box({3.4f, 3.8f, 0.06f}, 0.02f), Colours::Violet.WithAlpha(0.75f))
      .SetCastsShadow(false);
  auto& gate = Add<YardGate>("Way", {.at = {0, 1, 0.1f}});
  gate.m_maps = maps;
  // The trigger spans z = -0.1 to 0.3 and the door 0.4 to 0.7. Whoever comes from the lawn meets
  // the closed door first.
  auto& way = gate.With<BoxCollider>();
  way.SetSize({3, 2, 0.4f});
  way.SetTrigger();
  // Its own object, separate from the trigger, so it can sink or vanish while the trigger stays in
  // place.
  auto& door = Add<MeshRenderer>("Door", {.at = {0, 1.9f, 0.55f}});
  door.Show(Shapes::Box({3.4f, 3.8f, 0.3f}, 0.08f).Paint(Colours::Brown, Colours::Wood));
  door.With<BoxCollider>().SetSize({3.4f, 3.8f, 0.3f});
  gate.m_door = door.transform();
  return gate;
}

void AddOwl(YardGate& gate) {
  // At 9 degrees she stands about 3.3 metres to the right of the gate's middle and leaves the way
  // through it free.
  auto& owl = AddStand("Owl", 9, "Ask the owl", kFence - 1.1f);
  owl._disIndicator = 5;  // she speaks to whoever stands before the gate
  owl.posIndicator->SetLocalPosition({0, 2.9f, 0.4f});
  const Inside inside(owl);
  Add<MeshRenderer>("Stump", {.at = {0, 0.4f, 0}})
      .Show(Shapes::Cylinder(0.7f, 0.8f).Paint(Colours::Brown, Colours::Wood))
      .With<CapsuleCollider>()
      .SetCapsule(0.7f, 2.4f, {0, 0.6f, 0});
  Add<Figure>("Owl", {.model = "owl", .at = {0, 0.8f, 0}, .scale = Vec3(2.6f)}).With<ClipPlayer>().Use("wobble");
  auto& quiz = owl.With<MultipleChoiceQuestionTrigger>();
  // The paths count from 0: the right answer to the last question leads to Path(1), the second
  // entry in m_paths, which checks the kinds and may open the gate.
  quiz.Ask({{"Hoo! What do three equal pets make?", {{"A better one", 1}, {"A lot of noise"}, {"A very small zoo"}}},
            {"Hoo! And who is beside you, of all that you have?",
             {{"The three best", -1, quiz.Path(1)}, {"All sixty of them"}, {"Only the snacks"}}}});
  quiz.m_paths = {[] { HomeUIController::ShowNotify("Hoo! Think again!"); },
                  [gate = Ref(gate)] {
                    // Counted anew with each right answer. With 5 kinds discovered he is told to
                    // find 3 more; with 8 or above the difference is zero or less and the gate
                    // opens.
                    const int missing = kKindsForTheGate - CollectionDataManager::Instance->DiscoveredPets().Count();
                    if (missing > 0)
                      HomeUIController::ShowNotify(fmt::format("Right! Now find {} more kinds of pets.", missing));
                    else
                      gate->Open();
                  }};
}

// --- Bots ---

AIPetRandomizer& AddBots() {
  auto& bots = Add<AIPetRandomizer>("Bots");
  const Inside inside(bots);
  // One area for both bots, 13 metres to either side and 7 to front and back. Being a trigger it
  // blocks nobody, and both starting points lie within it.
  auto& area = Add<BoxCollider>("Their lawn", {.at = {0, 0.5f, 0}, .size = {26, 1, 14}, .trigger = true});
  for (const float x : {-5.0f, 6.0f}) {
    auto& strolls = AddBot<BotWanderZoneState>({.at = {x, 0, 4}, .yaw = 180, .speed = 3.5f});
    strolls.m_zone = area;
    strolls.SetFastMode(true);
    strolls.With<FaceMotorVelocity>();
    // Puts the display on the bot itself, so its pets belong to this one; the randomizer is above
    // both bots.
    const Inside beside(strolls);
    Add<AIPetDisplay>("Pets");
  }
  return bots;
}

// Where the first ones lie, until he has one.
class FirstCoins : public Component {
 public:
  Ref<MoneyController> m_coins;

 protected:
  // Subscribes and then checks once by hand: money already in the account would otherwise leave
  // the marker standing until the next change.
  void Begin() override {
    m_coins->UpdateSaveMoney.Add(*this, [this](MoneyController&) { LeaveIfRich(); });
    LeaveIfRich();
  }

 private:
  void LeaveIfRich() {
    // Removes the whole object, marker included. Spending back down to zero doesn't bring it back
    // within this scene.
    if (m_coins->m_totalMoney > 0) object().Destroy();
  }
};

// --- Maps ---

void AddMap(YardMaps& maps, const LawnLook& look, const Asset<EggsData>& eggs, float money, const Surroundings& sky) {
  auto& layout = AddLawn(look);
  // Has to be read before the push below, or the first map would get the ids of the second.
  const bool first = maps.m_maps.empty();
  // One id for each place that AddLawn made for pets, in the same order; the wing ids go with
  // their two places likewise.
  layout.m_petIds = first ? std::vector{2, 8, 25} : std::vector{13, 19, 28};
  layout.m_wingsIds = first ? std::vector{0, 3} : std::vector{5, 9};
  maps.m_maps.push_back({.m_locationName = look.name,
                         .m_locationGameObject = layout.object(),
                         .m_moneyMultiplier = money,
                         .m_eggsData = eggs,
                         .m_posHolder = layout});
  // Pushed together with the map, so that a sky and its map share an index.
  maps.m_skies.push_back(sky);
}

}  // namespace

// To try what games with pets are made of: eggs, a bag, trails, boosts, an album, rebirth, and a second map.
SCENE(pet_yard) {
  PersistentAppRoot::Ensure();
  Add<OwnSaves>("Saves").m_scope = 101;
  const PlayerRig player = AddPlayer({.yaw = kToCoins, .speed = 7});
  // Made before the screen, because the trail shop takes it; the coin field and the maps get the
  // same one later.
  auto& worth = Add<PlinthStat>("Worth of a coin");
  Add<CollectibleManager>("Album");
  const YardScreen screen = AddScreen(player.character, worth);

  auto& maps = Add<YardMaps>("Maps");
  // The order of these two calls is the numbering: the meadow becomes 0 and the moon garden 1, the
  // location that the gate unlocks.
  AddMap(maps, {"Meadow", Colours::Grass, Colours::Sand, Colours::White, "tree"}, kMeadowEggs, 1,
         {.fogDensity = 0.004f});
  AddMap(maps, {"Moon garden", Colour::Hex(0x7C6FB8), Colour::Hex(0xB9A8E8), Colour::Hex(0xE98FB4), "pine-tree"},
         kMoonEggs, 2,
         {.sky = {.top = Colour::Hex(0x3A2A63), .horizon = Colour::Hex(0xE98FB4), .bottom = Colour::Hex(0x7C6FB8)},
          .fog = Colour::Hex(0xE98FB4),
          .fogDensity = 0.004f});
  // Captures the rig by value, since the local one ends with this function while the maps may call
  // this at any later time.
  maps.m_toStart = [player] { player.Teleport(kZero, kToCoins); };
  maps.m_worth = worth;
  // Rebirth speaks to the maps and not to the coins directly; the maps in turn hold the worth of a
  // coin.
  screen.rebirthMoney->OnMultiplier.Add(maps, &YardMaps::SetRebirthMultiplier);
  auto& zones = Add<MapZones>("Zones", {.hatching = screen.pets.hatching,
                                        .petOffer = screen.pets.offer,
                                        .skinOffer = screen.skinOffer,
                                        .wingOffer = screen.wingOffer});
  maps.m_zones = zones;
  zones.m_skins->With<SkinZoneAssigner>();
  maps.m_bots = AddBots();

  // Lies behind the lawn's forward direction, and as the player starts turned by 180 degrees he
  // has it before him.
  auto& coins = Add<CoinField>("Coins", {.at = {0, 0, -11}});
  coins.m_player = player.character.transform();
  coins.m_wallet = screen.wallet;
  coins.m_worth = worth;
  // Exactly above the middle coin of the nearest row: the grid is centred at z = -11 and reaches
  // 6.9 metres to either side, so its edge is at -4.1.
  auto& first = Add<FirstCoins>("First coins", {.at = {0, 1.2f, -4.1f}});
  first.m_coins = screen.wallet->coins;
  MarkGoal(first.object(), {.icon = "coin", .colour = Colours::Gold});

  AddBoostStand();
  AddTrailOffers(*screen.trails);
  AddSkinPads();
  AddRebirthArch();
  // The gate must come first, as the owl keeps a reference to it for opening.
  AddOwl(AddGate(maps));
  for (int i = 0; i < 5; ++i)
    Add<CollectiblePickup>("To find", {.at = OnLawn(static_cast<float>(50 + 45 * i), kFence + 0.8f), .id = i * 7});

  // What follows is attached to the character and moves along with him.
  const Inside around(player.character);
  auto& trail = Add<Trail>("Trail", {.at = {0, 0.12f, -0.2f}});
  auto& colour = trail.With<TrailColorBinder>();
  colour.m_trail = trail;
  // The colour and the aura both follow the one trail shop, so they cannot show different choices.
  colour.m_trailShopPopup = screen.trails;
  Add<TrailAuraBinder>("Aura").m_trailShopPopup = screen.trails;
  auto& guide = Add<FirstEggGuide>("First egg");
  guide.m_coins = screen.wallet->coins;
  guide.m_hatching = screen.pets.hatching;
  guide.m_target1 = player.character.transform();
  // The first child is looked up right here, so the egg zone must already have one when the scene
  // is built.
  guide.m_target2 = zones.m_eggs->object().Child(0).transform();
  guide.m_guideLine = Add<GuideLine>("Way");
}
