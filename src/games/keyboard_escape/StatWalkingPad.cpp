/*
 * Lays out plates with a price in cups and picks the dearest one the money reaches. StatWalkingPad
 * evaluates once after Begin and again at each UpdateSaveMoney, and both ways end in Evaluate,
 * which recolours the row and raises OnNewStatSet only if the plate has changed. Plates must be
 * built before the row wakes, since Wake writes into the texts that Build creates.
 */
#include "games/keyboard_escape/StatWalkingPad.h"

#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"

void KB_StatPadEntry::Build(const Settings& settings) {
  constexpr float kWide = 2.2f, kHigh = 0.14f;
  transform().SetLocalPosition(settings.at);
  m_baseStat = settings.gives;
  m_moneyRequirement = settings.cups;
  m_renderer = With<MeshRenderer>();
  // Raised by half its height, 0.07, so that its underside lies at the plate's origin; the texts
  // float 0.02 above its top.
  m_renderer->Show(Shapes::Box({kWide, kHigh, kWide}, 0.05f).Move(kUp * (kHigh / 2)));
  // Read from above, by who comes from the desk's edge.
  Add<WorldCanvas>("Texts", {.at = {0, kHigh + 0.02f, 0}, .turn = {90, 90, 0}, .size = {210, 210}}, [this] {
    m_boostSpeedText = Add<Text>({.at = {0, 32}, .textSize = 84});
    m_requirementCupText = Add<Text>({.at = {0, -52}, .textSize = 50});
  });
}

void KB_StatPadEntry::ShowTexts() const {
  MoneyView::SetFormattedShortNumber(m_moneyRequirement, *m_requirementCupText, "<icon=trophy> {0}{1}");
  m_boostSpeedText->Format("+{0}", m_baseStat);
}

void StatWalkingPad::Wake() {
  m_money->UpdateSaveMoney.Add(*this, [this](const MoneyController& money) { Evaluate(money.m_totalMoney); });
  for (const auto& pad : m_pads) pad->ShowTexts();
}

void StatWalkingPad::Begin() {
  After(0, [this] { Evaluate(m_money->m_totalMoney); });
}

void StatWalkingPad::Evaluate(double cups) {
  // Searches from the dear end, so m_pads must be sorted by price. With prices 0, 10 and 50, 20
  // cups stop at index 1: plate 0 is unlocked, 1 current, 2 locked. Exactly 10 cups are enough for
  // plate 1, and -1 means none is reached.
  int reached = static_cast<int>(m_pads.size()) - 1;
  while (reached >= 0 && m_pads[static_cast<std::size_t>(reached)]->m_moneyRequirement > cups) --reached;
  if (std::exchange(m_current, reached) == reached) return;
  for (int i = 0; i < static_cast<int>(m_pads.size()); ++i)
    m_pads[static_cast<std::size_t>(i)]->m_renderer->SetMaterial(i < reached    ? m_unlockedMaterial
                                                                 : i == reached ? m_currentMaterial
                                                                                : m_lockedMaterial);
  if (reached >= 0) OnNewStatSet.Raise(m_pads[static_cast<std::size_t>(reached)]->m_baseStat);
}
