/*
 * Lets the player choose the look of his house from a grid with one button for each entry of
 * BaseSkins. A tap on an unlocked look applies it at once; a locked one needs a rewarded video
 * first, and its callback unlocks the look and then joins the same path through SelectSkin. A
 * button's index is also the index into BaseSkins, locked and m_ticks, so these lists have to keep
 * the same order.
 */
#include "games/base_stealing/popups/BaseSkinPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/Utils_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "games/base_stealing/popups/WatchAd.h"

void BaseSkinPopup::Build() {
  AddDialog({.title = "Your house", .colour = Colours::Orange},
            [this] { m_grid = Add<Grid>("Looks", {.gap = 18, .columns = 2}); });
}

void BaseSkinPopup::Wake() {
  BasePopup::Wake();
  const Building building;
  const Inside grid(*m_grid);
  for (const HouseBaseSkin& skin : Pilferix_DataManager::Instance->BaseSkins) {
    // Read before this button joins the list, so it is the place of the look in BaseSkins: 0 for
    // the first, 1 for the second.
    const int index = static_cast<int>(buttonBaseSkin.size());
    auto& button = Add<ButtonEffectLogic>(skin.name, {.size = {270, 210}, .text = " ", .colour = skin.main});
    button.OnClick.Add(*this, [this, index] { OnSkinClicked(index); });
    const Inside face(button);
    Add<Image>("House", {.at = {0, 26}, .size = Vec2(110), .sprite = "home", .colour = skin.trim});
    Add<Text>("Name", {.at = At::AcrossBottom(10, 26), .text = skin.name, .textSize = 32});
    locked.emplace_back(Add<Image>("Film", {.at = At::TopRight(12, 12), .size = Vec2(54), .sprite = "film"}).object());
    m_ticks.emplace_back(
        Add<Image>("Tick", {.at = At::TopRight(12, 12), .size = Vec2(54), .sprite = "check"}).object());
    buttonBaseSkin.emplace_back(button);
  }
}

void BaseSkinPopup::Refresh() {
  const Pilferix_DataManager& data = *Pilferix_DataManager::Instance;
  for (std::size_t i = 0; i < buttonBaseSkin.size(); ++i) {
    locked[i]->SetActive(!data.BaseSkins[i].unlocked);
    m_ticks[i]->SetActive(static_cast<int>(i) == data.curBaseSkin);
  }
}

void BaseSkinPopup::OnSkinClicked(int index) {
  if (Pilferix_DataManager::Instance->BaseSkins.at(static_cast<std::size_t>(index)).unlocked) return SelectSkin(index);
  if (!Utils_UIController::on_off_reward_button()) return;
  // The video ends some time after the tap, so the callback keeps a Ref to the popup and does
  // nothing if that is empty by then.
  const auto reward = [self = Ref(*this), index] {
    if (self) self->UnlockSkin(index);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_brainrot_unlock_base_skin);
}

void BaseSkinPopup::UnlockSkin(int index) {
  AnalyticsLogger::LogEvent(GameConstants::RewardedBuyBaseSkinInShopEventName(),
                            {{GameConstants::ParamValueIndex, std::to_string(index)}});
  Pilferix_DataManager::Instance->BaseSkins.at(static_cast<std::size_t>(index)).unlocked = true;
  Pilferix::Player::Instance->PlayBuySuccess();
  SelectSkin(index);
}

// A reward can arrive when the popup is closed already, which is why Hide depends on isShow.
void BaseSkinPopup::SelectSkin(int index) {
  Pilferix::Player::Instance->m_base->ApplySkin(index);
  Refresh();
  if (isShow) Hide();
}
