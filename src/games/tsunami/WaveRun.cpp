/*
 * Builds what the wave games share and ties it together. AddWaveRun lays the shore and the strips,
 * adds the player, then screen, popups and creatures, and at the end hands the parts to the
 * TB_GameController. The order follows what each step needs: the screen needs the player's
 * character, a base the creatures, the carrier a base, and the lessons the carrier, the present
 * popup and the stall. SendTo is called afterwards with the returned WaveRun and gives a manager
 * of waves its start, its end and the place where they break.
 */
#include "games/tsunami/WaveRun.h"

#include "collections/widgets/Tsunami_LeaderBoard.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Lists.h"
#include "engine/models/Figure.h"
#include "gameplay/creatures/CreatureLessons.h"
#include "gameplay/creatures/TB_BaseReviveManager.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/waves/GTS_TsunamiDespawnZone.h"
#include "games/tsunami/ReceiveBrainrotPopup.h"
#include "games/tsunami/TB_GameController.h"
#include "games/tsunami/TB_GetBrainrotState.h"
#include "games/tsunami/UnlockVIPPopup.h"
#include "games/tsunami/WaveAlarm.h"
#include "props/GearStand.h"
#include "props/Shield.h"
#include "props/Signboard.h"
#include "props/SpeedStand.h"
#include "props/course/RunGame.h"
#include "props/creatures/FetchingBot.h"
#include "props/creatures/MutationRain.h"
#include "ui/markers/GoalMarker.h"

namespace {

constexpr int kCarries = 2;  // the player, at a time
constexpr int kFirstMoney = 100;
constexpr int kFirstRebirth = 40;  // the speed that it costs
const Asset<GearDataManager_SO> kGears("gears_tsunami");
constexpr Vec3 kTunnelEntrance{GlassTunnel::kFrom + GlassTunnel::kWidth / 2, 0, 10};
constexpr struct {
  const char* model;
  float x, lookout, speed;
  int farthest;  // strip: who is slow doesn't dare to go far
  Colour colour;
} kNeighbours[] = {{"cat", -30, -3, 11, 4, Colours::Pink},
                   {"penguin", -15, -1, 13, 5, Colours::Mint},
                   {"frog", 15, 1, 10, 3, Colours::Violet},
                   {"robot", 30, 3, 12, 5, Colours::Silver}};

// --- The ground at home ---

void AddGround(const char* name, Vec2 from, Vec2 to, Colour colour) {
  constexpr float kThick = 3;
  const Vec3 size{to.x - from.x, kThick, to.y - from.y};
  // The middle lies 1.5 below home, half the thickness, so the top is at 0.
  auto& ground = Add<BoxCollider>(name, {.at = {(from.x + to.x) / 2, -kThick / 2, (from.y + to.y) / 2}, .size = size});
  ground.With<MeshRenderer>()
      .Show(Shapes::Box(size, 0).WrapTexture(4), colour)
      .SetMaterial(Material::Tiled(Ground::Sand));
}

void AddFence(Vec3 at, Vec2 size) {
  constexpr float kHigh = 30;
  // Only a collider, with nothing to see. Its middle is at the given height, so the 30 metres
  // reach 15 up and 15 down.
  auto& fence = Add<BoxCollider>("Fence", {.at = at, .size = {size.x, kHigh, size.y}});
  fence.object().SetLayer(kFenceLayer);
}

void AddShore(const WaveRun::Settings& settings) {
  constexpr float kSide = WaveRun::kHalfWidth, kBack = WaveRun::kBasesAt + 24, kFront = WaveRun::kShore;
  constexpr float kHole = GlassTunnel::kFrom, kHoleEnd = kHole + GlassTunnel::kWidth;
  // Three pieces leave a gap for the tunnel from z 4 to 10; the third fills the ground behind its
  // entrance, up to kBack at 40.
  AddGround("Shore", {-kSide, kFront}, {kHole, kBack}, settings.shore);
  AddGround("Shore", {kHoleEnd, kFront}, {kSide, kBack}, settings.shore);
  AddGround("Before the tunnel", {kHole, kTunnelEntrance.z}, {kHoleEnd, kBack}, settings.shore);
  // Down to the first ditch.
  const Vec3 way{0, settings.bed, -kFront}, turn{std::atan2(way.y, kFront) * kDegrees, 0, 0};
  const Vec3 size{Strips::kWidth, 2, Length(way)};
  // The middle of the surface is known, but the box needs its own: one metre below, along the
  // tilted up. Moved straight down instead, the surface would miss the edges it has to join.
  auto& slope = Add<BoxCollider>(
      "Way down",
      {.at = Vec3(0, settings.bed / 2, kFront / 2) - Euler(turn) * kUp * (size.y / 2), .turn = turn, .size = size});
  slope.With<MeshRenderer>()
      .Show(Shapes::Box(size, 0).WrapTexture(4), settings.shore.Darker(0.06f))
      .SetMaterial(Material::Tiled(Ground::Sand));

  AddFence({-kSide, 0, kBack / 2}, {1, kBack});
  AddFence({kSide, 0, kBack / 2}, {1, kBack});
  AddFence({0, 0, kBack}, {2 * kSide, 1});
  const float left = -Strips::kWidth / 2;
  // These two close the front edge on either side of the way. They stand from z 3.6 to 4, just off
  // the shore, so no ground is lost. The first reaches from -40 to the way's left edge: half the
  // sum of the two is its middle, and 40 + left its width.
  AddFence({(left - kSide) / 2, 0, kFront - 0.2f}, {kSide + left, 0.4f});
  AddFence({(kHoleEnd + kSide) / 2, 0, kFront - 0.2f}, {kSide - kHoleEnd, 0.4f});
  // Along both sides of the slope, from the shore down to z 0.
  AddFence({left - 0.2f, 0, kFront / 2}, {0.4f, kFront});
  AddFence({kHole + 0.1f, 0, kFront / 2}, {0.2f, kFront});
}

// --- Who plays ---

void AddNeighbours(PlinthBrainrot_DataController& creatures, TB_BaseReviveManager& revival) {
  for (const auto& neighbour : kNeighbours) {
    // The bot starts where its base stands and gets that base as its home, so the base is built
    // first.
    auto& home = AddCreatureBase(creatures, {.at = {neighbour.x, 0, WaveRun::kBasesAt}, .colour = neighbour.colour});
    auto& brain = AddFetchingBot<TB_GetBrainrotState>({.character = {.model = neighbour.model,
                                                                     .at = {neighbour.x, 0, WaveRun::kBasesAt},
                                                                     .yaw = 180,
                                                                     .speed = neighbour.speed},
                                                       .home = home,
                                                       .waitingLine = {neighbour.lookout, 0, 7.5f},
                                                       .strollsIn = {5, 1, 2.5f}});
    brain.Get<TB_GetBrainrotState>().m_farthest = neighbour.farthest;
    brain.m_hasMoods = brain.m_wandersAgain = true;
    brain.m_calm[0] = 60;  // else they quarrel more than they run
    brain.m_calm[1] = 240;
    QuarrelAtHomeOnly(brain);
    revival.Add(*brain.user);
  }
}

void AddAlarm(const PlayerRig& player, G67_NotifyManager& notices, Strips& strips, Colour within) {
  // Sits on the character itself, since the alarm measures from its own position.
  auto& alarm = player.character.With<WaveAlarm>();
  alarm.m_view = player.view;
  alarm.m_notices = notices;
  alarm.m_strips = strips;
  alarm.m_marker = AddObject("It comes");
  MarkGoal(*alarm.m_marker, {.icon = "storm", .colour = Colours::Deadly});
  alarm.m_marker->SetActive(false);
  // Begins clear; the alarm later moves only the alpha and keeps this colour.
  Add<Canvas>("Within", {.order = -20},
              [&] { alarm.m_water = Add<Image>("Water", {.at = At::Fill(), .colour = within.WithAlpha(0)}); });
}

// --- What there is to use ---

struct RunPopups {
  Ref<NoticePlate> zone;  // where he is
  Ref<UnlockVIPPopup> tunnel;
  Ref<ReceiveBrainrotPopup> present;
};

RunPopups AddPopups(const RunScreen& screen) {
  RunPopups popups;
  const Inside inside(*screen.canvas);
  popups.zone = Add<NoticePlate>("Where", {.at = At::Top(214)});
  popups.zone->object().MoveFirst();
  popups.tunnel = screen.popups->AddPopup<UnlockVIPPopup>();
  popups.present = screen.popups->AddPopup<ReceiveBrainrotPopup>();
  screen.popups->AddPopup<Kestrin_RevivePopup>();
  return popups;
}

void AddRanking() {
  AddSignboard("Ranking", {-12.5f, 0, 6}, 212, {560, 400}, [] { Add<Tsunami_LeaderBoard>("Fastest"); });
}

// At home and on the first strips.
MutationZone& AddRain(PlinthBrainrot_DataController& creatures, const RunScreen& screen, const Strips& strips) {
  std::vector<Vec3> places{{-8, 0, 11}, {9, 0, 11}};
  // The sides alternate: x is -7, 7, -7, each 7 metres to the shore side of ditches 1, 2 and 3.
  // They are turned into world places, like the two at home, so that bed and slope are counted in.
  for (int strip = 0; strip < 3; ++strip)
    places.push_back(strips.transform().ToWorld({strip % 2 ? 7 : -7, 0, Strips::DitchAt(strip + 1) + 7}));
  return AddMutationRain(creatures, *screen.notices, places);
}

void AddTunnel(const WaveRun::Settings& settings, const Strips& strips, UnlockVIPPopup& popup) {
  std::vector<Ref<Object>> goes;
  {
    const Inside inside(strips);
    // The doors are copied out, so that the zone can join them below without changing the tunnel's
    // own list.
    goes = Add<GlassTunnel>("Tunnel", {.entrance = kTunnelEntrance, .earth = settings.earth}).m_doors;
  }
  // Back in the scene's space. The trigger is as wide as the tunnel and reaches from the ground to
  // 2 metres up, and from z 9 to 11.
  auto& before = Add<TB_VIPZone>("VIP", {.at = kTunnelEntrance + Vec3(0, 1, 0)});
  auto& trigger = before.With<BoxCollider>();
  trigger.SetSize({GlassTunnel::kWidth, 2, 2});
  trigger.SetTrigger();
  before.m_popup = popup;
  goes.emplace_back(before.object());
  before.m_safeZones = goes;
}

TB_MusicZone& AddMusic(const WaveRun::Settings& settings, const Object& player) {
  auto& music = Add<TB_MusicZone>("Music", {.at = {0, 2, 2}});
  // Lies across the way down, from z 0.5 to 3.5 and 5 metres beyond the strips' width on either
  // side, so that whoever goes out or comes home on foot passes through it.
  auto& line = music.With<BoxCollider>();
  line.SetSize({Strips::kWidth + 10, 8, 3});
  line.SetTrigger();
  music.m_baseIdleMusic = settings.homeMusic;
  music.m_runMusic = settings.runMusic;
  music.m_adminIdleMusic = "rainbow_storm";
  music.m_playerDeath = player.Get<DeadMovementState>();
  return music;
}

TutorialRunner& AddLessons(const RunScreen& screen, ReceiveBrainrotPopup& present, BrainrotCarrier& player,
                           Transform& stall) {
  auto& tutorial = Add<TutorialRunner>("Tutorial");
  tutorial.RunOnStart = false;
  // The step is kept, because TeachToBringHome builds on it.
  auto& carry = tutorial.Then<TB_CarryBrainrotStep>("Grab a creature!", [&](auto& step) { step.m_user = player; });
  TeachToBringHome(tutorial, carry, player);
  TeachToBuySpeed(tutorial, screen.speedShop->BuyButton(), stall, *screen.wallet->coins);
  tutorial.Then<TB_EventStep>("",
                              [&](auto& step) { step.m_event.Add(present, &ReceiveBrainrotPopup::ShowRandomReward); });
  // The lambda holds its own copy of the reference to the buttons: screen is a local of AddWaveRun
  // and is gone by the time the lessons begin.
  tutorial.OnBeginEvent.Add(*screen.buttons, [buttons = screen.buttons] { buttons->ShowHelp(false); });
  tutorial.OnFinishedEvent.Add(*screen.buttons, [buttons = screen.buttons] { buttons->ShowHelp(true); });
  return tutorial;
}

}  // namespace

WaveRun AddWaveRun(const WaveRun::Settings& settings) {
  AddShore(settings);
  auto& strips = Add<Strips>("Strips", {.at = {0, settings.bed, 0}, .slope = settings.slope, .earth = settings.earth});
  const PlayerRig player = AddRunner({.at = {0, 0, 11}, .yaw = 180});
  player.view.m_lowest = 5;
  AddShield(player.character);
  // The same list of tools goes to the tool shop below, so both offer the same.
  const RunScreen screen = AddRunScreen({.character = player.character, .gears = kGears, .firstCoins = kFirstMoney});
  const RunPopups popups = AddPopups(screen);
  AddAlarm(player, *screen.notices, strips, settings.within);

  auto& creatures =
      AddCreatures({.kinds = {.tiers = {0, 1, 2, 3, 4, 5, 6, 7, 8}, .first = settings.firstKind, .kinds = 2},
                    .money = screen.wallet->coins,
                    .ahead = 130});
  auto& home = AddCreatureBase(creatures, {.at = {0, 0, WaveRun::kBasesAt}, .floors = 2, .forPlayer = true});
  auto& carrier = AddCarrier(player.character, home, kCarries);
  // The popup was made with the screen, before there was a carrier to give it.
  popups.present->m_user = carrier;
  AddSpeedRebirth(*screen.rebirth, *screen.speedShop, home, kFirstRebirth);
  auto& revival = Add<TB_BaseReviveManager>("Revival");
  revival.m_shield = screen.buttons->shieldButton;
  revival.Add(carrier);
  AddNeighbours(creatures, revival);

  auto& stall = Add<SpeedStand>("Speed shop",
                                {.at = {-6.8f, 0, 6}, .yaw = 18, .shop = screen.speedShop, .model = settings.stall});
  Add<GearStand>("Tool shop", {.at = {6.8f, 0, 6}, .yaw = -18, .gears = kGears});
  AddRanking();
  AddTunnel(settings, strips, *popups.tunnel);

  auto& game = Add<TB_GameController>("Game");
  game.Controller = creatures;
  // SafePlace looks a zone up here by its number, so a bot's strip number must be a valid index
  // into this list.
  game.m_spawnZones = strips.m_zones;
  game.m_currentZoneText = popups.zone;
  const EventBoard rarest = AddEventBoard({.title = "Wobble Gods land in",
                                           .colour = Colours::Gold,
                                           .at = {12.2f, 0, 6},
                                           .yaw = 148,
                                           .placement = where::rw_tsunami_celestial_reduce_time_event});
  const EventBoard rain = AddEventBoard({.title = "Mutation rain in",
                                         .colour = Colours::Violet,
                                         .at = {-19, 0, 7},
                                         .yaw = 212,
                                         .placement = where::rw_tsunami_admin_reduce_time_event});
  // Each board gives its clock and its button for skipping; from the rain's the controller also
  // takes what is shown in place of the clock.
  game.m_celestialCountdown = rarest.clock;
  game.m_skipCelestial = rarest.skip;
  game.m_adminAbuseCountdown = rain.clock;
  game.m_skipAdmin = rain.skip;
  game.m_raining = rain.now;
  game.m_rain = AddRain(creatures, screen, strips);
  game.m_musicSwap = AddMusic(settings, player.character);
  game.m_tutorial = AddLessons(screen, *popups.present, carrier, stall.transform());
  // Both refer to objects in the scene and not to locals, so the result can be used after this
  // returns, as long as those objects live.
  return {strips, player.character};
}

void SendTo(const WaveRun& run, GTS_TsunamiManager& manager, const char* breaks) {
  // Start, end and breaking place belong to the strips and so share their height and slope.
  const Inside inside(run.strips);
  manager.m_startPos = AddObject("Waves begin", {.at = {0, 0, Strips::End() - 10}}).transform();
  // The breaking box covers z 0 to 1, so the end lies on its shore side and a wave has to enter
  // the box before it can arrive.
  manager.m_endPos = AddObject("Waves end", {.at = {0, 0, 1}}).transform();
  auto& shore = Add<BoxCollider>("Waves break", {.at = {0, 2, 0.5f}, .size = {Strips::kWidth, 8, 1}, .trigger = true});
  shore.With<GTS_TsunamiDespawnZone>().m_spray = Add<Particles>("Breaker", {.effect = breaks});
}
