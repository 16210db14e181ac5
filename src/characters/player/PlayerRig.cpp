/*
 * Makes a character the player's: a brain gathers keys, stick and jump button, a view follows, and
 * a reset component brings back who falls. SteerByPlayer creates these and joins them by
 * references, so each part comes before the one that needs it. AddPlayer puts the movement states
 * on only afterwards.
 */
#include "characters/player/PlayerRig.h"

#include "characters/moving/MotorSoundHook.h"
#include "characters/player/ParkourJoystick.h"
#include "characters/player/PlinthDragLookInput.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/interface/Canvas.h"
#include "ui/buttons/ButtonEffectLogic.h"

namespace {

void AddJumpButton(PlinthPlayerBrain& brain) {
  constexpr float kSize = 168;
  auto& button = Add<ButtonEffectLogic>(
      "Jump", {.at = At::BottomRight(44, 190), .size = Vec2(kSize), .icon = "jump", .colour = Colours::Purple});
  button.Face()->SetBox({.round = kSize / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  button.hasSound = false;
  // The button hangs on the canvas, not on the character, so the brain is held as a Ref and tested
  // at each press.
  button.onDown.Add([brain = Ref(brain)] {
    if (brain) brain->GetInputMobile();
  });
}

}  // namespace

PlayerRig AddPlayerWithoutStates(const CharacterSettings& settings) {
  return SteerByPlayer(AddCharacter("Player", settings), settings.yaw);
}

PlayerRig SteerByPlayer(Object& character, float yaw) {
  character.SetTag(kPlayerTag);
  auto& brain = character.With<PlinthPlayerBrain>();
  character.With<MotorSoundHook>();
  if (auto* animator = character.FindBelow<Animator>(Search::All)) animator->PoseUnseen();

  auto& camera = Add<Camera>("Camera");
  brain.m_externalRotationReference = camera.transform();
  auto& view = Add<PlayerView>("View");
  view.m_target = character.transform();
  view.m_yaw = yaw;

  // Below all else on the screen: whatever a dialog or a button doesn't want turns the view.
  Add<Canvas>("Controls", {.order = -10}, [&brain] {
    auto& look = Add<PlinthDragLookInput>("Look", {.at = At::Fill()});
    // The look area must exist by now: the joystick hands it the mouse drags of who steers with
    // keys.
    brain.m_joystick = Add<ParkourJoystick>("Joystick", {.at = {0, 0, {0, 0}, {0.55f, 0.42f}}, .look = look});
    AddJumpButton(brain);
  });
  auto& returns = Add<PlayerSpawnReset>("Returns");
  returns.PlayerMotor = character.Get<CharacterMotor>();
  returns.m_cam = view;
  // Raised when view, controls and reset are in place, but before AddPlayer adds its states:
  // listeners can't count on those.
  PlayerRig::OnBuilt.Raise(character);
  return {character, view, *brain.m_joystick, returns};
}
