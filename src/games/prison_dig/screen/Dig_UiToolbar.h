#pragma once

#include "engine/interface/Lists.h"
#include "games/prison_dig/Dig_Assets.h"
#include "ui/buttons/ButtonEffectLogic.h"

class Dig_UiToolbar;

// A tool of the toolbar: a tap puts it into his hand, another one away.
class Dig_UIItemTool : public Component, public TapsOnly {
 public:
  void Build();

  void Setup(const Dig_ItemTool_SO& tool, std::string_view label);
  void SetLabel(std::string_view text, Colour colour = Colours::White);
  int GetToolId() const { return m_tool->itemId; }
  const Dig_ItemTool_SO& Tool() const { return *m_tool; }
  bool IsShown() const { return object().ActiveSelf(); }
  void ShowFrame(bool shown);
  ButtonEffectLogic& Button() const { return *clickButton; }

 private:
  Ref<ButtonEffectLogic> clickButton;
  Ref<Image> icon;
  Ref<Text> text;
  const Dig_ItemTool_SO* m_tool = nullptr;
};

// What he owns: his shovel, his bag, and every kind of food that he has any of. What he buys or eats takes effect here.
class Dig_UiToolbar : public Component {
 public:
  void Build();
  void Init();

  void Select(Dig_UIItemTool* slot);  // none: nothing is in his hand
  const std::vector<Ref<Dig_UIItemTool>>& Slots() const { return slots; }
  Dig_UIItemTool* Selected() const { return selected.Get(); }
  const Dig_UIItemTool* FindNeeded() const;  // by who wants to dig: his shovel, or food if he is too tired

 private:
  void Rebuild();
  void OnItemChanged(bool gained, const Dig_ItemTool_SO& tool);
  void Gain(const Dig_ItemTool_SO& tool);
  void Consume(const Dig_ItemTool_SO& tool);
  void Tapped(Dig_UIItemTool& slot);
  Dig_UIItemTool& TakeSlot();
  Dig_UIItemTool* FindSlot(int id) const;
  void ShowTool(Dig_UIItemTool& slot, const Dig_ItemTool_SO& tool);
  void EmptyHand();

  std::vector<Ref<Dig_UIItemTool>> slots;  // hidden ones are used again
  Ref<Dig_UIItemTool> selected;
  int m_bagCount = 0, m_bagPlaces = 0;
  TweenHandle m_pulse;
};
