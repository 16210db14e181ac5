/*
 * Shows one of the toolbar's template tools and counts the advertisements watched for it. Open
 * picks the tool and its listener, WatchAd asks for an advertisement, and OnAdRewarded passes the
 * reward to the listener and closes the popup once the tool is unlocked. The tool's index finds
 * both its template and its counter.
 */
#include "gameplay/gear/UnlockGearPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "engine/data/Texts.h"
#include "ui/GameUtils.h"
#include "ui/buttons/TappedByKey.h"

void UnlockGearPopup::Build() {
  AddDialog({.title = "New tool", .colour = Colours::Purple, .closes = false}, [this] {
    m_stage = Add<RewardStage>("Tool", {.colour = Colours::Purple});
    m_name = Add<Text>("Name", {.textSize = 46});
    m_content = Add<Text>("What it does", {.at = At::Across(), .textSize = 30, .colour = Colours::Slate, .wrap = true});
    Add<Row>({.gap = 18}, [this] {
      m_cancelButton = Add<ButtonEffectLogic>("Later", {.size = {170, 96}, .text = "Later", .colour = Colours::Grey});
      m_cancelButton->With<TappedByKey>();
      m_buyButton = Add<PriceButton>("Watch", {.size = {180, 96}});
    });
  });
}

void UnlockGearPopup::Init() {
  MRecPopup::Init();
  m_cancelButton->OnClick.Add(*this, [this] { Hide(); });
  m_buyButton->OnClick.Add(*this, [this] { WatchAd(); });
  m_buyButton->object().SetActive(Utils_UIController::on_off_reward_button());
}

void UnlockGearPopup::Open(AdUnlockListener& listener, int tool) {
  m_listener = listener;
  m_tool = tool;
  // An index outside the templates throws here, before the popup shows anything of the tool.
  const GearToolData& data = m_toolBar->m_gearTemplates.at(static_cast<std::size_t>(tool));
  m_stage->SetPrize(data.m_icon);
  m_name->SetText(data.m_name);
  m_content->SetText(data.m_content);
  RefreshProgress();
}

void UnlockGearPopup::RefreshProgress() {
  const AdUnlockCounter& counter = m_toolBar->m_dataHolder->GetCounter(m_tool);
  // After one of three advertisements the button reads 1/3 beside the film icon.
  m_buyButton->Say(Format("<icon=film> {0}/{1}", counter.m_current, counter.m_required), Colours::Purple);
}

void UnlockGearPopup::WatchAd() {
  // It counts for the tool that was shown, whatever is shown when the answer comes.
  const auto reward = [self = Ref(*this), listener = m_listener, tool = m_tool] {
    if (self && listener) self->OnAdRewarded(*listener, tool);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_buy_gear);
}

void UnlockGearPopup::OnAdRewarded(AdUnlockListener& listener, int tool) {
  // The listener goes first, so that the counter and the Unlocked flag read below include what its
  // handlers have changed.
  listener.WatchAction.Raise(listener);
  RefreshProgress();
  const GearToolData& data = m_toolBar->m_gearTemplates.at(static_cast<std::size_t>(tool));
  if (!data.Unlocked) return;
  AnalyticsLogger::LogEvent("rw_buy_gear_" + GameUtils::ToLowerSnakeCase(data.m_name),
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  // If another tool has been opened since, the popup stays open for that one.
  if (isShow && m_tool == tool) Hide();
}
