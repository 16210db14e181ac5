/*
 * Builds the dialog that offers the tunnel, and on the reward takes away the objects that close
 * it. Build must run before Init, which hooks the click to the button made there.
 */
#include "games/tsunami/UnlockVIPPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"

void UnlockVIPPopup::Build() {
  AddDialog({.title = "VIP tunnel", .colour = Colours::Purple}, [this] {
    Add<Image>({.size = Vec2(150), .sprite = "shield"});
    Add<Text>({.at = At::Across(),
               .text = "A safe way past the first five ditches.",
               .colour = Colours::Slate,
               .wrap = true});
    m_unlockButton = Add<ButtonEffectLogic>(
        "Open", {.size = {280, 104}, .text = "Open it", .icon = "film", .colour = Colours::Green});
  });
  m_unlockButton->With<RewardButtonGate>();
}

void UnlockVIPPopup::Init() {
  m_unlockButton->OnClick.Add(*this,
                              [this] { ShowRewardedFor(*this, where::rw_unlocked_vip_zone, &UnlockVIPPopup::Unlock); });
}

void UnlockVIPPopup::Unlock() {
  AnalyticsLogger::LogEvent("rw_unlocked_vip_zone",
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  // The list is the one last given by SetSafeZones; while it is empty, nothing is switched off.
  for (const Ref<Object>& object : m_safeZones) object->SetActive(false);
  // The popup may be closed already when the reward arrives.
  if (isShow) Hide();
}
