/*
 * Keeps the gears that the character can put on, each with a button in a scrolling list, and one
 * more button to use what he wears. Gears come from templates, from the entries of the mode or
 * from the gear controller, and all of them pass through m_gears and AddButton. Advertisements are
 * counted in m_dataHolder, first for the templates in Wake, then for the entries in Refresh. That
 * order is what turns a counter's index back into a gear, so Refresh must not come before Wake,
 * nor the number of templates change later.
 */
#include "gameplay/gear/PlinthToolBar.h"

#include "engine/input/Input.h"
#include "ui/popups/BasePopup.h"

namespace {
constexpr float kButton = 88, kGap = 8;
const Sprite kUse("hand");
}  // namespace

void PlinthToolBar::Build(const Settings& settings) {
  Rect::Of(*this).Hang(At::Fill(), {});
  m_gearController = settings.gears;
  m_dataHolder = With<AdUnlockTracker>();
  m_scroll = Add<ScrollView>(
      "Tool list",
      {.at = settings.at, .size = Vec2(kButton), .way = ScrollView::Way::Right, .gap = kGap, .padding = 0});
  auto& use = Add<ButtonEffectLogic>("Use tool", {.at = At::BottomRight(62, 376), .size = Vec2(132), .icon = kUse});
  use.Face()->SetBox({.round = 66, .depth = 10, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
  use.hasSound = false;
  // Captures its own reference to the controller and tests it, as the button can be pressed when
  // the controller is gone.
  use.onDown.Add([gears = m_gearController] {
    if (gears) gears->GearAction();
  });
  interactButton = use.object();
  interactIcon = use.Icon();
  interactButton->SetActive(false);
  const AsTemplate templates;
  GearUIButton = Add<Plinth_UIToolItem>("Tool");
}

void PlinthToolBar::Wake() {
  for (const GearToolData& tool : m_gearTemplates) m_dataHolder->AddCounter({.m_required = tool.m_adAmount});
  m_dataHolder->Unlocked.Add(*this, [this](int index) {
    const int templates = static_cast<int>(m_gearTemplates.size());
    // Template counters come first: with three templates, index 2 is the last of them and index 3
    // is entry 0.
    index < templates ? UnlockTemplateGear(index) : UnlockEntryGear(index - templates);
  });
  m_gearController->OnGearAddedState.Add(*this, [this](GearBase& gear, bool added, Sprite icon) {
    added ? static_cast<void>(AddExistingGear(gear, icon)) : RemoveGear(gear);
  });
  // However it comes off: also who dies has nothing in his hand to use.
  m_gearController->OnGearEquipState.Add(
      *this, [this](GearBase& gear, bool worn) { SetInteractButton(worn, gear.hasActionClick, gear.id); });
  Resize();
}

void PlinthToolBar::Frame() {
  m_hasBegun = true;
  if (Input::Pressed(Key::F) && !BasePopup::FindOpen()) m_gearController->GearAction();
}

void PlinthToolBar::Refresh() {
  for (const GearEntry& entry : GearDataManager::GetEntries()) {
    // Unlocked entries get their place and counter too. Leaving one out would shift those behind
    // it, and an advertisement would unlock the wrong gear.
    m_entries.push_back(entry.Data);
    m_dataHolder->AddCounter({.m_required = entry.Data->gearsData.m_adAmount});
    if (entry.IsUnlocked)
      AddGearFromEntry(entry);
    else if (m_trialSeconds > 0)
      AddGear(entry.Data->gearsData, entry.Data->id, true, m_trialSeconds);
  }
}

// --- Tools come and go ---

void PlinthToolBar::AddGear(const GearToolData& tool, const std::string& id, bool adLocked, float useSeconds,
                            const std::string& capacityText) {
  // A template makes one gear at a time. If that still exists, a lasting unlock only ends the
  // trial on its button, and another trial changes nothing.
  const auto made = std::ranges::find(m_made, tool.m_gearTemplate, &std::pair<GearTemplate, Ref<GearBase>>::first);
  if (made != m_made.end() && made->second) {
    Plinth_UIToolItem* button = adLocked ? nullptr : FindButton(*made->second);
    if (button) button->EndTrial();
    return;
  }
  GearBase& gear = tool.m_gearTemplate.Make(*m_gearController);
  // The earlier gear is gone, so its pair is used again. m_made thus holds each template once,
  // which the button's place below relies on.
  if (made != m_made.end())
    made->second = gear;
  else
    m_made.emplace_back(tool.m_gearTemplate, gear);
  m_gears.emplace_back(gear);
  if (!id.empty()) gear.id = id;
  Object& button = AddButton(gear, tool.m_icon, adLocked, useSeconds, capacityText).object();
  button.SetName(id.empty() ? tool.m_gearTemplate.Name() : id);  // so that tapes find it
  // For the third template made this is index 2, behind the two before it.
  button.SetSiblingIndex(static_cast<int>(m_made.size()) - 1);   // before whatever he carries
  ShowTools();
  gear.OnSetup();
  OnGearAdded(gear);
}

Plinth_UIToolItem& PlinthToolBar::AddExistingGear(GearBase& gear, Sprite icon) {
  m_gearController->Attach(gear);
  m_gears.emplace_back(gear);
  gear.object().SetActive(false);
  gear.OnSetup();
  Plinth_UIToolItem& button = AddButton(gear, icon, false, Plinth_UIToolItem::kUnlimited, "");
  // Gears handed over before the first frame leave the list where it is; later ones are scrolled
  // into view at its end.
  if (m_hasBegun) m_scroll->SetPosition(0);
  return button;
}

void PlinthToolBar::RemoveGear(GearBase& gear) {
  // A gear that isn't in the list, or has been removed already, raises no event.
  if (!std::erase(m_gears, &gear)) return;
  gear.OnAddedState.Raise(false);
  ShowTools();
}

void PlinthToolBar::ShowTools() { m_scroll->SetPosition(1); }

bool PlinthToolBar::Has(const GearBase& gear) const {
  return std::ranges::any_of(m_gears, [&gear](const Ref<GearBase>& known) { return known == &gear; });
}

void PlinthToolBar::UnlockTemplateGear(int index) {
  GearToolData& tool = m_gearTemplates.at(static_cast<std::size_t>(index));
  AddGear(tool);
  tool.Unlocked = true;
}

void PlinthToolBar::UnlockEntryGear(int index) {
  const GearData_SO& gear = *m_entries.at(static_cast<std::size_t>(index));
  AddGear(gear.gearsData, gear.id);
  GearDataManager::Unlock(gear.id);
}

// --- Buttons ---

Plinth_UIToolItem& PlinthToolBar::AddButton(GearBase& gear, Sprite icon, bool adLocked, float useSeconds,
                                            const std::string& capacityText) {
  Ref<Plinth_UIToolItem> button;
  if (m_inactiveTools.empty()) {
    button = Copy(*GearUIButton, CopyTo{.parent = &m_scroll->Contents().object()});
    button->m_toolbar = *this;
  } else {
    button = m_inactiveTools.back();
    m_inactiveTools.pop_back();
    // A button used again still has its old place among the others; a fresh copy would stand at
    // the end.
    button->object().MoveLast();
  }
  button->object().SetName("Carried");
  button->Setup(icon, gear, adLocked, useSeconds);
  button->SetCapacityText(capacityText);
  Resize();
  OnToolButtonAdded(*button);
  return *button;
}

Plinth_UIToolItem* PlinthToolBar::FindButton(const GearBase& gear) const {
  for (auto* button : m_scroll->Contents().object().FindAllBelow<Plinth_UIToolItem>())
    if (button->Gear() == &gear) return button;
  return nullptr;
}

// The whole of it.
bool PlinthToolBar::IsInView(const Plinth_UIToolItem& button) const {
  // 43 instead of 44: one unit of tolerance, so that a button flush with the edge of the list
  // counts as seen.
  constexpr float kHalf = kButton / 2 - 1;
  const float at = m_scroll->transform().ToLocal(button.object().rect()->Middle()).x;
  const Rect& list = m_scroll->rect();
  return at - kHalf > list.Min().x && at + kHalf < list.Max().x;
}

// As long as its tools: beside them the player can turn the view.
// If they don't fit, half of one at the end shows that there are more.
void PlinthToolBar::Resize() {
  constexpr float kStep = kButton + kGap;
  const float room = Rect::Of(*this).Width() - m_scroll->rect().AnchoredPosition().x;
  const float all = m_scroll->Contents().rect().Width();
  // A step is 96. With room for 500, 500 / 96 - 0.5 is about 4.7, rounded down to 4; four and a
  // half steps make the list 432 wide.
  m_scroll->rect().SetWidth(all <= room ? all : (std::floor(room / kStep - 0.5f) + 0.5f) * kStep);
}

void PlinthToolBar::SetSelected(Plinth_UIToolItem& button, bool select) {
  GearBase* gear = button.Gear();
  // Nothing happens while equipping is barred, for a gear that has left the toolbar, or if the
  // button is already as wanted.
  if (!m_gearController->CanEquip || !gear || !Has(*gear) || select == button.IsSelected()) return;
  // The slot is emptied in both cases: to make room for the new gear, or because taking off is all
  // that was asked.
  m_gearController->Unequip(gear->EquipSlot);
  select ? m_gearController->Equip(*gear) : OnDeselected();
}

void PlinthToolBar::SetInteractButton(bool show, bool hasAction, const std::string& id) {
  // A gear without an action leaves the button alone. Otherwise taking off a carpet, say, could
  // hide the button for a tool still in the hand.
  if (!hasAction) return;
  interactButton->SetActive(show);
  if (!show) return;
  const GearEntry* entry = GearDataManager::GetEntry(id);
  // Gears from templates need not have an entry, and an entry may have no picture of its own; both
  // show the hand.
  interactIcon->SetSprite(entry && entry->Data->iconInteract ? entry->Data->iconInteract : kUse);
}
