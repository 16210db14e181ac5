/*
 * Builds the whole scene: the slide, the player, three lanes, five rivals, the maps and the gate
 * to other ones. The order matters, since later parts are handed earlier ones: the slide's ground
 * goes to the player's states, and these go to the camera, the buttons and the fast lane. From
 * then on the climbing and sliding states drive much of it by their events, such as the slide
 * button, the ring and the splash.
 */
#include "characters/player/PlinthPlayerBrain.h"
#include "core/GameConstants.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/climbing/AutoClimbButton.h"
#include "gameplay/climbing/CamFOVSwapper.h"
#include "gameplay/climbing/ClimbVoice.h"
#include "gameplay/climbing/RushEffects.h"
#include "gameplay/climbing/StaminaBar.h"
#include "gameplay/using/AdPurchasableZone.h"
#include "games/slide_climb/FloatSeat.h"
#include "games/slide_climb/Lagoon.h"
#include "games/slide_climb/SlideAI.h"
#include "games/slide_climb/SlideClimbState.h"
#include "games/slide_climb/SlideDownState.h"
#include "games/slide_climb/SlideMoves.h"
#include "games/slide_climb/SlideStateInitializer.h"
#include "games/slide_climb/WaterSlide.h"
#include "props/MapGate.h"
#include "props/climb/HighSky.h"

// A water slide as high as a mountain, climbed the wrong way. A ring, a push, and down.

namespace {

const Asset<ClimbGameData> kSlideClimb("slide_climb");

// The lanes, as the player sees them from below. The fast one is where no buttons hide its sign.
constexpr int kFast = -1, kUsual = 0, kRivals = 1;

SlideWaypoints& AddWaypoints() {
  auto& slide = Add<SlideWaypoints>("Waypoints");
  slide.m_slideStart = WaterSlide::At(WaterSlide::kHeight);
  // AddSlider() puts the bots at the first of these. Both lists need two places or more, as a bot
  // doesn't visit the same one twice running.
  slide.m_waypoints = {{8, 0, -13}, {12, 0, 4}, {20, 0, -3}, {24, 0, 13}, {34, 0, -8}, {10, 0, 14}};
  slide.m_shopWaypoints = {{21, 0, -9}, {23, 0, 9}, {31, 0, -14}, {33, 0, 14}};
  return slide;
}

PlayerRig AddClimber(SlideWaypoints& way, const WaterSlide& slide) {
  const PlayerRig player = AddPlayer<SlideStateInitializer>({.at = kStart, .yaw = -90, .speed = 7});
  Object& character = player.character;
  character.Get<SlideStateInitializer>().m_slideData = way;
  character.With<ClimbStats>();
  auto& climbs = character.With<SlideClimbState>();
  auto& slides = character.With<SlideDownState>();
  climbs.IgnoredColliders = slides.IgnoredColliders = {slide.Ground()};  // they keep him above it
  character.FindBelow<Animator>(Search::All)->Use(SlideMoves());
  auto& voice = character.With<ClimbVoice>();
  voice.m_climb = climbs;
  voice.m_steps = "wet-steps";

  auto& view = player.view.With<CamFOVSwapper>();
  view.m_cam = player.view;
  // Climbing, the camera has the yaw he starts with, towards the slide; sliding, it is turned
  // round to 90 and pitched more steeply.
  view.While(climbs, {.distance = 9, .pitch = 4, .yaw = -90});
  view.While(slides, {.distance = 9, .pitch = 44, .yaw = 90});
  AddSpeedTrails(character, climbs);
  // The ring searches its parent for a figure, so it has to be added inside the character. Given
  // the sliding state, it follows that by itself; the bots give none and call SetSitting().
  const Inside inside(character);
  Add<FloatSeat>("Float", {.slides = slides});
  auto& splash = Add<Particles>("Splash", {.effect = "splash", .scale = 2});
  slides.OnFallDone.Add(splash, &Particles::Play);
  // He looks away from the slide now: who just goes on holding the stick would run into the ferry.
  character.Get<PlinthPlayerBrain>().LetGoAfter(slides);
  Add<RushEffects>("Slide", {.rushes = slides, .begins = "ring-pushed", .sound = "water-slides", .arrives = "splash"});
  return player;
}

// Pushes him off, while he climbs.
ButtonEffectLogic& AddSlideButton(Object& character) {
  constexpr float kRound = 168;
  auto& button = Add<ButtonEffectLogic>("Slide down", {.at = At::BottomRight(44, 190),
                                                       .size = Vec2(kRound),
                                                       .icon = "model/slide_climb/swimming-ring",
                                                       .colour = Colours::Cyan});
  // A corner radius of 84 on a square of 168 makes a circle.
  button.Face()->SetBox({.round = kRound / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  button.OnClick.Add(character.Get<SlideStateInitializer>(), &SlideStateInitializer::StartSlide);
  // He begins on the ground, so the button stays hidden until the state reports a climb.
  button.object().SetActive(false);
  character.Get<SlideClimbState>().OnStateChanged().Add(button,
                                                        [&button](bool climbs) { button.object().SetActive(climbs); });
  return button;
}

void AddButtons(const ClimbScreen& screen, Object& character) {
  auto& climbs = character.Get<SlideClimbState>();
  const Inside inside(*screen.canvas);
  Add<StaminaBar>("Arms", {.at = At::Bottom(250, -56), .climb = climbs}).m_wayDown =
      AddSlideButton(character).transform();
  Add<AutoClimbButton>("Auto", {.at = At::BottomRight(66, 386), .climb = climbs});
}

ClimbStartZone& AddLane(int lane) {
  const Inside inside(AddObject("Lane", {.at = {0, 0, static_cast<float>(lane) * WaterSlide::kLane}}));
  // As wide as the lane, so that neighbours meet without a gap: with lanes 4 wide, the three would
  // have their middles at z = -4, 0 and 4.
  auto& zone =
      Add<BoxCollider>("Up", {.at = WaterSlide::At(0.5f), .size = {2, 14, WaterSlide::kLane}, .trigger = true});
  return zone.With<ClimbStartZone>();
}

// Twice as fast, and twice as long; closed until it is paid for.
void AddFastLane(SlideDownState& slides) {
  constexpr int kAds = 2;
  constexpr float kAside = kFast * WaterSlide::kLane;
  auto& lane = AddLane(kFast);
  lane.m_multi = 2;
  lane.object().SetActive(false);
  // One wider than the lane, so that it leaves no gap at the sides. In height it reaches from 6 -
  // 7 = -1 to 13.
  auto& gate = Add<BoxCollider>("Gate", {.at = {0.7f, 6, kAside}, .size = {0.6f, 14, WaterSlide::kLane + 1}});
  slides.IgnoredColliders.emplace_back(gate);  // from the top everybody may come down here
  {
    const Inside inside(gate);
    // Counted from the gate's middle at 6, so the bars are at heights 0.8 and 1.8.
    for (const float height : {-5.2f, -4.2f})
      Add<MeshRenderer>("Bar", {.at = {0, height, 0}})
          .Show(Shapes::Box({0.3f, 0.4f, WaterSlide::kLane}), Colours::Purple);
    Add<WorldCanvas>("Sign", {.at = {0.4f, -2.9f, 0}, .turn = {0, -90, 0}, .size = {500, 120}},
                     [] { Add<Text>({.text = "<icon=speed> x2", .textSize = 110, .colour = Colours::Yellow}); });
  }
  auto& pad = Add<AdPurchasableZone>("Fast lane", {.at = {4.5f, 0, kAside}, .radius = 1.6f, .yaw = -90});
  pad.Init(kAds);
  // The Refs are captured by value, as the local references are gone by the time this runs.
  pad.OnUnlock.Add([lane = Ref(lane), gate = Ref(gate), pad = Ref(pad)] {
    lane->object().SetActive(true);
    gate->object().SetActive(false);
    pad->object().SetActive(false);
  });
}

AIPetRandomizer& AddRivals(SlideWaypoints& way) {
  auto& rivals = Add<AIPetRandomizer>("Rivals");
  const Inside inside(rivals);
  // The five keep 1.2 between them around the middle of their lane, so they climb side by side.
  for (const float beside : {-2.4f, -1.2f, 0.0f, 1.2f, 2.4f})
    AddSlider(GameConstants::DrawBotName(), way, kRivals * WaterSlide::kLane + beside);
  return rivals;
}

}  // namespace

SCENE(slide_climb) {
  const ClimbScreen screen = AddClimbScreen();
  Add<SceneMusicStarter>("Music").m_music = "water_slide";
  const auto& slide = Add<WaterSlide>("Slide", {});
  SlideWaypoints& way = AddWaypoints();
  const PlayerRig player = AddClimber(way, slide);
  AddButtons(screen, player.character);
  // The fast lane isn't listed, as AddFastLane() adds it together with its gate.
  for (const int lane : {kUsual, kRivals}) AddLane(lane);
  AddFastLane(player.character.Get<SlideDownState>());
  // The lean is how far the slide moves sideways for one metre of height: At(1) without the metre
  // itself.
  Add<HighSky>("Sky", {.top = WaterSlide::kHeight, .lean = WaterSlide::At(1) - kUp, .every = 20, .nearest = 18});
  // Reaches from x = 6 to 22 on the middle line. He starts at 28, outside it, and enters it on his
  // way to the slide.
  auto& zone = Add<SphereZone>("Rivals begin here", {.at = {14, 0, 0}});
  zone.Radius = 8;

  // `cup` is a function, so that a place 1.5 above the slide can be found for whatever height is
  // asked.
  AddClimbGround(screen, player,
                 {.data = *kSlideClimb,
                  .lands = player.character.Get<SlideStateInitializer>().OnGroundHitEvent,
                  .places = AddLagoons(),
                  .start = AddObject("Start", {.at = kStart, .turn = {0, -90, 0}}).transform(),
                  .foot = AddObject("Foot", {.at = {-1.5f, 0, 0}}).transform(),
                  .cup = [](float height) { return WaterSlide::At(height) + kUp * 1.5f; },
                  .cupReach = 12,  // from all lanes
                  .cupFromFoot = true,
                  .rivals = AddRivals(way),
                  .rivalsZone = zone,
                  .top = WaterSlide::kHeight});
  // Behind the start at 28, and still before the fence at 45.
  AddMapGate({.at = {42, 0, 0}, .yaw = -90, .sign = "Other pools", .model = "shared/ferry-gate", .maps = screen.maps});
}
