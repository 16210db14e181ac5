/*
 * Shows every kind of creature as a card, and fills in the colours of those the player has had in
 * the mutation whose tab is chosen. Wake makes the cards and connects the tabs; ShowMutation
 * passes a newly chosen mutation to all cards, and each card asks Pilferix_DataManager whether it
 * was collected. The colour of a card's picture holds the answer, and MarkTab counts the coloured
 * ones for the line above the list. So the cards have to be repainted before MarkTab runs.
 */
#include "games/base_stealing/popups/CollectionPopup.h"

#include "core/AnalyticsTracker.h"
#include "core/ads/AdsManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"

namespace {

// Build makes the tab buttons in this order and Wake ties button i to row i, so a new row gets its
// tab without further changes.
constexpr struct {
  Brainrot_Mutation mutation;
  const char* name;
  Colour colour, picture;  // of its name, and laid over the creature
} kTabs[] = {{Brainrot_Mutation::Default, "Default", Colours::White, Colours::White},
             {Brainrot_Mutation::Gold, "Gold", {1, 0.6f, 0}, {1, 0.82f, 0.3f}},
             {Brainrot_Mutation::Diamond, "Diamond", {0, 1, 1}, {0.55f, 0.95f, 1}},
             {Brainrot_Mutation::RainBow, "Rainbow", {1, 0, 0.2f}, {1, 0.6f, 0.9f}}};

// The numeric value of brainrotRarity is the index into this table, so the rows follow the order
// of that enum and each of its values needs one.
constexpr struct {
  const char* name;
  Colour colour;
} kRarityNames[] = {{"Common", {0, 1, 0}},
                    {"Rare", {0.3f, 0.5f, 1}},
                    {"Elite", {0.85f, 0.3f, 0.8f}},
                    {"Legendary", {1, 0.92f, 0.016f}},
                    {"Ancient", {0.95f, 0.25f, 0.2f}},
                    {"<wave>Divine", Colours::White},
                    {"<rainbow>Secret", Colours::White}};

// The search result is dereferenced as it is, so a mutation needs a row in kTabs before it may be
// passed in.
const auto& TabOf(Brainrot_Mutation mutation) {
  return *std::ranges::find_if(kTabs, [mutation](const auto& tab) { return tab.mutation == mutation; });
}

}  // namespace

// --- A creature ---

void Collection_BrainrotItem::Build() {
  Rect::Of(*this).Hang({}, {178, 260});
  Add<Image>({.at = At::Fill(), .colour = Colours::Slate, .box = {.round = 20}});
  itemImage = Add<Image>("Picture", {.at = At::Top(8), .size = Vec2(130)});
  nameItemText =
      Add<Text>("Name", {.at = At::AcrossBottom(6, 62), .size = {0, 54}, .text = " ", .textSize = 22, .wrap = true});
  rarityText = Add<Text>("Rarity", {.at = At::AcrossBottom(6, 34), .text = " ", .textSize = 22});
  mutationText = Add<Text>("Mutation", {.at = At::AcrossBottom(6, 8), .text = " ", .textSize = 22});
}

void Collection_BrainrotItem::Init(int id) {
  // Has to be set before SetMutation below, which looks up the collection by this id.
  m_id = id;
  const Pilferix::Brainrot& kind = Pilferix_DataManager::Instance->GetBrainrot(id);
  const auto& rarity = kRarityNames[static_cast<std::size_t>(kind.brainrotRarity)];
  nameItemText->SetText(kind.brainrotName);
  itemImage->SetSprite(kind.brainrotIcon);
  rarityText->SetText(rarity.name);
  rarityText->SetColour(rarity.colour);
  SetMutation(Brainrot_Mutation::Default);
}

void Collection_BrainrotItem::SetMutation(Brainrot_Mutation mutation) {
  m_mutation = mutation;
  mutationText->SetText(TabOf(mutation).name);
  mutationText->SetColour(TabOf(mutation).colour);
  RefreshCollected();
}

// Tells from the picture whether the creature was collected. This works because RefreshCollected
// paints black only what is lacking, so no row of kTabs may have black as its picture colour.
bool Collection_BrainrotItem::ShowsColours() const { return itemImage->GetColour() != Colours::Black; }

void Collection_BrainrotItem::RefreshCollected() {
  const bool had = Pilferix_DataManager::Instance->IsInCollection(m_id, static_cast<int>(m_mutation));
  itemImage->SetColour(had ? TabOf(m_mutation).picture : Colours::Black);
}

// --- The popup ---

void CollectionPopup::Build() {
  AddDialog({.title = "Collection", .colour = Colours::Teal, .gap = 14}, [this] {
    Add<Row>({.gap = 6}, [this] {
      for (const auto& tab : kTabs)
        mutationButton.emplace_back(
            Add<ButtonEffectLogic>(tab.name, {.size = {140, 64}, .text = tab.name, .textSize = 23}));
    });
    m_count = Add<Text>("Count", {.text = " ", .textSize = 28, .colour = Colours::Slate});
    scrollRect = Add<ScrollView>("Creatures", {.size = {580, 700}, .gap = 12, .padding = 6, .columns = 3});
  });
}

void CollectionPopup::Wake() {
  BasePopup::Wake();
  Pilferix_DataManager& data = *Pilferix_DataManager::Instance;
  {
    const Building building;
    const Inside list(scrollRect->Contents());
    // Cards are made in the order of the ids, so m_items[id] is the card of creature id. The
    // OnCollected handler finds its card that way.
    for (int id = 0; id < static_cast<int>(data.brainrotData.brainrots.size()); ++id) {
      m_items.emplace_back(Add<Collection_BrainrotItem>("Creature"));
      m_items.back()->Init(id);
    }
  }
  for (std::size_t i = 0; i < mutationButton.size(); ++i)
    mutationButton[i]->OnClick.Add(*this, [this, i] { ShowMutation(kTabs[i].mutation); });
  // The mutation that was collected is ignored, as the card asks again for the one on show. A gold
  // creature collected while the Default tab is open leaves its card as it was.
  data.OnCollected.Add(*this, [this](int id, int) {
    m_items.at(static_cast<std::size_t>(id))->RefreshCollected();
    MarkTab();
  });
  MarkTab();
}

void CollectionPopup::ShowMutation(Brainrot_Mutation mutation) {
  // Stores the new mutation and compares the old one with it, so a tap on the tab that is already
  // open keeps the scroll position.
  if (std::exchange(m_mutation, mutation) == mutation) return;
  scrollRect->SetPosition(1);
  for (const auto& item : m_items) item->SetMutation(mutation);
  MarkTab();
}

void CollectionPopup::MarkTab() {
  for (std::size_t i = 0; i < mutationButton.size(); ++i)
    mutationButton[i]->SetColour(kTabs[i].mutation == m_mutation ? Colours::Green : Colours::Grey);
  // Counts for the open tab alone: with 40 cards, 3 of them coloured, it reads "3 of 40".
  m_count->Format("{} of {}", std::ranges::count_if(m_items, [](const auto& item) { return item->ShowsColours(); }),
                  m_items.size());
}

void CollectionPopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}
