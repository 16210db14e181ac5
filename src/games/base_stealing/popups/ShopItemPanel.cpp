/*
 * Lays out one weapon's card in the shop and sells the weapon. The price button, the advertisement
 * button and the bought label share one spot on the right, and ShowBought decides which is seen.
 * Init ties the card to its row of shop data and has to come before the methods that read m_row. A
 * purchase with money is completed here, while a watched advertisement is only announced through
 * WatchAction, and its progress arrives by UpdateProgress.
 */
#include "games/base_stealing/popups/ShopItemPanel.h"

#include "core/Utils_UIController.h"
#include "core/sound/AudioManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "games/base_stealing/weapons/WeaponLoadout.h"
#include "ui/GameUtils.h"

void ShopItemPanel::Build() {
  Rect::Of(*this).Hang({}, {548, 128});
  Add<Image>("Ground", {.at = At::Fill(), .colour = Colours::Cloud, .box = {.round = 28}});
  m_icon = Add<Image>("Icon", {.at = At::Left(14), .size = Vec2(104)});
  m_name = Add<Text>(
      "Name",
      {.at = At::TopLeft(132, 14), .size = {236, 42}, .textSize = 34, .colour = Colours::Ink, .align = Align::Left});
  m_description = Add<Text>("What it does", {.at = At::TopLeft(132, 56),
                                             .size = {236, 60},
                                             .textSize = 24,
                                             .colour = Colours::Slate,
                                             .align = Align::Left,
                                             .wrap = true});
  const At side = At::Right(14);
  m_buyButton = Add<ButtonEffectLogic>(
      "Buy", {.at = side, .size = {156, 92}, .text = "$0", .colour = Colours::Green, .textSize = 34});
  m_adBuyButton = Add<ButtonEffectLogic>(
      "Watch", {.at = side, .size = {156, 92}, .text = "0/1", .icon = "film", .colour = Colours::Purple});
  m_boughtButton =
      Add<Text>("Bought",
                {.at = side, .size = {156, 60}, .text = "In your bag", .textSize = 28, .colour = Colours::Forest})
          .object();
}

void ShopItemPanel::Wake() {
  m_buyButton->OnClick.Add(*this, &ShopItemPanel::BuyWithMoney);
  m_adBuyButton->OnClick.Add(*this, [this] {
    WatchAd(*this, where::rw_brainrot_weapon_shop_item, [](ShopItemPanel& self) { self.WatchAction.Raise(self); });
  });
}

void ShopItemPanel::Frame() {
  // Before Init there is no price to compare with. A grey button can still be clicked:
  // BuyWithMoney then offers the free money popup.
  if (m_row)
    m_buyButton->SetColour(m_row->m_price <= Pilferix_DataManager::GetMoney() ? Colours::Green : Colours::Grey);
}

void ShopItemPanel::Init(const WeaponShopData& row) {
  // Only the address is kept, so the row has to outlive the card and stay where it is.
  m_row = &row;
  Key = row.m_weaponName;
  m_icon->SetSprite(row.m_icon);
  m_name->SetText(row.m_displayName);
  m_description->SetText(row.m_description);
  m_buyButton->SetText("$" + GameUtils::FormatShortNumber(row.m_price, true));
  const auto& loadout = WeaponLoadout::Instance;
  // Without a loadout the card counts as not bought.
  ShowBought(loadout && loadout->m_player->HasWeapon(Key));
}

void ShopItemPanel::ShowBought(bool bought) {
  // One of the three is seen at most. A weapon for advertisements shows none of them while reward
  // buttons are switched off and it isn't bought.
  m_buyButton->object().SetActive(!bought && !ForAds());
  m_adBuyButton->object().SetActive(!bought && ForAds() && Utils_UIController::on_off_reward_button());
  m_boughtButton->SetActive(bought);
}

void ShopItemPanel::BuyWithMoney() {
  if (WeaponLoadout::Instance->m_player->HasWeapon(Key)) return ShowBought(true);  // it came to him otherwise
  if (!Pilferix_DataManager::TrySpend(m_row->m_price)) {
    if (const auto& popup = Pilferix_UIController::Instance->freeMoneyPopup) popup->Show();
    return;
  }
  AudioManager::Play("purchase");
  WeaponLoadout::Instance->GiveWeapon(*m_row);
  ShowBought(true);
}

void ShopItemPanel::ResetItem() {
  ShowBought(false);
  UnlockAction.Raise(*this);
}

void ShopItemPanel::UpdateProgress(int current, int required) {
  m_adBuyButton->Label()->Format("{}/{}", current, required);
  // With 2 required, 1/2 keeps the button and 2/2 shows the label. A weapon for money keeps its
  // state, whatever the progress.
  if (ForAds()) ShowBought(current >= required);
}
