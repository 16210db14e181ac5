#pragma once

#include "ui/popups/BasePopup.h"

// A popup with a row of buttons, one for each of its pages.
template <std::derived_from<UIElement> T>
class TabUIGeneric : public BasePopup {
 public:
  std::vector<Ref<T>> m_tabList;
  std::vector<Ref<Button>> m_tabButtons;   // in the order of the pages
  Ref<Transform> m_selectedTabGraphic;     // under the chosen button; may be missing
  int m_currentTab = 0;
  bool ShowOnInit = false;
  bool ShowOnShown = false;

  void Init() override {
    for (const Ref<T>& page : m_tabList) {
      page->Hide();
      page->Init();
    }
    for (std::size_t i = 0; i < m_tabButtons.size(); ++i)
      m_tabButtons[i]->OnClick.Add(*this, [this, i] { SelectTab(static_cast<int>(i)); });
    if (ShowOnInit) Page(m_currentTab).Show();
    if (!m_selectedTabGraphic || m_tabButtons.empty()) return;
    Vec3 place = m_selectedTabGraphic->Position();
    place.x = m_tabButtons.front()->Position().x;
    m_selectedTabGraphic->SetPosition(place);
  }

  void Show() override {
    BasePopup::Show();
    if (ShowOnShown) Page(m_currentTab).Show();
  }

  void SelectTab(int index) {
    if (index == m_currentTab) return;
    Page(m_currentTab).Hide();
    Page(index).Show();
    m_currentTab = index;
  }

 private:
  T& Page(int index) const { return *m_tabList[static_cast<std::size_t>(index)]; }
};

class TabUI : public TabUIGeneric<UIElement> {};
