/*
 * Shows a bar that fills over kSeconds while a summon zone reports the player in it, then spawns a
 * troll and raises OnFilled. Zones start and stop it through SetFilling, which also empties it, so
 * a filling that was broken off begins again from nothing.
 */
#include "games/money_run/G67_ProgressBarUI.h"

#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "games/money_run/G67_EnemyManager.h"
#include "games/money_run/G67_SummonZone.h"

void G67_ProgressBarUI::Build(const Settings& settings) {
  constexpr Vec2 kSize{360, 44};
  Rect::Of(*this).Hang(settings.at, kSize);
  auto& empty =
      Add<Image>("Empty", {.at = At::Fill(), .colour = Colours::Ink.WithAlpha(0.75f), .box = {.round = 22}}, [this] {
        _processBar = Add<Image>("Full", {.at = At::Fill(5), .colour = Colours::Cyan, .box = {.round = 17}});
        _processBar->SetFilling(Filling::LeftToRight);
        Add<Text>({.at = At::Fill(), .text = "Calling a giant...", .textSize = 28});
      });
  m_shown = empty.object();
  // Only this child is hidden. The component stays on, so Frame can go on running.
  m_shown->SetActive(false);
}

void G67_ProgressBarUI::Follow(G67_SummonZone& zone) {
  zone.OnPlayerInSummonZone.Add(*this, &G67_ProgressBarUI::SetFilling);
}

void G67_ProgressBarUI::SetFilling(bool fills) {
  m_fills = fills;
  m_fill = 0;
  _processBar->SetFill(0);
  m_shown->SetActive(fills);
}

void G67_ProgressBarUI::Frame() {
  if (!m_fills) return;
  m_fill += Time::Delta() / kSeconds;
  _processBar->SetFill(std::min(m_fill, 1.0f));
  if (m_fill < 1) return;
  // Stopping comes first, so that one filling calls one giant: m_fills stays false until
  // SetFilling(true) comes again.
  SetFilling(false);
  G67_EnemyManager::Instance->SpawnTroll();
  OnFilled.Raise();
}
