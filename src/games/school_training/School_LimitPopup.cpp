/*
 * Lets the player choose a speed below the one he has trained. What he enters goes to
 * School_DataController as a limit, and the field then shows the speed that results, not his raw
 * text. Max removes the limit. Init attaches the handlers to what Build has made.
 */
#include "games/school_training/School_LimitPopup.h"

#include "core/home/HomeUIController.h"
#include "engine/data/Texts.h"
#include "engine/interface/Lists.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "ui/money/ShortNumber.h"

void School_LimitPopup::Build() {
  AddDialog({.title = "How fast?", .colour = Colours::Blue}, [this] {
    limitSpeedText = Add<Text>({.textSize = 36, .colour = Colours::Slate});
    Add<Row>({.gap = 18}, [this] {
      input = Add<TextField>("Speed", {.size = {200, 90}, .maxLength = 6});
      speedMaxButton = Add<ButtonEffectLogic>("Max", {.size = {150, 90}, .text = "Max", .colour = Colours::Blue});
      okeButton = Add<ButtonEffectLogic>("OK", {.size = {130, 90}, .text = "OK", .colour = Colours::Green});
    });
  });
}

void School_LimitPopup::Init() {
  input->OnEdited.Add(*this, &School_LimitPopup::OnLimitEntered);
  speedMaxButton->OnClick.Add(*this, &School_LimitPopup::OnMaxClicked);
  okeButton->OnClick.Add(*this, [this] { Hide(); });
}

void School_LimitPopup::Show() {
  const School_DataController& data = *School_DataController::Instance;
  limitSpeedText->Format("You can run {} m/s", ShortNumber(data.GetBaseMoveSpeed()));
  ShowSpeed();
  MRecPopup::Show();
}

void School_LimitPopup::Frame() {
  const bool edits = input->Editing();
  // Comparing with the last frame clears the field only at the moment he begins to write, not
  // while he types.
  if (edits && !m_edits) input->SetTextQuietly("");  // he writes another one, not behind this one
  m_edits = edits;
}

void School_LimitPopup::ShowSpeed() {
  input->SetTextQuietly(ShortNumber(School_DataController::Instance->GetMoveSpeed()).Text());
}

void School_LimitPopup::OnMaxClicked() {
  School_DataController::ForgetSpeedLimit();
  ShowSpeed();
}

void School_LimitPopup::OnLimitEntered(const std::string& text) {
  if (text.empty()) return ShowSpeed();  // he has changed his mind
  const std::optional<float> wanted = ParseFloat(text);
  // NaN would fail the comparison below and quietly remove the limit; infinity would give a
  // cheating developer infinite points.
  if (!wanted || !std::isfinite(*wanted)) return HomeUIController::ShowNotify("Please enter a number!");
  // Today's speed, as he reads it, is no limit: he will be faster tomorrow.
  const double fastest = ShortNumber(School_DataController::Instance->GetBaseMoveSpeed()).Scaled();
  const bool cheats = School_GameController::Instance->cheat;
  // If he reads 12.5 and enters 12.5 or more, the limit goes; 10 becomes a limit of 10. A negative
  // number also ends up as no limit. With cheats each number is taken, and the trained points
  // follow it.
  if (cheats || *wanted < fastest)
    School_DataController::SetSpeedLimit(*wanted, cheats);
  else
    School_DataController::ForgetSpeedLimit();
  // Shows what has come of it: an entry of 500 turns back into the speed he really has.
  ShowSpeed();
}
