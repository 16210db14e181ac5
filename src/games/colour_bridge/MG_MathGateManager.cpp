/*
 * Walks an index along the gates: passing the gate it points at moves it on, passing another does
 * nothing, and a reset draws new sums and goes back to 0.
 */
#include "games/colour_bridge/MG_MathGateManager.h"

#include "core/sound/AudioManager.h"

void MG_MathGateManager::OnGatePassed(const MG_MathGate& gate) {
  // The bounds come first, since an empty list leaves the index at 0 with no gate to compare.
  if (m_current >= GateCount() || gates[static_cast<std::size_t>(m_current)] != &gate) return;
  // With 3 gates the last pass takes 2 to 3 and back to 0, without the sound; the sums stay until
  // ResetGates.
  if (++m_current == GateCount())
    m_current = 0;
  else
    AudioManager::Play(passAudio);
  UpdateVisible();
}

void MG_MathGateManager::ResetGates() {
  m_current = 0;
  for (const auto& gate : gates) gate->Generate();
  UpdateVisible();
  OnGatesReset->Raise();
}

void MG_MathGateManager::UpdateVisible() const {
  for (int i = 0; i < GateCount(); ++i) gates[static_cast<std::size_t>(i)]->SetVisible(i == m_current);
}
