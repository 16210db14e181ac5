/*
 * Fills the page of weapons and runs the shop around its three pages. WeaponShopPopup makes a card
 * for each row of shop data, signs up those for advertisements with the data manager, and resets a
 * card when the loadout reports its weapon spent. StorePopup shows one page at a time and turns
 * the data manager's flags for new things into notices on the tabs. Such a flag is cleared once
 * its page is chosen in an open shop.
 */
#include "games/base_stealing/popups/StorePopup.h"

#include "core/ads/AdsManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/weapons/WeaponLoadout.h"

using Data = Pilferix_DataManager;

// --- Weapons ---

void WeaponShopPopup::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  _scrollRect = Add<ScrollView>("Weapons", {.at = At::Fill(), .gap = 14, .padding = 8});
}

void WeaponShopPopup::Wake() {
  {
    const Building building;
    const Inside list(_scrollRect->Contents());
    for (const WeaponShopData& row : Data::Instance->m_weaponShopData.m_weaponItemData) {
      auto& panel = Add<ShopItemPanel>(row.m_weaponName);
      panel.Init(row);
      m_panels.emplace_back(panel);
      // ForAds reads the row, so Init has to come first.
      if (panel.ForAds()) Data::Instance->AddWeaponAdListener(panel);
    }
  }
  if (!WeaponLoadout::Instance) return;
  WeaponLoadout::Instance->OnSpent.Add(*this, [this](const std::string& weapon) {
    for (const auto& panel : m_panels)
      if (panel->Key == weapon) panel->ResetItem();
  });
}

ShopItemPanel& WeaponShopPopup::Panel(const std::string& weapon) const {
  // The weapon must have a card here, as the result of the search is dereferenced at once.
  return **std::ranges::find_if(m_panels, [&](const auto& panel) { return panel->Key == weapon; });
}

// --- The shop ---

void StorePopup::Build() {
  AddDialog({.title = "Shop", .colour = Colours::Orange, .gap = 16}, [this] {
    Add<Row>({.gap = 12}, [this] {
      for (const char* name : {"Weapons", "Looks", "Mounts"}) {
        auto& tab = Add<ButtonEffectLogic>(name, {.size = {184, 84}, .text = name, .textSize = 32});
        // The page number is the count of tabs before this one is added, which gives 0, 1 and 2.
        tab.OnClick.Add([this, page = static_cast<int>(m_pages.size())] { SetCurrentPopup(page); });
        const Inside corner(tab);
        auto& notice = Add<Image>(
            "New",
            {.at = At::TopRight(-8, -8), .size = Vec2(34), .colour = Colours::Red, .box = {.round = 17, .rim = 4}});
        notice.object().SetActive(false);
        m_pages.push_back({.tab = tab, .notice = notice.object()});
      }
    });
    Add<Rect>("Page", {.size = {580, 720}}, [this] {
      weaponPopup = Add<WeaponShopPopup>("Weapons page");
      brainrotShopPopup = Add<BrainrotShopPopup>("Looks page");
      mountShopPopup = Add<MountShopPopup>("Mounts page");
    });
    // These follow the order of the tab names above, and SetCurrentPopup relies on 0 being weapons
    // and 2 mounts.
    m_pages[0].page = weaponPopup->object();
    m_pages[1].page = brainrotShopPopup->object();
    m_pages[2].page = mountShopPopup->object();
  });
  SetCurrentPopup(0);
}

void StorePopup::SetCurrentPopup(int page) {
  m_current = page;
  for (int i = 0; i < static_cast<int>(m_pages.size()); ++i) {
    const Page& one = m_pages[static_cast<std::size_t>(i)];
    one.page->SetActive(i == page);
    one.tab->SetColour(i == page ? Colours::Green : Colours::Grey);
  }
  // Build comes through here as well. In a closed shop nobody has seen the page, so its notice and
  // flag stay.
  if (!isShow) return;
  m_pages[static_cast<std::size_t>(page)].notice->SetActive(false);
  if (page == 0) Data::Instance->isNewGear = false;
  if (page == 2) Data::Instance->isNewVehicle = false;
}

void StorePopup::Show() {
  BasePopup::Show();
  // The notices come from the flags first, and SetCurrentPopup then clears that of the page in
  // view: with both flags set and page 0 current, only the notice on Mounts remains.
  m_pages[0].notice->SetActive(Data::Instance->isNewGear);
  m_pages[2].notice->SetActive(Data::Instance->isNewVehicle);
  SetCurrentPopup(m_current);
}

void StorePopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(Data::s_rebirthCount, where::inter_brainrot_shop_popup);
}
