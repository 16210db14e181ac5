/*
 * Shows the album as a grid of cards below a larger preview of the chosen creature. Build makes
 * the dialog and a card to copy from; Init makes one copy for each creature, in the order of their
 * ids. A press on a card and an unlock reported by CollectibleManager both end in Select.
 * CollectibleManager::Instance must be set before Init runs.
 */
#include "collections/album/BrainrotListPopup.h"

#include "collections/album/CollectibleCounterText.h"
#include "core/AnalyticsTracker.h"
#include "core/ads/AdsManager.h"
#include "engine/interface/ScrollView.h"
#include "ui/AnimatedTextFormatter.h"

// --- A card ---

void CollectibleListButton::Build() {
  constexpr Vec2 kSize{178, 190};
  Rect::Of(*this).Hang({}, kSize);
  m_btn = Add<ButtonEffectLogic>("Choose", {.size = kSize, .colour = Colours::Cloud});
  const Inside inside(*m_btn);
  m_image = Add<Image>("Creature", {.at = {0, 16}, .size = Vec2(136)});
  m_rarity = Add<Text>("Rarity", {.at = At::Bottom(14), .size = {166, 30}, .textSize = 25});
}

void CollectibleListButton::Setup(int id) {
  const CollectibleData& data = CollectibleManager::Instance->At(id);
  m_id = id;
  m_image->SetSprite(data.m_sprite);
  AnimatedTextFormatter::SetRarityText(*m_rarity, *data.m_rarity);
  // The number is read from m_id when the press comes. Init calls Setup on the copies, not on the
  // template, so each handler belongs to its own card.
  m_btn->OnClick.Add(*this, [this] { OnClicked.Raise(m_id); });
}

// --- The album ---

void BrainrotListPopup::Build() {
  AddDialog({.title = "Album", .colour = Colours::Blue, .gap = 14}, [this] {
    Add<Row>("Chosen", {.gap = 24}, [this] {
      m_image = Add<Image>("Preview", {.size = Vec2(170)});
      Add<Column>({.gap = 8}, [this] {
        m_nameText = Add<Text>("Name", {.size = {360, 50}, .textSize = 42});
        m_rarityText = Add<Text>("Rarity", {.size = {360, 40}, .textSize = 34});
        Add<Text>("Found", {.size = {360, 38}, .textSize = 32, .colour = Colours::Slate})
            .With<CollectibleCounterText>();
      });
    });
    m_buttonParent =
        Add<ScrollView>("Creatures", {.size = {580, 560}, .gap = 10, .padding = 10, .columns = 3}).Contents().object();
  });
  const AsTemplate templates;
  m_buttonTemplate = Add<CollectibleListButton>("Creature");
}

void BrainrotListPopup::Init() {
  CollectibleManager& album = *CollectibleManager::Instance;
  for (int id = 0; id < album.Total(); ++id) {
    auto& button = Copy(*m_buttonTemplate, CopyTo{.parent = m_buttonParent.Get()});
    button.Setup(id);
    button.SetUnlocked(album.IsUnlocked(id));
    button.OnClicked.Add(*this, &BrainrotListPopup::Select);
    m_buttonList.emplace_back(button);
  }
  // Listening starts once the cards exist, because the handler looks one up by its id.
  album.OnBrainrotUnlocked.Add(*this, [this](int id) {
    Button(id).SetUnlocked(true);
    Select(id);
  });
  // Gives the preview something to show before the first press; the album therefore expects at
  // least one creature.
  Select(0);
}

// The popup closes first, so the ad is asked for when the album is already gone.
void BrainrotListPopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

// Takes creatures that haven't been found, too: their picture is black, but name and rarity are
// still written out.
void BrainrotListPopup::Select(int id) {
  const CollectibleManager& album = *CollectibleManager::Instance;
  const CollectibleData& data = album.At(id);
  m_image->SetSprite(data.m_sprite);
  m_image->SetColour(album.IsUnlocked(id) ? Colours::White : Colours::Black);
  m_nameText->SetText(data.m_name);
  AnimatedTextFormatter::SetAnimatedRarityText(*m_rarityText, *data.m_rarity);
}
