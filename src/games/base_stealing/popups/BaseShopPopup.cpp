/*
 * A shop page lists things, previews one and lets the player put it on or watch advertisements for
 * it. The page asks its derived class for rows, ownership and what is worn, so looks and mounts
 * share all the rest. A click on an item only changes the preview; the page's button acts on the
 * previewed item. Progress comes in through UpdateProgress, which redraws the button if that item
 * is shown.
 */
#include "games/base_stealing/popups/BaseShopPopup.h"

#include "core/Utils_UIController.h"
#include "games/base_stealing/Pilferix_SkinController.h"
#include "games/base_stealing/popups/WatchAd.h"

// --- A thing ---

void BaseShopItemButton::Build() {
  Rect::Of(*this).Hang({}, {172, 172});
  buttonItem = Add<ButtonEffectLogic>("Item", {.at = At::Fill(), .text = " ", .colour = Colours::Sky});
  const Inside face(*buttonItem);
  iconImage = Add<Image>("Picture", {.at = {0, 4}, .size = Vec2(128)});
  locked = Add<Image>("Film", {.at = At::TopRight(8, 8), .size = Vec2(46), .sprite = "film"}).object();
}

void BaseShopItemButton::Init(BaseShopPopup& page, int index) {
  popup = page;
  m_index = index;
  iconImage->SetSprite(page.Row(index).m_icon);
  // Both counts are still 0 here, so the film stays hidden until UpdateProgress brings a
  // requirement above the count.
  locked->SetActive(!Owned());
  buttonItem->OnClick.Add(*this, &BaseShopItemButton::Show);
}

// What needs no advertisement is everybody's.
bool BaseShopItemButton::Owned() const { return m_watched >= m_required || popup->IsOwned(m_index); }

void BaseShopItemButton::Show() { popup->ShowItem(m_index); }

void BaseShopItemButton::UpdateProgress(int current, int required) {
  m_watched = current;
  m_required = required;
  locked->SetActive(!Owned());
  // Before the first ShowItem the shown index is -1, so an early report leaves the page's button
  // alone.
  if (popup->ShownIndex() == m_index) popup->Refresh();
}

void BaseShopItemButton::OnBuyClicked() {
  // An item that is neither owned nor of type Ads does nothing on a click.
  if (Owned()) {
    popup->EquipItem(m_index);
    popup->Refresh();
  } else if (popup->Row(m_index).m_itemType == ShopItemType::Ads) {
    // Nothing is counted here; WatchAction is raised, and new counts come in through
    // UpdateProgress.
    WatchAd(*this, where::rw_brainrot_skin_shop_item, [](BaseShopItemButton& self) { self.WatchAction.Raise(self); });
  }
}

// --- The page ---

void BaseShopPopup::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Image>("Ground", {.at = At::AcrossTop(0, 0), .size = {0, 300}, .colour = Colours::Cloud, .box = {.round = 30}});
  skinImage = Add<Image>("Shown", {.at = At::TopLeft(24, 24), .size = Vec2(250)});
  m_name = Add<Text>("Name", {.at = At::TopRight(20, 60), .size = {260, 50}, .textSize = 36, .colour = Colours::Ink});
  buttonBuy = Add<ButtonEffectLogic>(
      "Use", {.at = At::TopRight(20, 150), .size = {260, 100}, .text = " ", .icon = "film", .colour = Colours::Green});
  _scrollRect = Add<ScrollView>("All", {.at = At::Fill(0, 316, 0, 0), .gap = 14, .padding = 8, .columns = 3});
}

void BaseShopPopup::Wake() {
  buttonBuy->OnClick.Add(*this, [this] { Item(m_shown).OnBuyClicked(); });
  const Building building;
  const Inside list(_scrollRect->Contents());
  for (int i = 0; i < Count(); ++i) {
    auto& item = Add<BaseShopItemButton>("Item");
    item.Init(*this, i);
    m_items.emplace_back(item);
    // The item is in the list by now, so a report that leads to Refresh can find it.
    Register(item);
  }
}

void BaseShopPopup::TurnedOn() {
  _scrollRect->SetPosition(1);
  // Needs the items that Wake made, and an equipped index within the list, since Item and Row look
  // it up with at().
  ShowItem(GetEquippedIndex());
}

void BaseShopPopup::ShowItem(int index) {
  m_shown = index;
  skinImage->SetSprite(Row(index).m_icon);
  m_name->SetText(Row(index).m_displayName);
  Refresh();
}

void BaseShopPopup::Refresh() {
  const BaseShopItemButton& item = Item(m_shown);
  const bool owned = item.Owned(), used = owned && m_shown == GetEquippedIndex();
  // With reward buttons switched off, a thing that isn't owned shows no button at all.
  buttonBuy->object().SetActive(owned || Utils_UIController::on_off_reward_button());
  buttonBuy->Icon()->object().SetActive(!owned);
  buttonBuy->SetColour(used ? Colours::Grey : Colours::Green);
  if (owned)
    buttonBuy->SetText(used ? "IN USE" : "USE IT");
  else
    buttonBuy->Label()->Format("{}/{}", item.Watched(), item.Required());
}

// --- Looks ---

using Data = Pilferix_DataManager;

int BrainrotShopPopup::Count() const {
  return static_cast<int>(Data::Instance->m_brainrotShopData.m_brainrotShopData.size());
}
const PilferixShopItemData& BrainrotShopPopup::Row(int index) const {
  return Data::Instance->m_brainrotShopData.m_brainrotShopData.at(static_cast<std::size_t>(index));
}
bool BrainrotShopPopup::IsOwned(int index) const { return Data::IsBrainrotSkinOwned(index); }
int BrainrotShopPopup::GetEquippedIndex() const { return Data::s_equippedBrainrotSkin; }
// OnBuyClicked refreshes the page right after this, so the equipped index has to be set by then
// for the button to say IN USE.
void BrainrotShopPopup::EquipItem(int index) { Pilferix_SkinController::Instance->EquipBrainrotSkin(index); }
void BrainrotShopPopup::Register(BaseShopItemButton& item) { Data::Instance->AddBrainrotSkinAdListener(item); }

// --- Mounts ---

int MountShopPopup::Count() const { return static_cast<int>(Data::Instance->m_mountShopData.mountShopData.size()); }
const PilferixShopItemData& MountShopPopup::Row(int index) const {
  return Data::Instance->m_mountShopData.mountShopData.at(static_cast<std::size_t>(index));
}
bool MountShopPopup::IsOwned(int index) const { return Data::IsMountOwned(index); }
int MountShopPopup::GetEquippedIndex() const { return Data::GetEquippedMount(); }
void MountShopPopup::EquipItem(int index) { Pilferix_SkinController::Instance->EquipMount(index); }
// Mounts are registered apart from looks, each kind with its own listener call.
void MountShopPopup::Register(BaseShopItemButton& item) { Data::Instance->AddMountAdListener(item); }
