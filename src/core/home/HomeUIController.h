#pragma once

#include "core/UINotify.h"
#include "core/start/UILoading.h"
#include "engine/events/Event.h"
#include "ui/UIElement.h"

class BasePopup;
class SettingPopup;

// The door to what lies over every scene: the loading cover, toasts and the shared popups. Without one, calls do
// nothing.
class HomeUIController : public Component {
 public:
  static inline Ref<HomeUIController> Instance;
  static inline constinit Event<HomeUIController&> OnBuilt;  // for what lies above: it adds its popups

  Ref<UIPanel> uiHome;       // the home screen, while its scene is there
  float homeScrolledTo = 1;  // who comes back from a game finds its card where he left it
  Ref<UILoading> uiLoading;
  Ref<UINotify> uiNotify;
  Ref<SettingPopup> settingPopup;
  Ref<BasePopup> skinPopup;
  Ref<BasePopup> wingPopup;

  void Build();

  // Covers the screen and calls `onHalfway` under the cover. -1 is the home screen.
  static void ShowLoading(int miniGameId, std::function<void()> onHalfway, bool fadeOutAfter, bool showHomeButton);
  static void HideLoading();

  static void GoHome();  // from a mini-game, behind the cover
  static void ShowHome();
  static void OpenSettings();
  static void ClosePopups();  // at once, for what can't wait below them
  static void ShowNotify(std::string_view text);

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void PlayerMoved(bool moved);
};
