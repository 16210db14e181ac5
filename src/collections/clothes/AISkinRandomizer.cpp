/*
 * Draws a skin and wings for each bot, independently, so two bots may look the same. Both lists
 * must have entries, as the picks are used without a check.
 */
#include "collections/clothes/AISkinRandomizer.h"

#include "collections/clothes/WingHolder.h"
#include "engine/maths/Random.h"
#include "gameplay/bots/ClimberAIBase.h"

void AISkinRandomizer::RandomizeAll(RaceIconBar* bar) const {
  for (std::size_t i = 0; i < m_bots.size(); ++i) {
    const SkinShopData& skin = *Random::Pick(*m_skins);
    const WingDisplayData& wings = *Random::Pick(*kWings);
    if (auto* figure = m_bots[i]->FindBelow<Figure>(Search::All)) figure->Show(skin.Model());
    if (auto* climber = m_bots[i]->Find<ClimberAIBase>()) climber->ApplySkin(skin);
    // A skin with m_wingAvailable set gets no wings, and so none of their speed either.
    m_bots[i]->GetOrAdd<WingHolder>().Wear(skin.m_wingAvailable ? nullptr : &wings);
    // The bot's place in the list is also its place on the bar, so both must have the same order.
    if (bar) bar->SetFace(static_cast<int>(i), skin.m_displayIcon);
  }
}
