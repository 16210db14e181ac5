#pragma once

#include "core/SystemPopups.h"

// Watches the network and the game's own version, once the game has loaded.
class Utils_UIController : public Component {
 public:
  static inline Ref<Utils_UIController> Instance;

  Ref<NoInternetPopup> noInternetPopup;
  Ref<ForceUpdatePopup> forceUpdatePopup;
  bool checkNoInternet = true;

  void Build();

  static bool on_off_reward_button();  // whether buttons that play an advertisement are offered
  static bool IsOlder(std::string_view version, std::string_view than);

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { Start(Watch()); }
  void Frame() override;

 private:
  Routine Watch();
};
