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
  ShowSpeed(data.GetMoveSpeed());
  MRecPopup::Show();
}

void School_LimitPopup::ShowSpeed(float speed) { input->SetTextQuietly(ShortNumber(speed).Text()); }

void School_LimitPopup::OnMaxClicked() {
  const float fastest = School_DataController::Instance->GetBaseMoveSpeed();
  ShowSpeed(fastest);
  School_DataController::SetSpeedLimit(fastest);
}

void School_LimitPopup::OnLimitEntered(const std::string& text) {
  const std::optional<float> wanted = ParseFloat(text);
  if (!wanted || !std::isfinite(*wanted)) return HomeUIController::ShowNotify("Please enter a number!");
  const bool cheats = School_GameController::Instance->cheat;
  const float limit = cheats ? *wanted : std::min(*wanted, School_DataController::Instance->GetBaseMoveSpeed());
  ShowSpeed(limit);
  School_DataController::SetSpeedLimit(limit, cheats);
}
