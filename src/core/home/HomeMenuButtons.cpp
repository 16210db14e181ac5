/*
 * Ties menu buttons to the popups they open, through handlers added in Wake, and gives objects an
 * endless wobble from Begin on.
 */
#include "core/home/HomeMenuButtons.h"

#include "core/SettingPopup.h"
#include "core/home/HomeUIController.h"
#include "engine/time/Tween.h"
#include "ui/buttons/TappedByKey.h"

void HomeMenuButtons::Wake() {
  const std::pair<Ref<ButtonEffectLogic>, Ref<BasePopup>> pairs[] = {
      {m_skin, m_skinPopup}, {m_shop, m_shopPopup}, {m_inventory, m_inventoryPopup}, {m_rewards, m_rewardsPopup}};
  // Each handler belongs to its popup and takes its own copy of the Ref, because `pairs` and the
  // loop's `popup` are gone by the time of a tap.
  for (const auto& [button, popup] : pairs)
    if (button && popup) button->OnClick.Add(*popup, [popup = popup] { popup->Show(); });
}

HomeButtonLink& AddMenuButton() {
  auto& button = Add<ButtonEffectLogic>(
      "Menu", {.at = At::TopLeft(28, 28), .size = {104, 104}, .icon = "settings", .colour = Colours::Purple});
  button.With<TappedByKey>();
  return button.With<HomeButtonLink>();
}

void HomeButtonLink::Wake() {
  // HomeUIController is looked up at the tap and not here, so it doesn't have to exist when the
  // button wakes.
  Get<ButtonEffectLogic>().OnClick.Add(*this, [] {
    if (!HomeUIController::Instance) return;
    HomeUIController::Instance->settingPopup->SetHomeButtonVisible(true);  // also when the game was started by itself
    HomeUIController::OpenSettings();
  });
}

void TweenOnStart::Begin() {
  Tween(transform())
      .PunchTurn({m_endValue, 0, 0})
      .For(m_duration)
      .Ease(m_easeType)
      .DelayEachCycle(m_delay)
      .Repeat(kEndless);
}
