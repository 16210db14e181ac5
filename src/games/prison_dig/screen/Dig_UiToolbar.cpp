/*
 * Shows what he owns as a row of slots and puts purchases and meals into effect.
 * Dig_DataController holds the facts and the slots mirror them: events from g_dig come in, the
 * stored data is changed first, and then ShowTool draws the slot from it. The shovel must stand in
 * place 0 and the bag in place 1, both here and in the list of owned tools, while food follows in
 * whatever slot is free. Slots are hidden rather than removed, so a hidden one still carries its
 * last tool.
 */
#include "games/prison_dig/screen/Dig_UiToolbar.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Player.h"

namespace {

constexpr float kSlot = 86;
constexpr int kInARow = 6;  // his shovel, his bag, and all food that there is: a second row would lie on the stick

// Null for an id that is in none of the three lists. The result points into the list where it was
// found, and slots hold on to it.
const Dig_ItemTool_SO* ToolOf(int id) {
  const auto among = [id](const auto& list) -> const Dig_ItemTool_SO* {
    const auto found = std::ranges::find(list, id, [](const auto& tool) { return tool.itemId; });
    return found == list.end() ? nullptr : &*found;
  };
  if (const auto* shovel = among(Dig_DataController::Shovels())) return shovel;
  if (const auto* bag = among(Dig_DataController::Bags())) return bag;
  return among(Dig_DataController::Foods());
}

}  // namespace

// --- A slot ---

void Dig_UIItemTool::Build() {
  clickButton = With<ButtonEffectLogic>();
  clickButton->Build({.size = Vec2(kSlot), .colour = Colours::White});
  icon = Add<Image>("Tool", {.at = {0, 8}, .size = Vec2(kSlot - 20)});
  text = Add<Text>("Label", {.at = At::Bottom(6), .textSize = 24});
  // This also gives the face its first rounding and depth, so the button has to exist by now.
  ShowFrame(false);
}

// Keeps only a pointer, so the tool must outlive its use in the slot. Showing the slot is also
// what marks it as taken for TakeSlot.
void Dig_UIItemTool::Setup(const Dig_ItemTool_SO& tool, std::string_view label) {
  m_tool = &tool;
  icon->SetSprite(tool.icon);
  SetLabel(label);
  object().SetActive(true);
}

void Dig_UIItemTool::SetLabel(std::string_view label, Colour colour) {
  text->SetText(label);
  text->SetColour(colour);
}

void Dig_UIItemTool::ShowFrame(bool shown) {
  clickButton->Face()->SetBox({.round = 22, .depth = 7, .rim = shown ? 8.0f : 0, .rimColour = Colours::Usable});
}

// --- The row ---

void Dig_UiToolbar::Build() { With<Grid>().Build({.at = At::BottomLeft(20, 112), .gap = 6, .columns = kInARow}); }

void Dig_UiToolbar::Init() {
  // No slot means that his hand was emptied, which makes the shovel pulse as well as clearing the
  // frame.
  g_dig->OnToolbarSlotSelected.Add(*this, [this](Dig_UIItemTool* slot) { slot ? Select(slot) : EmptyHand(); });
  g_dig->OnToolbarItemChanged.Add(*this, &Dig_UiToolbar::OnItemChanged);
  g_dig->OnNewGame.Add(*this, &Dig_UiToolbar::Rebuild);
  // The numbers are kept because ShowTool needs them whenever it draws the bag, also after an
  // upgrade. They may arrive before the bag has a slot, hence the size check.
  g_dig->OnBagCountChanged.Add(*this, [this](int count, int places) {
    m_bagCount = count;
    m_bagPlaces = places;
    if (slots.size() > 1) ShowTool(*slots[1], slots[1]->Tool());
  });
  Rebuild();
}

// Everything is hidden first, so TakeSlot hands the slots out again from the front and they follow
// the order of the owned tools. With five slots and three tools, the last two stay hidden. At
// least one tool must be known, or there is no front slot to select.
void Dig_UiToolbar::Rebuild() {
  for (const Ref<Dig_UIItemTool>& slot : slots) slot->object().SetActive(false);
  for (const int id : Dig_DataController::GetOwnedTools())
    if (const Dig_ItemTool_SO* tool = ToolOf(id)) ShowTool(TakeSlot(), *tool);
  Select(slots.front().Get());
}

// Moves the frame only; what he holds is the player's affair. The old frame goes before the new
// one comes, so selecting the same slot twice leaves it framed.
void Dig_UiToolbar::Select(Dig_UIItemTool* slot) {
  if (selected) selected->ShowFrame(false);
  selected = slot;
  if (selected) selected->ShowFrame(true);
}

// His shovel isn't in it any more, though he didn't put it away: its slot reminds him of it.
void Dig_UiToolbar::EmptyHand() {
  constexpr float kLarger = 1.3f, kSeconds = 0.25f;
  Select(nullptr);
  Transform& shovel = slots.front()->transform();
  // A pulse cut short at, say, 1.2 would leave the slot enlarged, so it is stopped and the scale
  // put back before the next one starts.
  m_pulse.Stop();
  shovel.SetLocalScale(1);
  m_pulse = Tween(shovel).ScaleTo(kLarger).For(kSeconds).ThereAndBack();
}

// Null if he is tired and has no food. Ids from kFirstFood upwards count as food, and the first
// such slot in the row is taken.
const Dig_UIItemTool* Dig_UiToolbar::FindNeeded() const {
  if (Dig_DataController::Energy() > 0) return slots.front().Get();
  const auto food = std::ranges::find_if(slots, [](const Ref<Dig_UIItemTool>& slot) {
    return slot->IsShown() && slot->GetToolId() >= Dig_DataController::kFirstFood;
  });
  return food == slots.end() ? nullptr : food->Get();
}

// The frame goes by what is in his hand then: looking into the bag, for one, empties it again.
void Dig_UiToolbar::Tapped(Dig_UIItemTool& slot) {
  if (Dig_Player::Instance->IsDead()) return;
  Select(selected == &slot ? nullptr : &slot);
  // The tool is handed over on a second tap too, when its frame has just gone.
  Dig_Player::Instance->SetHeldItem(&slot.Tool());
}

// A hidden slot stays hidden until Setup, so set it up before asking for another, or the same one
// comes back.
Dig_UIItemTool& Dig_UiToolbar::TakeSlot() {
  for (const Ref<Dig_UIItemTool>& slot : slots)
    if (!slot->IsShown()) return *slot;
  const Inside inside(*this);
  auto& slot = Add<Dig_UIItemTool>("Slot");
  // Added once for each slot: Tapped reads the tool at the time of the tap, so a slot that is used
  // again needs no new handler.
  slot.Button().OnClick.Add(*this, [this, &slot] { Tapped(slot); });
  slots.emplace_back(slot);
  return slot;
}

// Hidden slots are passed over, or food that he has finished would still be found.
Dig_UIItemTool* Dig_UiToolbar::FindSlot(int id) const {
  for (const Ref<Dig_UIItemTool>& slot : slots)
    if (slot->IsShown() && slot->GetToolId() == id) return slot.Get();
  return nullptr;
}

void Dig_UiToolbar::ShowTool(Dig_UIItemTool& slot, const Dig_ItemTool_SO& tool) {
  Dig_DataController::DispatchByItemKind(
      &tool,
      {.shovel = [&](const auto&) { slot.Setup(tool, std::to_string(Dig_DataController::ShovelLevel() + 1)); },
       .bag =
           [&](const auto&) {
             // Setup writes in white, so the label is set a second time for its colour: 9/10 is
             // white, 10/10 red.
             slot.Setup(tool, "");
             slot.SetLabel(fmt::format("{}/{}", m_bagCount, m_bagPlaces),
                           m_bagCount < m_bagPlaces ? Colours::White : Colours::Red);
           },
       .food =
           [&](const auto&) { slot.Setup(tool, fmt::format("x{}", Dig_DataController::GetFoodCount(tool.itemId))); }});
}

// --- What he gets, and eats ---

void Dig_UiToolbar::OnItemChanged(bool gained, const Dig_ItemTool_SO& tool) { gained ? Gain(tool) : Consume(tool); }

// A new shovel or bag is in his hand at once, and so is the frame around it.
void Dig_UiToolbar::Gain(const Dig_ItemTool_SO& tool) {
  // The order matters: listeners to the upgrade run before the current tool is asked for, and
  // those to the change run last, when the owned list, slot and frame are all new.
  const auto upgrade = [&](std::size_t place, Event<>& upgraded, Event<>& changed, const auto& current) {
    upgraded.Raise();
    Dig_DataController::ReplaceOwnedTool(static_cast<int>(place), current().itemId);
    ShowTool(*slots[place], current());
    Select(slots[place].Get());
    changed.Raise();
  };
  Dig_DataController::DispatchByItemKind(
      &tool, {.shovel =
                  [&](const auto&) {
                    upgrade(0, g_dig->OnShovelUpgraded, g_dig->OnShovelChanged, Dig_DataController::GetCurrentShovel);
                  },
              .bag =
                  [&](const auto&) {
                    upgrade(1, g_dig->OnBagUpgraded, g_dig->OnBagChanged, Dig_DataController::GetCurrentBag);
                  },
              .food =
                  [&](const auto&) {
                    // Counted before it is drawn, so the first of a kind reads x1. It has no slot
                    // yet and takes a free one.
                    Dig_DataController::AddFood(tool.itemId, 1);
                    Dig_UIItemTool* slot = FindSlot(tool.itemId);
                    ShowTool(slot ? *slot : TakeSlot(), tool);
                  }});
}

void Dig_UiToolbar::Consume(const Dig_ItemTool_SO& tool) {
  Dig_DataController::ConsumeFood(tool.itemId, 1);
  // Comes before the search, so his hand is emptied even if this food has no slot.
  EmptyHand();
  Dig_UIItemTool* slot = FindSlot(tool.itemId);
  if (!slot) return;
  if (Dig_DataController::GetFoodCount(tool.itemId) > 0)
    ShowTool(*slot, tool);
  else
    slot->object().SetActive(false);
}
