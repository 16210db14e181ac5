/*
 * Adds strength once a second while the gear is held, and offers a bonus button at a random place.
 * The gear's equip event starts and cancels the timers. Both the tick and the bonus are worked out
 * from Gain(), so the gear's data and the multiplier act on both. The total is written to the
 * prefs whenever the money controller raises its saving event. Build() has to come before Wake(),
 * which uses the widgets made there.
 */
#include "games/kick_a_block/KickBlock_StrengthPanel.h"

#include "core/saves/MiniGamePrefs.h"
#include "engine/interface/Tweens.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/TapsOnlyButton.h"
#include "ui/money/ShortNumber.h"

namespace {

constexpr const char* kKey = "kick_strength";
constexpr float kOffersEvery = 5;  // seconds
constexpr int kBonus = 2;          // seconds' worth

}  // namespace

void KickBlock_StrengthPanel::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  m_rate = Add<Text>("Rate", {.at = At::TopLeft(160, 108), .textSize = 30, .colour = Colours::Lime});
  m_bonusButton = Add<TapsOnlyButton>(
      "Bonus", {.size = {216, 104}, .text = "+2", .icon = "star", .colour = Colours::Pink, .textSize = 42});
  m_bonusButton->Face()->SetBox({.round = 52, .depth = 10, .rim = 6});
  m_bcg = m_bonusButton->With<Group>();
  m_bonusFlies = Add<Image>("Flying bonus", {.size = Vec2(84), .sprite = "star"}).transform();
  m_bonusFlies->object().SetActive(false);
}

void KickBlock_StrengthPanel::Wake() {
  m_gear->OnEquipState.Add(*this, &KickBlock_StrengthPanel::HandleEquipState);
  m_gear->OnDataChanged.Add(*this, &KickBlock_StrengthPanel::Refresh);
  // Loaded before the saving handler is added, so loading doesn't run it. A negative saved value
  // counts as 0.
  m_strengthValue->AddMoney(
      std::max(MiniGamePrefs::GetDoubleFor(kKey, GamePrefs::CurrentMinigame, std::to_string(kFirst)), 0.0));
  m_strengthValue->UpdateSaveMoney.Add(*this, [](MoneyController& strength) {
    MiniGamePrefs::SetDoubleFor(kKey, GamePrefs::CurrentMinigame, strength.m_totalMoney);
  });
  m_bonusButton->OnClick.Add(*this, &KickBlock_StrengthPanel::OnBonusPressed);
  if (m_cooldownButton) {
    m_cooldownButton->OnStart.Add(*this, [this] { SetBonusMultiplier(2); });
    m_cooldownButton->OnEnd.Add(*this, [this] { SetBonusMultiplier(1); });
  }
  HandleEquipState(false);
  Refresh();
}

// With a dmg of 5 and a multiplier of 2 this is 10 a second, and the bonus is worth 20.
double KickBlock_StrengthPanel::Gain() const { return static_cast<double>(m_gear->Data().dmg) * m_bonusMulti; }

void KickBlock_StrengthPanel::SetBonusMultiplier(int factor) {
  m_bonusMulti = factor;
  Refresh();
}

void KickBlock_StrengthPanel::Refresh() {
  m_rate->Format("+{}/s", ShortNumber(Gain()));
  m_bonusButton->Label()->Format("+{}", ShortNumber(kBonus * Gain()));
}

void KickBlock_StrengthPanel::HandleEquipState(bool holds) {
  // Drops whatever is still timed, so that equipping twice in a row doesn't leave two ticks
  // running.
  CancelCalls();
  m_rate->object().SetActive(holds);
  if (!holds) return ShowBonus(false);
  Every(1, &KickBlock_StrengthPanel::Train);
  // This fires once. The next offer is timed by pressing the button, so one that is ignored stays
  // until the gear is put away.
  After(kOffersEvery, &KickBlock_StrengthPanel::OfferBonus);
}

void KickBlock_StrengthPanel::Train() {
  m_strengthValue->AddMoney(Gain(), false);
  m_valueAnim->PlayReceive(m_strengthValue->m_totalMoney, Gain());
}

void KickBlock_StrengthPanel::ShowBonus(bool shown) {
  m_bcg->SetAlpha(shown ? 1.0f : 0.0f);
  // Alpha alone would leave an unseen button that still takes taps.
  m_bcg->SetInteractable(shown);
  m_bcg->BlockPointers(shown);
}

void KickBlock_StrengthPanel::OfferBonus() {
  ShowBonus(true);
  m_bonusButton->rect().SetAnchoredPosition(Vec2(Random::Below(-120, 120), Random::Below(-65, 300)));
  Tween(m_bonusButton->transform()).ScaleTo(1).From(0.2f).For(0.25f).Ease(Ease::OutBack);
}

void KickBlock_StrengthPanel::OnBonusPressed() {
  ShowBonus(false);
  m_strengthValue->AddMoney(kBonus * Gain(), false);
  m_valueAnim->PlayReceiveAt(m_bonusButton->transform().Position(), *m_bonusFlies, m_strengthValue->m_totalMoney);
  CancelCalls(&KickBlock_StrengthPanel::OfferBonus);
  if (m_gear->IsEquipped()) After(kOffersEvery, &KickBlock_StrengthPanel::OfferBonus);
}
