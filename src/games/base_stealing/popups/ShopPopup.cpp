/*
 * Splits the inherited list of skins into a page of owned ones and a page of the rest. Build puts
 * the second page beside the inherited one, Setup notes the cards by item, and SortCards deals
 * them out at first and again after each selection.
 */
#include "games/base_stealing/popups/ShopPopup.h"

namespace {
constexpr std::array kNames{"Mine", "More"};
}

void ShopPopup::Build() {
  SkinShopListDisplayPopup::Build();
  auto& first = *m_contentTransform->FindInParents<ScrollView>();
  {
    const Inside besides(*first.object().Parent());
    auto& second =
        Add<ScrollView>(kNames[1], {.size = first.object().rect()->Size(), .gap = 6, .padding = 8, .columns = 3});
    second.object().SetActive(false);
    m_tabs[0].page = first;
    m_tabs[1].page = second;
  }
  const Inside contents(object().FindBelow<Dialog>(Search::All)->Contents());
  auto& row = Add<Row>("Tabs", {.gap = 14}, [this] {
    for (std::size_t i = 0; i < m_tabs.size(); ++i)
      m_tabs[i].button = Add<ButtonEffectLogic>(kNames[i], {.size = {260, 80}, .text = kNames[i], .textSize = 34});
  });
  row.object().MoveFirst();
}

void ShopPopup::Wake() {
  // A second popup goes before it has set up anything or added a listener.
  if (Instance) return object().Destroy();
  Instance = *this;
  SkinShopListDisplayPopup::Wake();
  for (int i = 0; i < static_cast<int>(m_tabs.size()); ++i)
    m_tabs[static_cast<std::size_t>(i)].button->OnClick.Add(*this, [this, i] { SelectTab(i); });
  SelectTab(0);
}

void ShopPopup::Setup() {
  SkinShopListDisplayPopup::Setup();
  // This has to precede the first sorting: afterwards a card's place among the children no longer
  // tells its item.
  for (int i = 0; i < ItemCount(); ++i) m_cards.emplace_back(m_contentTransform->Child(i));
  Shelf().m_items.OnSelected.Add(*this, [this](int) { SortCards(); });  // as one that has become his is
  SortCards();
}

void ShopPopup::SortCards() {
  for (int i = 0; i < ItemCount(); ++i) {
    Object& card = *m_cards[static_cast<std::size_t>(i)];
    card.SetParent(&m_tabs[IsOwned(i) ? 0 : 1].page->Contents().object(), Keep::LocalPlace);
    // Going through the items in order and moving each card to the end keeps both pages in item
    // order: with 0 and 2 owned, the pages hold 0, 2 and 1, 3.
    card.MoveLast();
  }
}

void ShopPopup::SelectTab(int tab) {
  for (int i = 0; i < static_cast<int>(m_tabs.size()); ++i) {
    const Tab& one = m_tabs[static_cast<std::size_t>(i)];
    one.page->object().SetActive(i == tab);
    one.button->SetColour(i == tab ? Colours::Green : Colours::Grey);
  }
}
