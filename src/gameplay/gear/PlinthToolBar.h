#pragma once

#include "characters/gear/GearController.h"
#include "engine/interface/ScrollView.h"
#include "gameplay/gear/GearDataManager.h"
#include "gameplay/gear/Plinth_UIToolItem.h"
#include "gameplay/using/AdUnlockTracker.h"

#include <ranges>

// The player's tools, a button for each, and a button to use the one in his hand. Tools come from the gear table
// (Refresh), from the templates below for advertisements, and from whoever gives the character something to carry
// (GearController::OnGearAddedState).
class PlinthToolBar : public Component {
 public:
  struct Settings {
    At at;                      // of the tools, in the whole screen; they scroll beyond its edge
    Ref<GearController> gears;  // the player's
  };
  void Build(const Settings& settings);

  Ref<GearController> m_gearController;
  std::vector<GearToolData> m_gearTemplates;  // what advertisements unlock for this visit
  float m_trialSeconds = 0;  // for which an advertisement lends a gear of the table; 0: only what he has is here
  Ref<AdUnlockTracker> m_dataHolder;  // a counter for each of them, then one for each gear of the table
  Ref<Object> interactButton;
  Ref<Image> interactIcon;

  // Makes the gear and its button. What is there already isn't made twice; on trial until now, it is his from here on.
  void AddGear(const GearToolData& tool, const std::string& id = "", bool adLocked = false,
               float useSeconds = Plinth_UIToolItem::kUnlimited, const std::string& capacityText = "");
  void AddGearFromEntry(const GearEntry& entry) { AddGear(entry.Data->gearsData, entry.Data->id); }
  Plinth_UIToolItem& AddExistingGear(GearBase& gear, Sprite icon);
  void RemoveGear(GearBase& gear);  // its button goes; worn, it stays on
  Plinth_UIToolItem* FindButton(const GearBase& gear) const;
  // For a hand to point at: nobody should have to scroll for what it shows.
  Plinth_UIToolItem* FindLastInView(const auto& gears) const {
    for (const auto& gear : std::views::reverse(gears))
      if (auto* button = gear ? FindButton(*gear) : nullptr; button && IsInView(*button)) return button;
    return nullptr;
  }
  void ShowTools();  // they stand before whatever he carries

  void SetInteractButton(bool show, bool hasAction, const std::string& id = "");
  void UnlockTemplateGear(int index);
  void UnlockEntryGear(int index);

  virtual void SetSelected(Plinth_UIToolItem& button, bool select);
  virtual void Refresh();  // once, when the gear table has been loaded

 protected:
  void Wake() override;
  void Frame() override;
  virtual void OnGearAdded(GearBase& /*gear*/) {}
  virtual void OnToolButtonAdded(Plinth_UIToolItem& /*button*/) {}
  virtual void OnDeselected() {}

 private:
  friend class Plinth_UIToolItem;
  Plinth_UIToolItem& AddButton(GearBase& gear, Sprite icon, bool adLocked, float useSeconds,
                               const std::string& capacityText);
  bool Has(const GearBase& gear) const;
  bool IsInView(const Plinth_UIToolItem& button) const;
  void Resize();

  Ref<Plinth_UIToolItem> GearUIButton;  // the template of all buttons
  Ref<ScrollView> m_scroll;
  bool m_hasBegun = false;  // what comes now is new
  std::vector<Ref<GearBase>> m_gears;
  std::vector<std::pair<GearTemplate, Ref<GearBase>>> m_made;
  std::vector<Ref<Plinth_UIToolItem>> m_inactiveTools;
  std::vector<const GearData_SO*> m_entries;
};
