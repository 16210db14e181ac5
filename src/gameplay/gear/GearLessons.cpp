/*
 * Two steps that look at the shop and the gear anew on each update, and move the pointing hand to
 * what has to be tapped next. They store no progress, so a player who closes the shop or wanders
 * off is simply led on from where he is. The gear is known only by its id, in the saved entries
 * for buying and on the character for wearing.
 */
#include "gameplay/gear/GearLessons.h"

#include "characters/player/PlayerSpawnReset.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

// --- Buying ---

bool BuyGearStep::IsDone() {
  const GearEntry* gear = GearDataManager::GetEntry(m_gearId);
  return gear && gear->IsUnlocked;
}

void BuyGearStep::OnUpdate(float /*dt*/) {
  if (IsDone()) return Complete(true, 0);
  if (m_shop->isShow) {
    for (const GearShopItemUI* row : m_shop->object().FindAllBelow<GearShopItemUI>())
      if (row->GetGear() && row->GetGear()->id == m_gearId)
        TutorialHandPointer::AttachPointGesture(row->object().FindBelow<ButtonEffectLogic>()->transform());
    // In the shop the line to the stand is no longer needed; the hand stays on the row.
    return TutorialHandPointer::HideGuideLine();
  }
  const Transform& place = m_stand->posIndicator ? *m_stand->posIndicator : m_stand->transform();
  const auto& indicators = IndicatorController::Instance;
  // The hand points at the indicator only while that marks this stand; at other times just the
  // line leads there.
  if (indicators && indicators->IsAt(place))
    TutorialHandPointer::AttachPointGesture(indicators->GetIndicatorTransform());
  else
    TutorialHandPointer::HidePointGesture();
  TutorialHandPointer::ShowGuideLine(PlayerSpawnReset::Instance->Spine(), m_stand->transform());
}

void BuyGearStep::Finish() { TutorialHandPointer::HideAll(); }

// --- Wearing ---

GearBase* WearGearStep::FindGear() const {
  // Searches the character, not the toolbar. Until the gear has been made there is none, and
  // OnUpdate waits.
  for (GearBase* gear : m_toolbar->m_gearController->Character().FindAllBelow<GearBase>(Search::All))
    if (gear->id == m_gearId) return gear;
  return nullptr;
}

bool WearGearStep::IsDone() {
  const GearBase* gear = FindGear();
  return gear && gear->IsEquipped();
}

void WearGearStep::OnUpdate(float /*dt*/) {
  const GearBase* gear = FindGear();
  if (!gear) return;
  if (gear->IsEquipped()) return Complete(true, 0);
  if (m_shop && m_shop->isShow) return TutorialHandPointer::AttachPointGesture(m_shop->btnClose->transform());
  if (const Plinth_UIToolItem* button = m_toolbar->FindButton(*gear))
    TutorialHandPointer::AttachPointGesture(button->transform());
}

void WearGearStep::Finish() { TutorialHandPointer::HideAll(); }
