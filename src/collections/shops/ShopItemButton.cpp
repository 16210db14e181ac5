/*
 * Adds a lock with a count of advertisements, and a check mark, to the plain card. The shop sets
 * ownership through SetState and the marks through SetChosen, while UpdateProgress keeps the
 * count.
 */
#include "collections/shops/ShopItemButton.h"

#include "core/Utils_UIController.h"
#include "engine/scenes/Scene.h"

namespace {
constexpr Vec2 kSize{118, 118};
}

void ShopItemButton::Build() {
  DisplayItemButton::Build({.size = kSize});
  const Inside inside(*m_selectButton);
  const List::Settings lock{.at = At::BottomRight(-4, -2),
                            .size = {0, 40},
                            .gap = 2,
                            .padding = 8,
                            .colour = Colours::Slate,
                            .box = {.round = 20}};
  m_lockedGraphics = Add<Row>("Locked", lock, [this] {
                       Add<Image>({.size = {26, 26}, .sprite = "film"});
                       m_adsLeft = Add<Text>({.textSize = 26});
                     }).object();
  m_wornGraphics = Add<Image>("Worn", {.at = At::BottomRight(-6, -4), .size = {46, 46}, .sprite = "check"}).object();
}

void ShopItemButton::SetState(int index, bool purchased) {
  // Index() returns this, so the shop sets it before it adds the card to the tracker as a
  // listener.
  m_index = index;
  // The lock tells of advertisements, so it stays away when reward buttons are off, even if the
  // item isn't owned.
  m_lockedGraphics->SetActive(!purchased && Utils_UIController::on_off_reward_button());
}

void ShopItemButton::SetChosen(bool worn, bool shown) {
  m_wornGraphics->SetActive(worn);
  // Worn and shown are independent: the player can look at one item while he has another on.
  m_selectButton->SetColour(shown ? Colours::Yellow : Colours::Cloud);
}

void ShopItemButton::UpdateProgress(int current, int required) {
  m_adsLeft->Format("{0}", required - current);
  // With 1 of 3 seen the card says 2; at 3 of 3 the lock goes. Only SetState brings it back.
  if (current >= required) m_lockedGraphics->SetActive(false);
}
