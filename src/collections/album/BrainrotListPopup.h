/*
 * Declares the album popup and its cards. A card knows only its id and reports a press through
 * OnClicked; the popup holds the cards and decides what is shown as chosen.
 */
#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "ui/popups/BasePopup.h"

// A card of the album: black until its creature has been found.
class CollectibleListButton : public Component {
 public:
  Event<int> OnClicked;  // with its number

  void Build();
  void Setup(int id);
  void SetUnlocked(bool unlocked) { m_image->SetColour(unlocked ? Colours::White : Colours::Black); }
  Colour Shade() const { return m_image->GetColour(); }

 private:
  int m_id = 0;
  Ref<ButtonEffectLogic> m_btn;
  Ref<Image> m_image;
  Ref<Text> m_rarity;
};

// The album.
class BrainrotListPopup : public BasePopup {
 public:
  void Build();
  void Init() override;
  void Hide() override;
  void Select(int id);
  // The list is filled in id order, so an id is also an index. at() throws for an id out of range,
  // which includes any id before Init.
  CollectibleListButton& Button(int id) const { return *m_buttonList.at(static_cast<std::size_t>(id)); }

 private:
  Ref<CollectibleListButton> m_buttonTemplate;
  Ref<Object> m_buttonParent;
  std::vector<Ref<CollectibleListButton>> m_buttonList;
  Ref<Image> m_image;
  Ref<Text> m_nameText, m_rarityText;
};
