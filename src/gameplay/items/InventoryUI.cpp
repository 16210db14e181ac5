/*
 * Draws the bag as a row of slots and sends presses back to the InventoryManager. Rebuild binds
 * slots to items in order, and RefreshHighlights then marks those in use, so it has to come
 * second.
 */
#include "gameplay/items/InventoryUI.h"

#include "engine/scenes/Scene.h"
#include "gameplay/items/InventoryManager.h"

namespace {
constexpr float kEdge = 16;
}

void InventorySlotUI::Build(const Settings&) {
  btn = With<ButtonEffectLogic>();
  btn->Build({.size = Vec2(112), .colour = Colours::Navy});
  highlight = Add<Image>(
      "Highlight",
      {.at = At::Fill(-6), .colour = Colours::Navy, .box = {.round = 40, .rim = 8, .rimColour = Colours::Yellow}});
  icon = Add<Image>("Icon", {.at = {0, 8}, .size = Vec2(72)});
  itemNameText = Add<Text>("Name", {.at = At::Bottom(2), .size = {108, 30}, .textSize = 24});
}

void InventorySlotUI::Wake() {
  btn->OnClick.Add(*this, [this] {
    if (m_item) InventoryManager::Instance->UseItem(*m_item);
  });
}

void InventorySlotUI::Bind(const ItemInfo& item) {
  m_item = &item;
  icon->SetSprite(item.icon);
  itemNameText->SetText(item.itemName);
}

void InventoryUI::Build(const Settings& settings) {
  m_row = With<Row>();
  m_row->Build({.at = settings.at, .gap = 14});
}

void InventoryUI::Rebuild(const std::vector<const ItemInfo*>& items) {
  const Inside inside(*this);
  while (m_slots.size() < items.size()) m_slots.emplace_back(Add<InventorySlotUI>("Slot"));
  for (std::size_t i = 0; i < m_slots.size(); ++i) {
    // Slots beyond the items are hidden, not destroyed, and serve again when the bag grows.
    m_slots[i]->object().SetActive(i < items.size());
    if (i < items.size()) m_slots[i]->Bind(*items[i]);
  }
}

// A full bag keeps within the screen.
void InventoryUI::LateFrame() {
  const float room = object().Parent()->rect()->Width() - 2 * kEdge, width = m_row->rect().Width();
  // With a parent 1080 wide, room is 1048, so a row of 1310 shrinks to 0.8. A smaller row keeps
  // its size, and an empty one can't divide by zero.
  transform().SetLocalScale(std::min(1.0f, room / std::max(width, 1.0f)));
}

void InventoryUI::RefreshHighlights(const std::function<bool(const ItemInfo&)>& inUse) {
  // Hidden slots still point to an earlier item, so they are passed over.
  for (const Ref<InventorySlotUI>& slot : m_slots)
    if (slot->object().ActiveSelf()) slot->SetHighlight(inUse(*slot->GetItem()));
}
