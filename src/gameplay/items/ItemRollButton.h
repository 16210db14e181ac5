#pragma once

#include "engine/interface/Group.h"
#include "gameplay/items/ItemInfo.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Offers a buff for an advertisement, and another one every few seconds.
class ItemRollButton : public Component {
 public:
  struct Settings {
    At at;
  };
  void Build(const Settings& settings);

  Asset<ItemDatabase> itemDatabase;
  Ref<ButtonEffectLogic> button;
  Ref<Image> icon;
  Ref<Text> describeText;
  float changeInterval = 8;  // seconds

 protected:
  void Begin() override;
  void Frame() override;

 private:
  void Roll();
  void OnClick();
  void Grant(const ItemInfo& item);

  Ref<Group> m_look;  // unseen while there is nothing to offer
  const ItemInfo* m_offer = nullptr;
  float m_timer = 0;
};
