/*
 * Puts the whole game together: land, player, screen, creatures, bases, bots, lava, boards and
 * lessons. SCENE hands what one step returns to the next, so their order counts: the creatures are
 * given the screen's wallet, the carrier a base, and the lessons the shop and its stand. The
 * functions before it make one piece each. While an Inside lives, what is added becomes a child of
 * its object. A field is known by its index, which means the same in kFields, lavaZones and
 * m_spawnZones.
 */
#include "characters/FaceCamera.h"
#include "collections/widgets/Tsunami_LeaderBoard.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/cameras/Camera.h"
#include "engine/graphics/Surroundings.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/TB_MusicZone.h"
#include "gameplay/creatures/BrainrotDropButton.h"
#include "gameplay/creatures/CreatureLessons.h"
#include "gameplay/creatures/TB_BaseReviveManager.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_Alarm.h"
#include "games/rising_lava/Lava_BotAI.h"
#include "games/rising_lava/Lava_BrainrotController.h"
#include "games/rising_lava/Lava_Events.h"
#include "games/rising_lava/Lava_LavaController.h"
#include "games/rising_lava/Lava_UIGame.h"
#include "games/rising_lava/RockFlight.h"
#include "props/GameScreen.h"
#include "props/Signboard.h"
#include "props/SpeedStand.h"
#include "props/course/RunGame.h"
#include "props/creatures/FetchingBot.h"
#include "props/creatures/MutationRain.h"
#include "ui/UIController.h"
#include "ui/markers/GoalMarker.h"

using namespace lava_land;

namespace {

// Their bases stand 13.4 metres apart, with the place at x = 0 left for the player's own.
constexpr struct {
  const char* model;
  float x;
  Colour colour;
} kNeighbours[] = {{"frog", -26.8f, Colours::Mint},
                   {"penguin", -13.4f, Colours::Violet},
                   {"cat", 13.4f, Colours::Pink},
                   {"robot", 26.8f, Colours::Coral}};
// The jump equals the player's after one rebirth, 13.5 + 3. A wider river in kFields may call for
// more.
constexpr float kBotSpeed = 12, kBotJump = 16.5f;  // over every river
constexpr float kStalls = kBasesAt - 2.6f;         // ladders come down behind them
constexpr int kCreaturesAField = 5;
constexpr int kCelestialSeconds = 120;
constexpr int kRebirthSpeed = 50;

struct LavaScreen : GameScreen {
  Ref<Lava_UIGame> game;
  Ref<NoticePlate> floods;
};

LavaScreen AddScreen(Object& character) {
  LavaScreen screen{AddGameScreen()};
  Ref<GearController> gears;
  {
    const Inside inside(character);
    gears = Add<GearController>("Gears");
  }
  {
    // Above the notices, which count the seconds to a tide at the same time.
    const Inside notices(*screen.notices->_notifiesTop.front()->object().Parent());
    screen.floods = Add<NoticePlate>("Floods", {.textSize = 32});
    screen.floods->SetColour(Colours::Amber);
    screen.floods->object().MoveFirst();
  }
  const Inside inside(*screen.canvas);
  auto& toolbar = Add<PlinthToolBar>("Toolbar", {.at = At::BottomLeft(20, 112), .gears = gears});
  // Lava_UIGame opens its three popups by their type, so each has to be registered here. It also
  // needs m_rebirth and m_shop before its Init() runs.
  UIController& popups = *screen.popups;
  screen.game = popups.AddElement<Lava_UIGame>();
  popups.AddElement<BrainrotDropButton>().m_toolbar = toolbar.object();
  popups.AddPopup<UpgradeSlotUI>().m_moneyController = screen.wallet->coins;
  screen.game->m_rebirth = popups.AddPopup<RebirthScript>();
  screen.game->m_shop = popups.AddPopup<Lava_ShopSpeedPopup>();  // his speed may be enough for a rebirth
  screen.game->m_shop->m_moneyController = screen.wallet->coins;
  return screen;
}

// --- Fields ---

const CollectibleRarity_SO& RarityOn(int field) {
  return CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(kFields[static_cast<std::size_t>(field)].tier));
}

// The box reaches from 1 metre below zero to 39 above, so that he is still in the field while he
// jumps. Bank(field) is the field's edge at the greater z, so half of kDepth is taken off to find
// the middle.
Lava_SpawnZone& AddZone(int field) {
  constexpr float kHigh = 40;
  auto& zone = Add<Lava_SpawnZone>("Zone", {.at = {0, kHigh / 2 - 1, Bank(field) - kDepth / 2}});
  zone.m_zone = zone.With<BoxCollider>();
  zone.m_zone->SetSize({kWidth, kHigh, kDepth});
  zone.m_zone->SetTrigger();
  zone.m_box = zone.With<TriggerRelay>();
  zone.m_rarity = &RarityOn(field);
  zone.m_spawnLimit = kCreaturesAField;
  for (const Vec3 place : PlacesOn(field)) zone.posZone.push_back({.posSpawn = place});
  return zone;
}

// A bar of light along x, and a faint curtain that hangs from it. Both fade where they would fill the picture.
class FrameSide : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0, length = 1, stretched = 1;
  };
  // Here stretched is how much the parent is scaled in height. Dividing by it keeps the measures
  // in metres: at 5 the bar's 0.2 becomes 0.04 in the mesh and 0.2 again in the scene.
  void Build(const Settings& settings) {
    constexpr float kBar = 0.2f;
    m_half = settings.length / 2;
    transform().SetLocalPosition(settings.at);
    transform().SetLocalEulerAngles({0, settings.yaw, 0});
    const auto corner = [this](float side, float down) {
      return Vertex{{side * m_half, -down, 0}, kUp, Colours::White.WithAlpha(down > 0 ? 0 : 0.4f)};
    };
    // Swapping the sides turns the order of the corners round, so the two quads face opposite
    // ways. The alpha is 0.4 at the bar and 0 at the lower edge.
    MeshData curtain;
    for (const float side : {-1.0f, 1.0f})  // to be seen from either
      curtain.AddQuad(corner(side, 0), corner(-side, 0), corner(-side, kCurtain), corner(side, kCurtain));
    const Vec3 flat{1, 1 / settings.stretched, 1};
    m_bar = Add<MeshRenderer>("Bar");
    m_bar->Show(Shapes::Box({settings.length, kBar, kBar}, 0.05f).Scale(flat), Colours::Yellow)
        .SetMaterial(Material::Make({.glow = 1}));
    m_curtain = Add<MeshRenderer>("Curtain");
    m_curtain->Show(curtain.Scale(flat), Colours::Amber)
        .SetMaterial(Material::Make({.glow = 1, .transparent = true}))
        .SetCastsShadow(false);
  }

 protected:
  void LateFrame() override {
    constexpr float kGone = 1, kWhole = 4;  // metres from the eye
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Vec3 eye = camera->Position() - Position(), right = transform().Right();
    // The nearest point of the curtain counts, not its middle: a long side has to fade also when
    // the eye is close to one of its ends. So the eye's place is clamped to the length and to the
    // 2.2 metres of height. At a distance of 2.5 metres the fade is (2.5 - 1) / (4 - 1) = 0.5.
    const Vec3 nearest =
        right * std::clamp(dot(eye, right), -m_half, m_half) + kUp * std::clamp(eye.y, -kCurtain, 0.0f);
    const float fade = InverseLerp(kGone, kWhole, Distance(eye, nearest));
    // The renderers are touched only when the fade has changed; m_fade starts at 1, as they are
    // built.
    if (std::exchange(m_fade, fade) == fade) return;
    m_bar->SetFade(fade);
    m_curtain->SetFade(fade);
  }

 private:
  static constexpr float kCurtain = 2.2f;
  float m_half = 0, m_fade = 1;
  Ref<MeshRenderer> m_bar, m_curtain;
};

// Here size.x runs along x and size.y along z. Each side lies 0.15 metres within the field's edge,
// and the walls are the same bar turned by 90 degrees.
void AddFrame(float stretched) {
  constexpr float kInside = 0.15f;
  const Vec2 size = Vec2(kWidth, kDepth) - 2 * kInside;
  for (const float side : {-0.5f, 0.5f}) {
    Add<FrameSide>("Bank", {.at = {0, 0, side * size.y}, .length = size.x, .stretched = stretched});
    Add<FrameSide>("Wall", {.at = {side * size.x, 0, 0}, .yaw = 90, .length = size.y, .stretched = stretched});
  }
}

// All of it lies in the ground until it is needed.
Lava_Zone AddTide(int field) {
  // The frame carries the lava, and Lava_LavaController moves each by its local height. This
  // stretch makes one unit of the lava's height 5 metres, so a rise of 0.13 a second is 0.65
  // metres. The innermost object scales by 1 / 5, which gives the surface its true shape again.
  constexpr float kStretched = 5;
  Lava_Zone tide{.nameZone = RarityOn(field).Rarity};
  const Inside place(AddObject("Tide", {.at = {0, kLavaAt, Bank(field) - kDepth / 2}}));
  tide.tZone = AddObject("Frame", {.scale = {1, kStretched, 1}}).transform();
  const Inside frame(tide.tZone->object());
  AddFrame(kStretched);
  tide.tLava = AddObject("Lava").transform();
  const Inside lava(tide.tLava->object());
  const Inside straight(AddObject("As high as it is", {.scale = {1, 1 / kStretched, 1}}));
  AddLava("Surface", kZero, {kWidth - 0.1f, 6, kDepth - 0.1f});
  return tide;
}

// --- The terrace ---

TB_MusicZone& AddMusic(Object& character) {
  // Lies across the terrace's edge, a metre wider than the fields on either side, so that he
  // passes through it on his way out and back.
  constexpr float kHigh = 80;  // nobody jumps over it
  auto& trigger = Add<BoxCollider>("Where the music changes",
                                   {.at = {0, kHigh / 2, kEdge}, .size = {kWidth + 2, kHigh, 2}, .trigger = true});
  auto& music = trigger.With<TB_MusicZone>();
  music.m_baseIdleMusic = "lava_home";
  music.m_runMusic = "lava_run";
  music.m_adminIdleMusic = "rainbow_storm";
  music.m_playerDeath = character.Get<DeadMovementState>();
  return music;
}

void AddBots(PlinthBrainrot_DataController& creatures, TB_BaseReviveManager& returns) {
  // Bots pass through the stones named kNiche, as each of their movement states is told to ignore
  // them. The stones are looked up in the scene, so they must be there before this is called.
  std::vector<Ref<Collider>> niches;
  for (MeshCollider* stone : FindAllInScene<MeshCollider>(Search::All))
    if (stone->object().Name() == kNiche) niches.emplace_back(*stone);
  for (const auto& neighbour : kNeighbours) {
    auto& home = AddCreatureBase<Brainrot_BaseManager, Brainrot_BaseSlot, Brainrot_PlayerPlate, Lava_BaseReturnZone>(
        creatures, {.at = {neighbour.x, kTerrace, kBasesAt}, .floors = 2, .colour = neighbour.colour});
    // Closer together than the homes: the outer ones are at 26.8 * 0.55 = 14.74 from the middle.
    // This is on a line with the player's start, and also where the bot waits.
    const Vec3 lookout{neighbour.x * 0.55f, kTerrace, kEdge + 3.5f};
    auto& bot = AddFetchingBot<Lava_BotAI>({.character = {.model = neighbour.model, .at = lookout, .speed = kBotSpeed},
                                            .home = home,
                                            .waitingLine = lookout});
    bot.m_hasMoods = bot.m_wandersAgain = true;
    bot.m_calm[0] = 40;
    bot.m_attack[0] = 3;
    bot.m_attack[1] = 4;
    QuarrelAtHomeOnly(bot);
    bot.Get<PlinthNormalMovementState>().JumpUpSpeed = kBotJump;
    for (auto* state : bot.object().FindAll<PlinthMovementState>())
      state->IgnoredColliders.insert(state->IgnoredColliders.end(), niches.begin(), niches.end());
    returns.Add(*bot.user);
  }
}

// The lesson in bringing home takes the carry step, so that one has to be made first.
void AddLessons(TutorialRunner& tutorial, BrainrotCarrier& player, const LavaScreen& screen, SpeedStand& stand) {
  auto& carry = tutorial.Then<TB_CarryBrainrotStep>("Grab a creature!", [&](auto& step) { step.m_user = player; });
  TeachToBringHome(tutorial, carry, player);
  TeachToBuySpeed(tutorial, screen.game->m_shop->BuyButton(), stand.transform(), *screen.wallet->coins);
}

}  // namespace

SCENE(rising_lava) {
  PersistentAppRoot::Ensure();
  constexpr Colour kDusk = Colour::Hex(0xE0788A);
  Add<Atmosphere>("Dusk", {.sky = {.top = Colour::Hex(0x2B1B4A), .horizon = kDusk, .bottom = kDusk, .clouds = 0.3f},
                           .sunDirection = {0.35f, -0.6f, 0.55f},
                           .sun = {0.42f, 0.33f, 0.24f},
                           .shade = {0.62f, 0.60f, 0.78f},
                           .bounce = {0.80f, 0.48f, 0.42f},
                           .fog = kDusk,
                           .fogDensity = 0.0024f,
                           .farthest = 420});
  AddGround();
  AddScenery();
  const PlayerRig player = AddRunner({.at = {0, kTerrace, kEdge + 3.5f}, .yaw = 180});
  // Before the creatures and the lava, which take its wallet and its plate for floods.
  const LavaScreen screen = AddScreen(player.character);

  auto& creatures = AddCreatures<Lava_PlinthBrainrot>(
      {.kinds = {.tiers = {0, 1, 2, 3, 4, 5, 6, 7, 8}, .kinds = 3}, .money = screen.wallet->coins});
  auto& base = AddCreatureBase<Brainrot_BaseManager, Brainrot_BaseSlot, Brainrot_PlayerPlate, Lava_BaseReturnZone>(
      creatures, {.at = {0, kTerrace, kBasesAt}, .floors = 2, .forPlayer = true, .autoAssign = true});
  BrainrotCarrier& carrier = AddCarrier(player.character, base);
  auto& returns = Add<TB_BaseReviveManager>("Returns");
  returns.ShowPopup = false;
  returns.Add(carrier);
  carrier.Get<Parkour_DeathEvent>().FallDeath = false;  // with many rebirths his own jumps would kill him
  player.character.With<FaceCamera>().m_cam = player.view;
  // RockFlight asks for PlinthNormalMovementState as it wakes, so the character must have it by
  // now.
  player.character.With<RockFlight>();
  AddBots(creatures, returns);
  AddSpeedRebirth(*screen.game->m_rebirth, *screen.game->m_shop, base, kRebirthSpeed);
  // The part belongs to the popup but changes the player's movement, so it has to be given that
  // before the first SetupForRebirth().
  screen.game->m_rebirth->AddPart<Lava_JumpBonus>().normalMovement = player.character.Get<PlinthNormalMovementState>();

  auto& lava = Add<Lava_LavaController>("Lava");
  lava.topText = screen.floods;
  auto& alarm = lava.With<Lava_Alarm>();
  alarm.m_banner = screen.floods;
  alarm.m_flames = Add<Particles>("Flames", {.effect = "lava-splash"});
  alarm.m_marker = AddObject("Up here!");
  auto& label = MarkGoal(*alarm.m_marker, {.icon = "flag", .colour = Colours::Green}).label;
  label.onScreen.hideDistance = label.offScreen.hideDistance = true;  // it is always near
  auto& field = Add<Lava_BrainrotController>("Fields");
  // Tide and spawn zone are added in the same turn to keep their indexes equal, since
  // OnFloodAnnounced and FloodedZone() tell only a number.
  for (int i = 0; i < kFieldCount; ++i) {
    lava.lavaZones.push_back(AddTide(i));
    field.m_spawnZones.emplace_back(AddZone(i));
    const float river = kFields[static_cast<std::size_t>(i)].river;
    // River i lies before field i, from Bank(i) towards greater z, and its sign hangs over the
    // middle: for 5 metres, 2.5 from the bank. Field 0 gets none.
    if (i > 0) Add<Lava_RiverSign>("Needed speed", {.at = {0, 2.4f, Bank(i) + river / 2}, .river = river});
  }

  field.Controller = creatures;
  field.m_celestialSeconds = kCelestialSeconds;
  // Each board is shared out: its clock goes to the field controller, its skip button to
  // Lava_UIGame. The buttons must be set before Init() there subscribes to them.
  const EventBoard rarest =
      AddEventBoard({.title = "Rarest ones in", .colour = Colours::Cyan, .at = {-6.6f, kTerrace, kStalls}});
  const EventBoard rain =
      AddEventBoard({.title = "Mutation rain in", .colour = Colours::Yellow, .at = {-11.2f, kTerrace, kStalls}});
  field.m_celestialCountdown = rarest.clock;
  field.m_adminAbuseCountdown = rain.clock;
  screen.game->skipCelestialButton = rarest.skip;
  screen.game->skipAdminButton = rain.skip;
  field.m_rain = AddMutationRain(creatures, *screen.notices,
                                 {{-9, kTerrace, kEdge + 4}, {9, kTerrace, kEdge + 4}, {0, kTerrace, kEdge + 4}});
  // One event switches both the music and the board's sign, with true while it rains and false
  // after.
  field.OnAdminAbuse.Add(AddMusic(player.character), &TB_MusicZone::SetAdminMusic);
  field.OnAdminAbuse.Add(field, [now = rain.now](bool rains) { now->SetActive(rains); });
  AddSignboard("The fastest", {11.4f, kTerrace, kStalls}, 0, {480, 360}, [] { Add<Tsunami_LeaderBoard>("Board"); });
  auto& stand =
      Add<SpeedStand>("Speed shop", {.at = {6.2f, kTerrace, kStalls}, .yaw = 180, .shop = screen.game->m_shop});
  field.m_tutorial = Add<TutorialRunner>("Tutorial");
  AddLessons(*field.m_tutorial, carrier, screen, stand);
}
