/*
 * Builds the fugitive's screen on top of the shared game screen and keeps it in step with the
 * game. AddEscapeScreen makes the buttons, popups and jetpack model and stores references to them;
 * Wake then ties the buttons to the car and the course. During play, Frame decides about the car
 * button, the camera's close-ups hide and restore the rest through MakeRoom, and a story calls the
 * setters for warning, fight and task.
 */
#include "props/escape/EscapeScreen.h"

#include "characters/moving/CarMovementState.h"
#include "core/Utils_UIController.h"
#include "core/ads/RewardButtonGate.h"
#include "engine/interface/Canvas.h"
#include "engine/models/Figure.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/screen/CheckpointField.h"
#include "gameplay/screen/DeathSkipOffer.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/popups/WarningFlash.h"

namespace {

constexpr Vec2 kButton{104, 104};

}  // namespace

ButtonEffectLogic& AddRoundButton(const char* name, Sprite icon, Colour colour) {
  constexpr float kRound = 150;
  auto& button = Add<ButtonEffectLogic>(
      name, {.at = At::BottomRight(52, 386), .size = Vec2(kRound), .icon = icon, .colour = colour});
  button.Face()->SetBox({.round = kRound / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  button.With<TappedByKey>().m_key = Key::F;  // a mouse that aims can't tap it
  button.object().SetActive(false);
  return button;
}

EscapeScreen& AddEscapeScreen(const PlayerRig& player, CheckpointManager& course) {
  const Building building;
  const GameScreen shared = AddGameScreen({.hasMoney = false});
  const Inside canvas(*shared.canvas);
  auto& screen = Add<EscapeScreen>("Escape");
  screen.object().MoveFirst();  // below notices and popups
  Rect::Of(screen).Hang(At::Fill(), {});
  screen.shared = shared;
  screen.course = course;
  screen.car = player.character.Get<CarMovementState>();
  screen.m_controls = player.stick.object().Parent();
  {
    const Inside below(screen);
    // Beside the line that says what to do.
    screen.m_warning = AddWarningFlash("warning", At::TopLeft(15, 150)).object();
    Object& deep = AddObject("Main");
    Rect::Of(deep).Hang(At::Fill(), {});
    screen.uiDeep = deep;
    const Inside main(deep);
    Add<FlightButtons>("Flying", {.character = player.character});
    Add<Column>("Help", {.at = At::TopRight(28, 28), .gap = 20}, [&] {
      auto& number = Add<CheckpointField>("Checkpoint", {});
      number.m_course = course;
      number.OnAsked.Add(course, &CheckpointManager::SetPlayerCheckpoint);
      screen.btnSkip =
          Add<ButtonEffectLogic>("Next flag", {.size = kButton, .icon = "flag", .colour = Colours::Purple});
      screen.btnSkip->With<RewardButtonGate>();
      // Its model on his back is set further down, because that has to be made inside the figure
      // and not on the canvas.
      screen.flight = Add<LentFlight>("Jetpack", {.size = kButton, .icon = "model/jetpack"});
      screen.flight->jetpack = player.character.Get<JetpackState>();
    });
    screen.btnStopCar = AddRoundButton("Get out", "boot", Colours::Orange);
    screen.btnShoot = AddRoundButton("Shoot", "target", Colours::Cyan);
    // The gun brings a sound of its own for each shot.
    screen.btnShoot->hasSound = false;
    screen.m_aim = Add<Image>("Aim", {.size = Vec2(64), .sprite = "target"});
    screen.m_aim->object().SetActive(false);
    screen.bag = Add<InventoryUI>("Bag", {.at = At::Left(24)});  // beside him
  }
  Rect::Of(*shared.notices->_tutorText->object().Parent()).Hang(At::Top(40), {});  // above his head
  {
    // Goes from the canvas into the figure for this block alone, so the pack moves with his back.
    const Inside back(player.character.FindBelow<Figure>(Search::All)->Part("back"));
    Object& pack = Add<Figure>("Jetpack", {.model = "jetpack"}).object();
    pack.SetActive(false);
    screen.flight->m_jetpackModel = pack;
  }
  screen.winPopup = shared.popups->AddPopup<WinPopup>();
  auto& skip = shared.popups->AddPopup<SkipPopup>();
  skip.m_skipButton->OnClick.Add(course, [&course] {  // without advertisements he just tries again
    if (Utils_UIController::on_off_reward_button()) course.TeleportPlayerToNextCheckpoint();
  });
  course.With<DeathSkipOffer>().m_skipPopup = skip;
  return screen;
}

void EscapeScreen::Wake() {
  // Only the flag changes here. Frame then sees it and hides the button.
  btnStopCar->OnClick.Add(*this, [this] { car->IsOnCar = false; });
  btnSkip->OnClick.Add(*course, &CheckpointManager::SkipCheckpointByAd);
  // Uses the camera system at once, so the fugitive who carries it has to exist before this screen
  // wakes, as BeginEscape sees to.
  CameraSystem::Instance->OnCloseUp.Add(*this, &EscapeScreen::MakeRoom);
}

void EscapeScreen::MakeRoom(bool forCloseUp) const {
  // The controls and the line of text belong to the shared screen, not to uiDeep, so they are
  // named one by one. All come back when the close-up ends, whatever state they were in before.
  for (Object* part : {uiDeep.Get(), m_controls.Get(), shared.notices->_tutorText->object().Parent(), m_warning.Get()})
    part->SetActive(!forCloseUp);
  Object* markers = FindTagged(kMarkerCanvas);
  if (!markers) return;  // the scene ends
  // Faded instead of switched off: the markers' object stays active, and their own visibility is
  // left as it was. While they are clear, they must not catch taps either.
  auto& group = markers->GetOrAdd<Group>();
  group.SetAlpha(forCloseUp ? 0 : 1);
  group.BlockPointers(!forCloseUp);
}

// Worked out anew in each frame, so whoever puts him in the car or takes him out, as the story
// does when a fight starts, need not touch the button. Showing or hiding it elsewhere would last
// only until the next frame.
void EscapeScreen::Frame() { btnStopCar->object().SetActive(car->IsOnCar && car->CanMove); }

void EscapeScreen::SetWarning(bool on) const {
  // Does nothing while there is no flash, for instance when the scene is being taken down.
  if (WarningFlash::Instance) on ? WarningFlash::Instance->StartWarning() : WarningFlash::Instance->Stop();
}

void EscapeScreen::SetCombatUI(bool on) const {
  btnShoot->object().SetActive(on);
  m_aim->object().SetActive(on);
}

void EscapeScreen::SetTask(std::string_view text) const {
  constexpr float kUntilTheNext = 3600;
  // The old line goes first, so an empty text leaves none. The time above just has to outlast any
  // task, since the next call ends it.
  shared.notices->HideTutorText();
  if (!text.empty()) shared.notices->ShowTutorText(text, Colours::White, kUntilTheNext);
}
