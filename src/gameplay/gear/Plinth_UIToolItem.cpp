/*
 * Takes one toolbar button through its life: Setup ties it to a gear, taps switch that gear
 * through the toolbar, and Release unties it and lists the button among the toolbar's inactive
 * ones. The gear's own events light the green frame, and IsSelected reads that same frame. A
 * locked gear passes through OnClicked, OnAdRewarded and, if its time is limited, a countdown that
 * ends with the lock back in place. m_toolbar must be set before the first toggle or release.
 */
#include "gameplay/gear/Plinth_UIToolItem.h"

#include "core/AnalyticsLogger.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdsManager.h"
#include "engine/interface/Tweens.h"
#include "gameplay/gear/PlinthToolBar.h"

namespace {
constexpr float kSize = 88;
constexpr float kFullSeconds = 60;  // for which the rest of the time fills the whole button
}  // namespace

void Plinth_UIToolItem::Build() {
  Rect::Of(*this).Hang({}, Vec2(kSize));
  clickButton = With<ButtonEffectLogic>();
  auto& face = With<Image>();
  face.SetColour(Colours::Navy.WithAlpha(0.8f));
  face.SetBox({.round = 24, .rim = 4, .rimColour = Colours::White.WithAlpha(0.5f)});
  face.CatchPointers();
  m_selectedImage =
      Add<Image>("Selected", {.at = At::Fill(), .colour = Colours::Green, .box = {.round = 24, .rim = 6}});
  icon = Add<Image>("Icon", {.size = Vec2(kSize - 16)});
  const Image::Settings dark{.at = At::Fill(), .colour = Colours::Ink.WithAlpha(0.55f), .box = {.round = 24}};
  cooldown = Add<Image>("Time left", dark);
  cooldown->SetFilling(Filling::BottomToTop);
  adsImage = Add<Image>("Advertisement", {.at = At::TopRight(0, -6), .size = {38, 38}, .sprite = "film"});
  capacityText = Add<Text>("Capacity", {.at = At::Bottom(2), .textSize = 24});
  cooldown->object().SetActive(false);
  capacityText->object().SetActive(false);
}

void Plinth_UIToolItem::Wake() {
  clickButton->OnClick.Add(*this, [this] { OnClicked(); });
}

void Plinth_UIToolItem::Setup(Sprite picture, GearBase& gear, bool adLocked, float useSeconds) {
  m_gear = gear;
  m_adLocked = adLocked;
  m_useSeconds = useSeconds;
  SetReady(!adLocked);
  SetIcon(picture);
  // A gear that is worn already gets its frame here, without waiting for its next change.
  m_selectedImage->Enable(gear.IsEquipped());
  gear.OnEquipState.Add(*this, [this](bool worn) { m_selectedImage->Enable(worn); });
  gear.OnAddedState.Add(*this, [this](bool added) {
    if (!added) Release();
  });
  Show();
  // EndTrial shows the button again once the gear is the player's.
  if (adLocked && !Utils_UIController::on_off_reward_button()) Hide();
}

// The next gear finds the button as new.
void Plinth_UIToolItem::Release() {
  // Handlers left on the old gear would let it change the frame, or release the button, while the
  // button serves another.
  if (m_gear) {
    m_gear->OnEquipState.Remove(*this);
    m_gear->OnAddedState.Remove(*this);
  }
  m_gear = nullptr;
  m_lent.Stop();
  cooldown->object().SetActive(false);
  SetCapacityText("");
  onClickAction.Clear();
  Hide();
  m_toolbar->m_inactiveTools.emplace_back(*this);
}

void Plinth_UIToolItem::SetReady(bool ready) {
  m_ready = ready;
  adsImage->object().SetActive(!ready);
}

void Plinth_UIToolItem::SetCapacityText(const std::string& text) {
  capacityText->object().SetActive(!text.empty());
  capacityText->SetText(text);
}

void Plinth_UIToolItem::Toggle() {
  m_toolbar->SetSelected(*this, !IsSelected());
  onClickAction.Raise();
}

void Plinth_UIToolItem::EndTrial() {
  // Acts once: a gear that was never locked, or whose trial has ended for good, is left as it is.
  if (!std::exchange(m_adLocked, false)) return;
  m_lent.Stop();
  cooldown->object().SetActive(false);
  SetReady(true);
  Show();
}

void Plinth_UIToolItem::OnClicked() {
  if (m_ready || IsSelected()) return Toggle();  // to put it away costs nothing
  // The button may serve another gear by the time the answer comes; the gear kept here then
  // differs from m_gear and the reward is dropped.
  const auto reward = [self = Ref(*this), gear = m_gear] {
    if (self && gear && self->m_gear == gear) self->OnAdRewarded();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_buy_gear);
}

void Plinth_UIToolItem::OnAdRewarded() {
  ParticleManager::PlayConfetti();
  AnalyticsLogger::LogEvent(m_gear->id.empty() ? "rw_use_gear" : "rw_use_gear_" + m_gear->id,
                            {{GameConstants::ParamMinigameIndex, AnalyticsTracker::GetGameLogName()}});
  SetReady(true);
  // Toggling a gear that was put on in the meantime would take it off.
  if (!IsSelected()) Toggle();
  // With kUnlimited, which is -1, no countdown starts and the gear stays ready.
  if (m_useSeconds <= 0) return;
  cooldown->object().SetActive(true);
  m_lent.Stop();
  // The filling starts in proportion to the time: 30 seconds begin at 30 / 60 = 0.5 and sink to 0
  // in 30 seconds.
  m_lent = Tween(*cooldown)
               .FillTo(0)
               .From(m_useSeconds / kFullSeconds)
               .For(m_useSeconds)
               .Ease(Ease::Linear)
               .OwnedBy(*this)
               .OnDone([this] {
                 cooldown->object().SetActive(false);
                 SetReady(false);  // it stays on until it is put away
               });
}
