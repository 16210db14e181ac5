#include "gameplay/creatures/BrainrotDropButton.h"

#include "core/ads/AdRoom.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"

void BrainrotDropButton::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  // Above a banner, and between the stick and the jump button: nobody shall press it by mistake.
  m_button = Add<ButtonEffectLogic>("Drop", {.at = At::Bottom(AdRoom::kBottom + 6, 48),
                                             .size = {190, 84},
                                             .text = "Drop",
                                             .icon = "hand",
                                             .colour = Colours::Coral});
  m_button->object().SetActive(false);
}

void BrainrotDropButton::Init() {
  BrainrotCarrier* player = BrainrotInteractUsers::Player();
  player->m_stackedCarrierGear->OnEquipState.Add(*this, [this](bool carrying) {
    m_button->object().SetActive(carrying);
    if (m_toolbar) m_toolbar->SetActive(!carrying);
  });
  m_button->OnClick.Add(*player, &BrainrotCarrier::UnequipCarrierIfEquipped);
}
