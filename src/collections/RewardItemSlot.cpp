/*
 * Draws one gift card and carries it from waiting through claimable to received. Build makes the
 * widgets, and Setup then fills them with a reward and hooks up the press. After that the owner
 * moves the card on through SetCountdown, SetClaimable and MarkReceived. A press changes nothing
 * here; its number is only passed on through OnRewardClicked.
 */
#include "collections/RewardItemSlot.h"

#include "engine/scenes/Scene.h"
#include "ui/money/MoneyView.h"

namespace {
constexpr Vec2 kCard{172, 192};
constexpr Colour kWaiting = Colour::Hex(0xDCE7F3);
}  // namespace

void RewardItemSlot::Build() {
  Rect::Of(*this).Hang({}, kCard);
  m_button = Add<ButtonEffectLogic>("Take", {.size = kCard, .colour = kWaiting});
  const Inside inside(*m_button);
  m_rewardImage = Add<Image>("Icon", {.at = At::Top(16), .size = {76, 76}});
  m_amountText = Add<Text>("Amount", {.at = {0, -18}, .size = {150, 40}, .textSize = 36});
  m_countdownText =
      Add<Text>("Time", {.at = At::Bottom(20), .size = {150, 38}, .textSize = 30, .colour = Colours::Slate});
  m_tickImage = Add<Image>("Tick", {.at = At::TopRight(-10, -10), .size = {64, 64}, .sprite = "check"});
  m_tickImage->object().SetActive(false);
}

void RewardItemSlot::Setup(const RewardInfo& reward, int id) {
  m_id = id;
  m_rewardImage->SetSprite(reward.Icon());
  if (reward.m_type == RewardType::PET)
    m_amountText->SetText("New!");
  else
    MoneyView::SetShortNumberText(static_cast<double>(reward.m_amount), *m_amountText, true);
  m_button->OnClick.Add(*this, &RewardItemSlot::OnClick);
}

// The seconds are padded to two digits, so 65 reads 1:05 and 3600 reads 60:00.
void RewardItemSlot::SetCountdown(int seconds) { m_countdownText->Format("{0}:{1:02}", seconds / 60, seconds % 60); }

void RewardItemSlot::SetClaimable() {
  m_canClick = true;
  m_button->SetColour(Colours::Green);
  m_countdownText->SetText("Take it!");
  m_countdownText->SetColour(Colours::White);
}

void RewardItemSlot::MarkReceived() {
  m_received = true;
  m_button->SetColour(kWaiting);
  m_tickImage->object().SetActive(true);
  m_countdownText->SetText("Yours");
  m_countdownText->SetColour(Colours::Slate);
}

// The button isn't switched off while waiting or afterwards, so the two flags decide: a press
// counts only between SetClaimable and MarkReceived.
void RewardItemSlot::OnClick() {
  if (!m_canClick || m_received) return;
  OnRewardClicked.Raise(m_id);
}
