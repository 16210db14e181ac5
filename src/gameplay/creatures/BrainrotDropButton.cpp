#include "gameplay/creatures/BrainrotDropButton.h"

#include "core/ads/AdRoom.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "ui/markers/IndicatorController.h"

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
  constexpr float kAbove = AdRoom::kBottom + 175;  // there is room for the name of what he could use, too
  BrainrotCarrier* player = BrainrotInteractUsers::Player();
  player->m_stackedCarrierGear->OnEquipState.Add(*this, [this](bool carrying) {
    m_button->object().SetActive(carrying);
    if (m_toolbar) m_toolbar->SetActive(!carrying);
    // Who wants one more that lies behind him shall not drop the others.
    if (const auto offers = IndicatorController::Instance)
      offers->clickButtonIndicator->freeAtBottom = carrying ? kAbove : 0;
  });
  m_button->OnClick.Add(*player, &BrainrotCarrier::UnequipCarrierIfEquipped);
}
