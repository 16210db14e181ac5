/*
 * Shows and settles the price and gifts of a rebirth. The requirement panel turns the creature
 * names for a rebirth into indices, draws them and checks them along with the money; ApplyRebirth
 * then takes the money and the creatures at home. The other two displays show the reward in money
 * and in slots, and the popup reads and raises the stored count.
 */
#include "games/lucky_block/Lucky_Rebirth.h"

#include "games/lucky_block/Lucky_Data.h"
#include "ui/money/ShortNumber.h"

// --- What it costs ---

void Lucky_RebirthRequirementPanel::Build() {
  Rect::Of(*this).Hang(At::Across(), {0, 236});
  m_moneyBar = Add<ProgressBar>("Money", {.at = At::Top(), .size = {520, 56}, .colour = Colours::Gold});
  Add<Row>("Creatures", {.at = At::Bottom(), .gap = 14}, [this] {
    for (int i = 0; i < kMostCreatures; ++i) {
      Place place;
      // The place is filled through the reference while Add runs, so it must be complete before
      // push_back copies it below.
      place.place = Add<Column>("Creature", {.size = {190, 160}, .gap = 0}, [&place] {
                      place.picture = Add<Image>({.size = Vec2(124)});
                      place.name = Add<Text>({.size = {190, 32}, .textSize = 24, .colour = Colours::Ink});
                    }).object();
      m_places.push_back(place);
    }
  });
}

void Lucky_RebirthRequirementPanel::Refresh(int rebirth) {
  m_required.clear();
  for (const std::string& name : Lucky_DataController::NeededForRebirth(rebirth)) {
    const auto& all = Creature::All();
    // Creatures are kept by their position in Creature::All(), the first being 0. Each name must
    // be in that list: a missing one would give an index past its end, which is used below.
    m_required.push_back(static_cast<int>(std::ranges::find(all, name, &Creature::name) - all.begin()));
  }
  for (std::size_t i = 0; i < m_places.size(); ++i) {
    const bool shown = i < m_required.size();
    m_places[i].place->SetActive(shown);
    // Places are made once in Build; those beyond the required creatures are only hidden, and may
    // serve a later rebirth.
    if (!shown) continue;
    const Creature& creature = Creature::All()[static_cast<std::size_t>(m_required[i])];
    m_places[i].picture->SetSprite("model/creatures/" + creature.model);
    m_places[i].name->SetText(creature.name);
  }
  RefreshProgress();
}

bool Lucky_RebirthRequirementPanel::IsMet() {
  // With no creatures required, the money alone decides.
  return m_coinMoney->m_totalMoney >= m_requiredMoney &&
         std::ranges::all_of(m_required, [this](int creature) { return Has(creature); });
}

void Lucky_RebirthRequirementPanel::RefreshProgress() {
  const double money = m_coinMoney->m_totalMoney;
  m_moneyBar->Label().Format("<icon=coin> {} / {}", ShortNumber(money), ShortNumber(m_requiredMoney));
  // 250 of 1000 fills a quarter, and 3000 of 1000 stays at full. The required money must be above
  // zero, as it divides.
  m_moneyBar->SetValue(static_cast<float>(std::clamp(money / m_requiredMoney, 0.0, 1.0)));
  // Owned creatures show in their colours, the others as black shapes. Both sizes bound the loop,
  // since the two lists are filled apart from each other.
  for (std::size_t i = 0; i < m_required.size() && i < m_places.size(); ++i)
    m_places[i].picture->SetColour(Has(m_required[i]) ? Colours::White : Colours::Black);
}

void Lucky_RebirthRequirementPanel::ApplyRebirth(int /*rebirth*/) {
  m_coinMoney->ResetMoney();
  m_playerBase->ClearAllSlots();
  // Saved after the clearing; the other way round the old creatures would be stored and come back.
  for (const auto& slot : m_playerBase->m_owningSlots) PlinthBrainrot_DataController::SaveSlot(*slot);
}

// --- What it gives ---

void Lucky_MoneyDisplay::Build() {
  Rect::Of(*this).Hang(At::Across(), {0, 50});
  m_moneyText = Add<Text>({.textSize = 40, .colour = Colours::Gold});
}

void Lucky_MoneyDisplay::Refresh(int /*rebirth*/) {
  m_moneyText->Format("+<icon=coin> {}", ShortNumber(m_moneyAmount));
}

int Lucky_SlotUnlockDisplay::SlotsLeft() {
  const Brainrot_BaseManager& base = *PlinthBrainrot_DataController::Instance->m_playerBase;
  // A base of 10 slots with 6 in use has 4 left to unlock.
  return static_cast<int>(base.m_owningSlots.size()) - base.m_currentSlots;
}

void Lucky_SlotUnlockDisplay::Build() {
  Rect::Of(*this).Hang(At::Across(), {0, 50});
  m_slotText = Add<Text>({.textSize = 40, .colour = Colours::Lime});
}

void Lucky_SlotUnlockDisplay::Refresh(int /*rebirth*/) {
  // Near the end a rebirth gives only what is left, and at 0 the display hides itself.
  const int more = std::min(SlotsLeft(), kSlots);
  object().SetActive(more > 0);
  m_slotText->Format("+{} slots at home", more);
}

void Lucky_SlotUnlockDisplay::ApplyRebirth(int /*rebirth*/) {
  // The number is taken once, before the first unlock. Asked again in each round, SlotsLeft could
  // shrink along with i and end the loop too soon.
  for (int i = std::min(SlotsLeft(), kSlots); i > 0; --i) PlinthBrainrot_DataController::Instance->UnlockNextSlot();
}

// --- The smaller one ---

int Lucky_RebirthPopup::RebirthCount() const { return Lucky_DataController::RebirthCount(); }
// The new count is stored at once, and the next requirements are looked up by it.
void Lucky_RebirthPopup::Rebirth() { Lucky_DataController::SetRebirthCount(RebirthCount() + 1); }
