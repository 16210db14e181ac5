#pragma once

#include "gameplay/items/ItemInfo.h"
#include "ui/buttons/ButtonEffectLogic.h"

#include <functional>

// A button of the bag: a press uses its item, or puts it away.
class InventorySlotUI : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  Ref<Image> icon, highlight;
  Ref<Text> itemNameText;
  Ref<ButtonEffectLogic> btn;

  void Bind(const ItemInfo& item);
  void SetHighlight(bool on) { highlight->Enable(on); }
  const ItemInfo* GetItem() const { return m_item; }

 protected:
  void Wake() override;

 private:
  const ItemInfo* m_item = nullptr;
};

// The player's bag, as a row of buttons. Slots are made once and used again.
class InventoryUI : public Component {
 public:
  struct Settings {
    At at = At::Bottom(24);
  };
  void Build(const Settings& settings);

  void Rebuild(const std::vector<const ItemInfo*>& items);
  void RefreshHighlights(const std::function<bool(const ItemInfo&)>& inUse);
  const std::vector<Ref<InventorySlotUI>>& Slots() const { return m_slots; }

 protected:
  void LateFrame() override;

 private:
  Ref<Row> m_row;
  std::vector<Ref<InventorySlotUI>> m_slots;
};
