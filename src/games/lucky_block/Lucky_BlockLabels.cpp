/*
 * Shows two labels above a block: a health bar with a title, and the icon of an event. Both are
 * lent by the pool: Show places and opens one, Release gives it back. The bar can also leave
 * through Hide, which shrinks it first and then calls Release; in between, SetHp slides or sets
 * its value.
 */
#include "games/lucky_block/Lucky_BlockLabels.h"

#include "engine/effects/Billboard.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/time/Tween.h"
#include "games/lucky_block/Lucky_Data.h"
#include "games/lucky_block/Lucky_PoolController.h"

namespace {
constexpr float kPopSeconds = 0.08f;
}

void Lucky_UIWorldPlinth::Build() {
  With<Billboard>();
  Object& body = AddObject("Body");
  render = body.transform();
  const Inside inside(body);
  Add<WorldCanvas>("Canvas", {.turn = {0, 180, 0}, .size = {300, 110}, .unit = 0.008f}, [this] {
    Add<Column>({.at = At::Bottom(0), .gap = 2}, [this] {
      titleText = Add<Text>({.textSize = 36});
      bar = Add<ProgressBar>({.size = {240, 46}});
    });
  });
}

void Lucky_UIWorldPlinth::Show(Vec3 at, const std::string& title) {
  StopTweens(*render);
  transform().SetPosition(at);
  titleText->SetText(title);
  object().SetActive(true);
  Tween(*render).ScaleTo(1).From(0.01f).For(kPopSeconds);
}

void Lucky_UIWorldPlinth::SetHp(int from, int to, int most, bool animated) {
  // Stopped even when the new value is set at once, as an older slide would overwrite it.
  hpTween.Stop();
  if (!animated) return ShowHp(to, most);
  hpTween = Tween(*this, static_cast<float>(from), static_cast<float>(to), [this, most](float hp) {
              ShowHp(static_cast<int>(hp), most);
            }).For(kPopSeconds);
}

void Lucky_UIWorldPlinth::ShowHp(int hp, int most) {
  // With hp at -2 of 10 the label reads 0/10, and the share of -0.2 is clamped to an empty bar.
  bar->Label().Format("{}/{}", std::max(hp, 0), most);
  bar->SetValue(std::clamp(static_cast<float>(hp) / static_cast<float>(most), 0.0f, 1.0f));
}

void Lucky_UIWorldPlinth::Hide() {
  Tween(*render).ScaleTo(0.01f).For(kPopSeconds).Ease(Ease::InBack).OnDone([self = Ref(*this)] {
    // The bar may have been destroyed during the shrinking.
    if (self) self->Release();
  });
}

void Lucky_UIWorldPlinth::Release() {
  // Ends a slide or a shrinking that could otherwise reach into the bar's next loan.
  object().StopAll();
  Lucky_PoolController::Instance->Return(*this);
}

void Lucky_UIEvent::Build() {
  icon = Add<SpriteRenderer>("Icon", {.sprite = "rainbow", .height = 0.7f});
  icon->With<Billboard>();
}

void Lucky_UIEvent::Show(Vec3 at, Brainrot_EventAdminType type) {
  transform().SetPosition(at);
  icon->SetSprite(Lucky_DataController::GetEventData(type).creature.icon);
  object().SetActive(true);
  Tween(icon->transform()).ScaleTo(1).From(0.01f).For(kPopSeconds);
}

void Lucky_UIEvent::Release() { Lucky_PoolController::Instance->Return(*this); }
