/*
 * Fills a bar while the zone reports the player inside and calls a giant when it is full.
 * SetFilling starts and ends this, also when the component is turned off.
 */
#include "games/money_run/screen/G67_ProgressBarUI.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "games/money_run/bridge/G67_SummonZone.h"
#include "games/money_run/giants/G67_EnemyManager.h"

void G67_ProgressBarUI::Build(const Settings& settings) {
  constexpr Vec2 kSize{360, 44};
  Rect::Of(*this).Hang(settings.at, kSize);
  m_bar = Add<ProgressBar>("Bar", {.size = kSize, .colour = Colours::Cyan, .text = "Calling a giant..."});
  m_bar->object().SetActive(false);
}

void G67_ProgressBarUI::Follow(G67_SummonZone& zone) {
  zone.OnPlayerInSummonZone.Add(*this, &G67_ProgressBarUI::SetFilling);
}

void G67_ProgressBarUI::SetFilling(bool fills) {
  m_fills = fills;
  // Time already spent isn't kept: who steps out after two seconds waits the full three again.
  m_fill = 0;
  m_bar->SetValue(0);
  m_bar->object().SetActive(fills);
}

void G67_ProgressBarUI::Frame() {
  if (!m_fills) return;
  m_fill += Time::Delta() / kSeconds;
  m_bar->SetValue(std::min(m_fill, 1.0f));
  if (m_fill < 1) return;
  // Filling ends before the call, so a full bar brings one giant and not one each frame.
  SetFilling(false);
  G67_EnemyManager::Instance->SpawnTroll();
  OnFilled.Raise();
}
