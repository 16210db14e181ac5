/*
 * Asks for consent in a dialog on the device and keeps the answer, "yes" or "no", in GamePrefs.
 * The settings asset decides whether asking is needed at all; once an answer is stored
 * NeedsConsent is false, but ShowPrivacyOptions still opens the same form to change it. Nothing
 * has to be fetched, so Update and LoadForm call back before they return.
 */
#include "core/services/ConsentService.h"

#include "core/GameConstants.h"
#include "core/saves/GamePrefs.h"
#include "core/services/ServiceForm.h"
#include "engine/data/Asset.h"

namespace {

struct ConsentSettings {
  bool needed = false;
};
const Asset<ConsentSettings> kSettings("consent");

class ConsentForm : public ServiceForm {
 public:
  ConsentService::Done done;

  void Build() {
    const std::string before = GamePrefs::GetConsentAnswer();
    // When the form is opened again, the button of the earlier answer carries the check.
    const auto mark = [&before](const char* answer) { return Sprite(before == answer ? "check" : ""); };
    AddDialog({.title = GameConstants::TextPrivacy, .closes = false}, [&] {
      Add<Text>({.at = At::Across(),
                 .text = GameConstants::TextConsent,
                 .textSize = 36,
                 .colour = Colours::Slate,
                 .wrap = true});
      Add<ButtonEffectLogic>(
          "Agree",
          {.at = At::Across(), .text = "Sure!", .icon = mark("yes"), .colour = Colours::Green, .click = [this] {
             Answer("yes");
           }});
      Add<ButtonEffectLogic>(
          "Refuse",
          {.at = At::Across(), .text = "No, thanks", .icon = mark("no"), .colour = Colours::Grey, .click = [this] {
             Answer("no");
           }});
    });
  }

 private:
  void Answer(const char* answer) {
    // A tap on a form that no longer shows is ignored, so it can neither change the stored answer
    // nor call done again.
    if (!isShow) return;
    GamePrefs::SetConsentAnswer(answer);
    Hide();
    // The answer is stored by now, so NeedsConsent is already right inside the callback. done is
    // empty when the form came from ShowPrivacyOptions.
    if (done) done("");
  }
};

class OwnConsent : public ConsentService {
 public:
  void Update(Done done) override { done(""); }
  bool NeedsConsent() const override { return kSettings->needed && GamePrefs::GetConsentAnswer().empty(); }
  bool NeedsPrivacyOptions() const override { return kSettings->needed; }
  void LoadForm(Done done) override { done(""); }
  void ShowForm(Done dismissed) override { ServiceForm::Open<ConsentForm>().done = std::move(dismissed); }
  void ShowPrivacyOptions() override { ServiceForm::Open<ConsentForm>(); }
};

}  // namespace

std::unique_ptr<ConsentService> ConsentService::Own() { return std::make_unique<OwnConsent>(); }
