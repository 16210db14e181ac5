/*
 * Puts a climbing game together from screen, player, maps and rivals. AddClimbScreen makes the
 * interface and AddClimbPlace the looks of one map; AddClimbGround needs the results of both and
 * connects them with the cup, pay, pets and guides. The rows of map data and the places are
 * matched by index. While he climbs, state changes move the marker; when he lands, `lands` cashes
 * in his money and enables the cup.
 */
#include "props/climb/ClimbGame.h"

#include "characters/moving/WalkingState.h"
#include "collections/eggs/FirstEggGuide.h"
#include "collections/pets/PetFollowers.h"
#include "collections/widgets/ClimbMoneyCashIn.h"
#include "engine/animation/ClipPlayer.h"
#include "ui/markers/GoalMarker.h"

namespace {

// What he gets on the ground.
void AddPotential(MoneyView& view) {
  auto& waits = Add<Row>("Waits", {.at = At::Top(126),
                                   .size = {0, 76},
                                   .gap = 8,
                                   .padding = 18,
                                   .colour = Colours::Ink.WithAlpha(0.6f),
                                   .box = {.round = 38}});
  const Inside inside(waits);
  Add<Image>("Icon", {.size = {52, 52}, .sprite = "coin"});
  view.m_jumpCoinTxt = Add<Text>("Amount", {.textSize = 48, .colour = Colours::Yellow});
  view.m_jumpCoinObject = waits.object();
  // Hidden at first; the view holds both the row and its text, so that it can show and fill them.
  waits.object().SetActive(false);
}

// Leads a new player to where the way up begins, until he can pay his first egg. To that leads another line: both are
// there while he walks.
class FirstClimbGuide : public Component {
 public:
  Ref<FirstEggGuide> m_egg;
  Ref<WalkingState> m_player;
  Ref<GuideLine> m_line;
  Ref<Object> m_lines;
  Ref<Transform> m_foot;

 protected:
  void Begin() override { m_line->SetEnds(m_player->transform(), *m_foot); }
  void Frame() override {
    // The reference is empty once the egg's guide is gone. Both lines hang below this object, so
    // they go with it.
    if (!m_egg) return object().Destroy();  // he has one
    // Switches the parent of both lines, which leaves the state of each line by itself untouched.
    m_lines->SetActive(m_player->StateActive());
    // As soon as he has the money, the way up gives place to the way to the egg.
    m_line->object().SetActive(!m_egg->CanPay());
  }
};

void AddGuides(const ClimbScreen& screen, Object& player, const ClimbGround& ground, const MapZones& zones) {
  auto& egg = Add<FirstEggGuide>("First egg");
  egg.m_coins = screen.wallet->coins;
  egg.m_hatching = screen.pets.hatching;
  egg.m_target1 = player.transform();
  // Takes the first child of the egg zones, so these must have been added before.
  egg.m_target2 = zones.m_eggs->object().Child(0).transform();
  auto& climb = Add<FirstClimbGuide>("First climb");
  climb.m_egg = egg;
  climb.m_player = player.Get<WalkingState>();
  climb.m_foot = ground.foot;
  const Inside inside(climb);
  climb.m_lines = AddObject("Lines");
  // Both lines go below "Lines", even the one that belongs to the egg's guide, so that one switch
  // hides them together.
  const Inside lines(*climb.m_lines);
  climb.m_line = Add<GuideLine>("Way up");
  egg.m_guideLine = Add<GuideLine>("Way to the egg");
}

CupPickup& AddCup(const ClimbScreen& screen, Object& player, const ClimbGround& ground) {
  auto& cup = Add<CupPickup>("Cup", {.size = 1.6f, .reach = ground.cupReach});
  cup.Get<Figure>().Show("shared/winged-cup");
  cup.With<ClipPlayer>().Use("flutter");
  cup.m_cupAnimator = screen.wallet->cupGain;
  const Inside inside(cup);
  TargetIndicator& marker = MarkGoal(AddObject("Goal", {.at = kUp}), {.icon = "trophy", .colour = Colours::Gold});
  marker.displayRange.max = 5000;
  // The marker is there as long as the cup is. It is held by reference and checked, as it may be
  // gone before the cup's last change.
  cup.OnChanged.Add([goal = Ref(marker.object())](bool isThere) {
    if (goal) goal->SetActive(isThere);
  });
  if (!ground.cupFromFoot) return cup;
  // Moves the marker over the cup while he climbs and over the foot of the way up otherwise. It
  // keeps its local place, so it hangs one metre above either.
  const auto lead = [goal = Ref(marker.object()), up = Ref(cup.object()), foot = ground.foot](bool climbs) {
    goal->SetParent(climbs ? up.Get() : &foot->object(), Keep::LocalPlace);
  };
  // The listener below hears only of changes, so the first place is set by hand.
  lead(false);
  player.Get<TiringClimbState>().OnStateChanged().Add(marker, lead);
  return cup;
}

// They circle him while he climbs, high enough for a slope.
void AddClimbingPets(InventoryListDisplayPopup& bag, Object& player) {
  bag.m_petAssigner = AddPets(player);
  // AddPets must come first: the followers are looked up below the player and used without a
  // check.
  auto& followers = *player.FindBelow<PetFollowers>(Search::All);
  followers.isClimb = true;
  followers.m_rotationSpeed = 60;
  const Inside inside(followers);
  Object& circle = AddObject("Circle", {.at = {0, 1.1f, -0.4f}});
  followers.m_rotateControls = {circle.transform()};
  // Hangs the points on the circle, 1.7 m from its middle, at 0, 120 and 240 degrees. A fourth
  // would fall on the first.
  for (std::size_t i = 0; i < followers.m_rotatePoints.size(); ++i) {
    Transform& point = *followers.m_rotatePoints[i];
    point.object().SetParent(&circle, Keep::LocalPlace);
    point.SetLocalPosition(Yaw(120.0f * static_cast<float>(i)) * Vec3(0, 0, 1.7f));
  }
}

// For each metre that he climbs by hand.
void PayHeight(HeightMoneyController& money, Object& player, const ClimbGameData& data, HeightMapController& maps) {
  money.m_heightPerMoney = data.heightPerMoney;
  // The multiplier changes with the map shown, so this must be listening before the first map is
  // shown.
  maps.OnMapShown.Add(money, [&money](const TeleportLocation& map) { money.m_mapMultiplier = map.m_moneyMultiplier; });
  auto& climbs = player.Get<TiringClimbState>();
  climbs.m_maxStamina = data.stamina;
  auto& height = player.With<HeightMoneyClimbAddon>();
  height.m_climbState = climbs;
  height.m_money = money;
}

// Gives the player what turns his potential money into coins, with the wallet's animation and a
// crack that is added below him.
ClimbMoneyCashIn& AddPay(const ClimbScreen& screen, Object& player) {
  auto& pays = player.With<ClimbMoneyCashIn>();
  pays.m_animator = screen.wallet->coinGain;
  const Inside inside(player);
  pays.m_crackSetter = Add<CrackSetter>("Crack", {.size = 3});
  return pays;
}

// Each map has a row in the data, and its looks in the code.
void CheckMaps(const std::vector<ClimbMapData>& maps, const std::vector<ClimbPlace>& places) {
  // The sizes must agree, as AddClimbGround uses one index for both lists. With 3 rows and 2
  // places, the error names maps[2], the first without looks.
  if (maps.size() > places.size())
    throw std::runtime_error(fmt::format("there are no looks for the map '{}'", maps[places.size()].name));
  if (maps.size() < places.size())
    throw std::runtime_error(
        fmt::format("there is no data for the map '{}'", places[maps.size()].layout->object().Name()));
}

// The first ones are where he sees them at once.
void AddOffers(MapLayout& layout, const Place& place) {
  const Inside inside(AddObject("Offers", place));
  constexpr float kNear = 4.3f, kFar = 12.5f;
  constexpr Vec3 kLeft{-1.9f, 0, -3.2f}, kRight{1.9f, 0, -3.2f};
  // The rows run outwards and back, eggs on the left and wings on the right: the eggs are at x =
  // -4.3, -6.2 and -8.1. The yaws of the two sides mirror each other. There are as many wing
  // places as the `wings` of MapZones in AddClimbGround.
  AddPlaces(layout.m_eggPos, {-kNear, 0, -4.5f}, kLeft, 3, 120);
  AddPlaces(layout.m_wingPos, {kNear, 0, -4.5f}, kRight, 4, -120);
  AddPlaces(layout.m_petPos, {-kFar, 0, -15}, kLeft, 2, 60);
  AddPlaces(layout.m_skinPos, {kFar, 0, -18}, kRight, 2, -60);
}

}  // namespace

ClimbScreen AddClimbScreen(MoneyController& (*addCoins)(Object&)) {
  // The inner braces fill the GameScreen part. `addCoins` lets the game choose its kind of money,
  // on which it depends whether AddClimbGround pays for height.
  ClimbScreen screen{{AddGameScreen({.wallet = {.cups = true, .addCoins = addCoins}})}};
  {
    const Inside inside(*screen.canvas);
    // Needs a wallet whose coins already have their view.
    AddPotential(*screen.wallet->coins->m_view);
    screen.height = Add<HeightProgressBar>("Height");
  }
  AddCollecting(screen, At::TopRight(28, 124), At::TopRight(28, 364));
  screen.maps = screen.popups->AddPopup<TeleportPopup>();
  screen.maps->cupMoney = screen.wallet->cups;
  screen.wingOffer->m_gives = "<icon=speed> +{}";
  // What the bag of pets multiplies goes straight to the coins.
  screen.pets.bag->OnMultiplier.Add(*screen.wallet->coins, &MoneyController::AddMultiplier);
  return screen;
}

ClimbGame AddClimbGround(const ClimbScreen& screen, const PlayerRig& player, const ClimbGround& ground) {
  // Comes before anything is built, and before the loop below reads both lists with one index.
  CheckMaps(ground.data.maps, ground.places);
  auto& maps = Add<HeightMapController>("Maps");
  maps.m_player = player.character;
  maps.m_playerResetPos = ground.start;
  maps.m_sphereVis = ground.rivalsZone;
  maps.m_bots = ground.rivals;
  maps.m_raceBar = screen.height->Get<RaceIconBar>();
  // The cup is made once and shared by the maps; each map brings a place for it instead.
  maps.m_cup = AddCup(screen, player.character, ground);
  maps.m_zones = Add<MapZones>("Zones", {.wings = 4,
                                         .hatching = screen.pets.hatching,
                                         .petOffer = screen.pets.offer,
                                         .skinOffer = screen.skinOffer,
                                         .wingOffer = screen.wingOffer});
  for (std::size_t i = 0; i < ground.places.size(); ++i) {
    const ClimbMapData& data = ground.data.maps[i];
    const ClimbPlace& place = ground.places[i];
    place.layout->m_petIds = data.pets;
    place.layout->m_skinIds = data.skins;
    place.layout->m_wingsIds = data.wings;
    // Only the first map is there at the start.
    place.layout->object().SetActive(i == 0);
    // Maps and skies are pushed in the same turn of the loop, so one index fits both lists.
    maps.m_maps.push_back({.m_locationName = data.name,
                           .m_cupsRequired = data.price,
                           .m_locationGameObject = place.layout->object(),
                           .m_climbMultiplier = data.climb,
                           .m_moneyMultiplier = data.money,
                           .m_cupMultiplier = data.cups,
                           .m_eggsData = data.eggs,
                           .m_cupPos = AddObject("Cup's place", {.at = ground.cup(data.cupAt)}).transform(),
                           .m_posHolder = place.layout,
                           .m_teleportSprite = place.picture});
    maps.m_skies.push_back(place.air);
  }
  // Other kinds of money have no HeightMoneyController and are left as they are.
  if (auto* money = screen.wallet->coins->Find<HeightMoneyController>())
    PayHeight(*money, player.character, ground.data, maps);
  screen.maps->mapController = maps;
  screen.height->m_trussHeight = screen.height->m_fakeHeight = ground.top;
  screen.height->m_player = player.character.Get<CharacterMotor>();
  // Collected once, here: rivals added below the zone later would not be on the height bar.
  for (ClimberAIBase* rival : ground.rivals->object().FindAllBelow<ClimberAIBase>(Search::All))
    screen.height->m_bots.emplace_back(*rival);

  AddClimbingPets(*screen.pets.bag, player.character);
  // Comes after the zones are made, since the guide looks for an egg among them.
  AddGuides(screen, player.character, ground, *maps.m_zones);
  // Landing is what pays: until then the money is just potential. The same event turns the cup's
  // collider on for the next climb.
  ground.lands.Add(AddPay(screen, player.character), &ClimbMoneyCashIn::CashInPotentialMoney);
  ground.lands.Add(*maps.m_cup, [cup = maps.m_cup] { cup->EnableCollider(true); });
  return {maps, maps.m_cup};
}

ClimbPlace AddClimbPlace(const ClimbLook& look, Platform::Settings ground, const Place& offers) {
  auto& layout = Add<MapLayout>(look.name);
  const Inside inside(layout);
  // `ground` is a copy, so the caller can use the same settings for several maps.
  ground.colour = look.ground;
  Add<Platform>("Ground", ground);
  for (const ClimbScenery& thing : look.scenery) {
    auto& figure = Add<Figure>(
        thing.model, {.model = thing.model, .at = thing.at, .turn = {0, thing.yaw, 0}, .scale = Vec3(thing.size)});
    // Scenery that is not solid can be walked through.
    if (!thing.isSolid) continue;
    // The box takes over the centre of the mesh as well, as a model's origin need not be in its
    // middle.
    const Bounds& bounds = figure.GetMesh()->GetBounds();
    auto& body = figure.With<BoxCollider>();
    body.SetSize(bounds.Size());
    body.SetCentre(bounds.Centre());
  }
  AddOffers(layout, offers);
  // The horizon's colour is also that of the fog and of the sky below, so that far things fade
  // into the sky without an edge.
  return {layout,
          {.sky = {.top = look.sky, .horizon = look.horizon, .bottom = look.horizon, .clouds = 0},
           .bounce = {0.95f, 0.97f, 1},  // clouds are seen from below
           .fog = look.horizon,
           .fogDensity = 0.0006f,
           .farthest = 4000},
          Sprite(look.picture)};
}

// Appends `count` places in a straight line, with `next` as the step between them; what the list
// already holds stays. From x = -4.3 with a step of -1.9, the third is at -8.1.
void AddPlaces(std::vector<Ref<Transform>>& places, Vec3 first, Vec3 next, int count, float yaw) {
  for (int i = 0; i < count; ++i)
    places.emplace_back(
        AddObject("Place", {.at = first + next * static_cast<float>(i), .turn = {0, yaw, 0}}).transform());
}

void AddSpeedTrails(Object& player, TiringClimbState& climbs) {
  const Inside inside(player);
  // Two levels of looks, which go into m_lightningTrails in this order: a thin white trail, then
  // one twice as wide, yellow and sparkling.
  const struct {
    Colour colour;
    float width;
    const char* sparks;
  } looks[] = {{Colours::White, 0.25f, nullptr}, {Colours::Yellow, 0.5f, "sparkle"}};
  for (const auto& look : looks) {
    Object& speed = AddObject("Speed", {.at = {0, 0.6f, -0.3f}});
    // Switching this parent shows or hides a trail together with its sparks; both begin hidden.
    speed.SetActive(false);
    climbs.m_lightningTrails.emplace_back(speed);
    const Inside here(speed);
    auto& trail = Add<Trail>("Trail");
    trail.m_width = look.width;
    // Fades out to the same colour without alpha, so that the end does not change its tint.
    trail.SetColours(look.colour.WithAlpha(0.8f), look.colour.WithAlpha(0));
    if (look.sparks) Add<Particles>("Sparks", {.effect = look.sparks, .plays = true});
  }
}
