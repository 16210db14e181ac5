/*
 * Opens one dialog or notice in each scene, through the same calls on controllers and services
 * that show it elsewhere. Present makes sure of the app's root, then leaves a Presenter in the
 * scene, which makes the call when it begins. So the dialog comes up only once the scene has been
 * put together.
 */
#include "core/Utils_UIController.h"
#include "core/home/HomeUIController.h"
#include "core/rating/G_RatePopup.h"
#include "core/rating/RateManager.h"
#include "core/services/ConsentService.h"
#include "core/services/ReviewService.h"
#include "core/start/InitGame.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "engine/program/Device.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/screen/WinPopup.h"

// What lies over every scene, each in a scene of its own, to be judged by eye.

namespace {

class Presenter : public Component {
 public:
  // Set after Add has returned, so it relies on Begin running later; it must not stay null.
  void (*m_show)() = nullptr;

 protected:
  void Begin() override { m_show(); }
};

// Takes a plain function pointer, so the lambdas below can't capture anything.
void Present(void (*show)()) {
  PersistentAppRoot::Ensure();
  Add<Presenter>("Presenter").m_show = show;
}

}  // namespace

SCENE(gallery_loading) {
  Present([] { HomeUIController::ShowLoading(6, nullptr, false, false); });
}
SCENE(gallery_toasts) {
  // Both ways to notify: a ready-made message and a text of one's own.
  Present([] {
    HomeUIController::ShowNotify(UINotify::NOT_ENOUGH_MONEY);
    HomeUIController::ShowNotify("This one has a little more to say");
  });
}
SCENE(gallery_rating) {
  Present([] { RateManager::Instance->SpawnRatePopup(); });
}
SCENE(gallery_win) {
  // This popup isn't taken from a controller, so it gets a canvas here and is then found below it.
  Present([] { Add<Canvas>("Popups", {}, [] { Add<WinPopup>("Win"); }).object().FindBelow<WinPopup>()->Show(); });
}
SCENE(gallery_skin_shop) {
  Present([] { HomeUIController::Instance->skinPopup->Show(); });
}
SCENE(gallery_wing_shop) {
  Present([] { HomeUIController::Instance->wingPopup->Show(); });
}
SCENE(gallery_stars) {
  Present([] { Add<G_RatePopup>("Stars"); });
}
SCENE(gallery_review) {
  Present([] { ReviewService::Get().Launch(nullptr); });
}
SCENE(gallery_consent) {
  Present([] { ConsentService::Get().ShowPrivacyOptions(); });
}
SCENE(gallery_ad_break) {
  // The call goes through InitGame::Instance, so the scene adds an InitGame of its own first.
  Add<InitGame>("Start");
  Present([] { InitGame::Instance->ShowAdBreakNotice([] {}, nullptr); });
}
SCENE(gallery_welcome_back) {
  Add<InitGame>("Start");
  Present([] { InitGame::Instance->ShowResumeAdCover(); });
}
SCENE(gallery_no_network) {
  Present([] {
    // Goes offline before the popup shows, so that the state fits what it says. Nothing here goes
    // online again.
    Device::PretendOnline(false);
    Utils_UIController::Instance->noInternetPopup->Show();
  });
}
SCENE(gallery_update) {
  Present([] { Utils_UIController::Instance->forceUpdatePopup->Show(); });
}
