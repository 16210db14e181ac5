#include "games/colour_bridge/BridgeGameUI.h"

#include "core/sound/AudioManager.h"
#include "engine/interface/Lists.h"
#include "engine/interface/Tweens.h"
#include "engine/scenes/Scene.h"
#include "games/colour_bridge/Bridge_GameManager.h"
#include "games/colour_bridge/Bridge_TeleportZone.h"

void BridgeGameUI::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  const Colour dark = Colours::Ink.WithAlpha(0.85f);
  auto& info = Add<Image>(
      "Colour", {.at = At::Top(-m_hiddenY), .size = {400, 104}, .colour = dark, .box = {.round = 30, .rim = 5}},
      [this] {
        m_colorSwatch =
            Add<Image>("Swatch", {.at = At::Left(18), .size = Vec2(74), .box = {.round = 18, .depth = 8, .rim = 4}});
        m_colorNameText = Add<Text>("Name", {.at = At::Left(108), .size = {190, 70}, .textSize = 56});
        m_countdownText = Add<Text>("Countdown", {.at = At::Right(18), .size = {80, 90}, .textSize = 84});
      });
  m_advice = Add<NoticePlate>("Advice", {.at = At::Bottom(96), .text = "Stand on it!", .icon = "hand", .textSize = 44});
  m_advice->Hide();
  m_infoCanvasGroup = info.With<Group>();
  m_infoCanvasGroup->SetAlpha(0);
  m_infoCanvasGroup->BlockPointers(false);
  auto& teleport = Add<Column>("Teleport", {.at = At::Bottom(420), .gap = 10}, [this] {
    Add<NoticePlate>({.text = "Hold on..."});
    m_teleportFillBar = Add<ProgressBar>({.size = {320, 34}, .colour = Colours::Cyan});
  });
  m_teleportPanel = teleport.object();
}

void BridgeGameUI::Begin() {
  if (const auto& manager = Bridge_GameManager::Instance) {
    m_duration = manager->m_countdownDuration;
    manager->OnTurnStart.Add(*this, &BridgeGameUI::ShowTurn);
    manager->OnCountdownTick.Add(*this, &BridgeGameUI::UpdateCountdown);
    manager->OnTurnHide.Add(*this, &BridgeGameUI::HideInfo);
  }
  Bridge_TeleportZone::OnCountdownStart->Add(*this, &BridgeGameUI::ShowTeleportPanel);
  Bridge_TeleportZone::OnCountdownTick->Add(*this, &BridgeGameUI::SetTeleportFill);
  Bridge_TeleportZone::OnCountdownCancel->Add(*this, &BridgeGameUI::HideTeleportPanel);
  HideTeleportPanel();
}

void BridgeGameUI::Slide(float y, float alpha, Ease ease) {
  m_slide.Stop();
  m_fade.Stop();
  m_slide = Tween(m_infoCanvasGroup->rect()).MoveToY(y).For(m_animDuration).Ease(ease);
  m_fade = Tween(*m_infoCanvasGroup).FadeTo(alpha).For(m_animDuration).Ease(ease);
}

void BridgeGameUI::ShowTurn(Colour colour, const std::string& name) {
  m_colorSwatch->SetColour(colour);
  m_colorNameText->SetText(name);
  m_countdownText->SetColour(m_countdownSafeColor);
  m_infoCanvasGroup->rect().SetAnchoredY(m_hiddenY);
  m_infoCanvasGroup->SetAlpha(0);
  Slide(m_showY, 1, Ease::OutCubic);
  m_advice->object().SetActive(m_advised++ < kAdvised);
  AudioManager::Play("colour-called");
}

void BridgeGameUI::HideInfo() {
  Slide(m_hiddenY, 0, Ease::InCubic);
  m_advice->Hide();
}

void BridgeGameUI::SetInfoVisible(bool visible) {
  if (visible) return;
  m_advice->Hide();
  m_slide.Stop();
  m_fade.Stop();
  m_infoCanvasGroup->SetAlpha(0);
}

void BridgeGameUI::UpdateCountdown(float left) {
  constexpr int kTicks = 3;  // the last seconds can be heard
  const int seconds = static_cast<int>(std::ceil(m_duration * left));
  m_countdownText->SetColour(left < m_dangerThreshold ? m_countdownDangerColor : m_countdownSafeColor);
  if (std::exchange(m_seconds, seconds) == seconds) return;
  m_countdownText->SetText(std::to_string(seconds));
  if (seconds > 0 && seconds <= kTicks) AudioManager::Play("tick");
}

void BridgeGameUI::ShowTeleportPanel() {
  m_teleportPanel->SetActive(true);
  SetTeleportFill(0);
}
