/*
 * Puts the scene together in the order that its references need: the screen and the player come
 * first, then the buttons that listen to his climbing, then the mast that the rivals get as their
 * truss. AddClimbGround joins these with the harbours, the start, the foot and the cup, and the
 * cup's changes go on to the bar made by AddButtons. Sky, rivals and ground all take their height
 * from Mast::kHeight, so it is changed in one place.
 */
#include "characters/player/PlinthPlayerBrain.h"
#include "core/GameConstants.h"
#include "core/sound/SceneMusicStarter.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/climbing/AutoClimbButton.h"
#include "gameplay/climbing/CamFOVSwapper.h"
#include "gameplay/climbing/ClimbFallState.h"
#include "gameplay/climbing/ClimbVoice.h"
#include "gameplay/climbing/RushEffects.h"
#include "gameplay/climbing/StaminaBar.h"
#include "games/truss_climb/ClimbJumpState.h"
#include "games/truss_climb/Harbour.h"
#include "games/truss_climb/Mast.h"
#include "games/truss_climb/TrussClimbState.h"
#include "games/truss_climb/TrussClimbStateInitializer.h"
#include "props/MapGate.h"
#include "props/climb/HighSky.h"
#include "props/climb/TrussClimberAI.h"

// A mast into the clouds. Up as far as the arms hold, then all the way down: what counts is how high he was.

namespace {

const Asset<ClimbGameData> kTrussClimb("truss_climb");

PlayerRig AddClimber() {
  const PlayerRig player = AddPlayer<TrussClimbStateInitializer>({.at = kStart, .speed = 7});
  Object& character = player.character;
  character.With<ClimbStats>();
  auto& climbs = character.With<TrussClimbState>();
  // A copy of his own, so that the other climbing clip doesn't get into every character that uses
  // the shared controller.
  const auto moves = AnimatorController::Named("character")->Copy();
  moves->ReplaceClip("climb", "mast-climb");
  character.FindBelow<Animator>(Search::All)->Use(moves);
  character.With<ClimbJumpState>();
  auto& falls = character.With<ClimbFallState>();
  // He lands before the mast: who just goes on holding the stick would climb again, and never see what he can buy.
  character.Get<PlinthPlayerBrain>().LetGoAfter(falls);
  character.With<ClimbVoice>().m_climb = climbs;

  auto& view = player.view.With<CamFOVSwapper>();
  view.m_cam = player.view;
  view.While(climbs, {.distance = 9, .pitch = 0, .yaw = 0});
  view.While(falls, {10, 60});
  AddSpeedTrails(character, climbs);
  const Inside inside(character);
  Add<RushEffects>("Fall", {.rushes = falls});
  return player;
}

StaminaBar& AddButtons(const ClimbScreen& screen, const PlayerRig& player) {
  auto& climbs = player.character.Get<TrussClimbState>();
  // Looked up by name beside the stick, so the button must already be there under that name.
  auto& jump = player.stick.object().Parent()->FindChild("Jump")->Get<ButtonEffectLogic>();
  // True turns the icon upside down and the button cyan, false sets it upright and purple, so
  // another look given to the button elsewhere is lost after the first climb.
  climbs.OnStateChanged().Add(jump, [&jump](bool letsGo) {  // up there it is the way down, and looks like it
    jump.Icon()->transform().SetLocalEulerAngles({0, 0, letsGo ? 180.0f : 0.0f});
    jump.SetColour(letsGo ? Colours::Cyan : Colours::Purple);
  });
  const Inside inside(*screen.canvas);
  auto& arms = Add<StaminaBar>("Arms", {.at = At::Bottom(250, -56), .climb = climbs});
  arms.m_wayDown = jump.transform();
  Add<AutoClimbButton>("Auto", {.at = At::BottomRight(66, 386), .climb = climbs});
  return arms;
}

AIPetRandomizer& AddRivals(const Mast& mast, SphereZone& zone) {
  constexpr int kRivals = 5;
  auto& rivals = Add<AIPetRandomizer>("Rivals");
  const Inside inside(rivals);
  for (int i = 0; i < kRivals; ++i)
    AddTrussClimber(
        {.name = GameConstants::DrawBotName(), .strollsIn = zone, .truss = mast.Truss(), .climbs = "mast-climb"})
        .m_highest = Mast::kHeight - 2;  // below the platform
  return rivals;
}

}  // namespace

SCENE(truss_climb) {
  const ClimbScreen screen = AddClimbScreen();
  Add<SceneMusicStarter>("Music").m_music = "harbour";
  const PlayerRig player = AddClimber();
  StaminaBar& arms = AddButtons(screen, player);

  const auto& mast = Add<Mast>("Mast", {});
  Add<HighSky>("Sky", {.top = Mast::kHeight, .meets = true});
  Add<BoxCollider>("Foot of the mast", {.at = {0, 1.5f, 0.6f}, .size = {3, 3, 2}, .trigger = true});
  // The middle is 7.6 metres from the mast's, so with the radius of 6.5 the zone ends 1.1 metres
  // short of it. It also stays on the pier, which reaches to 19 in x and 18 in z.
  auto& zone = Add<SphereZone>("Rivals stroll here", {.at = {6.5f, 0, 4}});  // nearer they are always up there
  zone.Radius = 6.5f;

  // The initialisers run from top to bottom, so the harbours are added before the rivals. The
  // cup's place is 2.3 metres to the side and half a metre before the mast's middle, on the side
  // that is climbed.
  AddClimbGround(screen, player,
                 {.data = *kTrussClimb,
                  .lands = player.character.Get<TrussClimbStateInitializer>().OnGroundHitEvent,
                  .places = AddHarbours(),
                  .start = AddObject("Start", {.at = kStart}).transform(),
                  .foot = AddObject("Foot", {.at = {0, 0, -1}}).transform(),
                  .cup = [](float height) { return Vec3(2.3f, height, -0.5f); },
                  .cupFromFoot = true,
                  .rivals = AddRivals(mast, zone),
                  .rivalsZone = zone,
                  .top = Mast::kHeight})
      .cup->OnChanged.Add(arms, &StaminaBar::SetCupWaits);
  // So far out of the rope that the two don't flicker.
  AddMapGate({.at = {0, 0, -29.94f}, .sign = "Other harbours", .model = "shared/ferry-gate", .maps = screen.maps});
}
