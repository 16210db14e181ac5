#include "ui/UINotify.h"

#include "core/AudioManager.h"
#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

namespace {
constexpr float kToastSeconds = 1.5f;
constexpr int kSlots = 3;
}  // namespace

void UINotify::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Toasts", {.at = At::Top(230), .gap = 14}, [this] {
    for (int i = 0; i < kSlots; ++i) {
      auto& toast = Add<Row>("Toast", {.padding = 22, .colour = Colours::Ink.WithAlpha(0.85f), .box = {.round = 40}},
                             [this] { txtNotifies.emplace_back(Add<Text>({.textSize = 38})); });
      toast.object().SetActive(false);
      notifies.emplace_back(toast.object());
    }
  });
}

void UINotify::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
  busy.assign(notifies.size(), false);
}

void UINotify::ShowNotify(std::string_view text) {
  const std::size_t slot = nextIndex;
  if (slot >= busy.size() || busy[slot]) return;
  busy[slot] = true;
  if (AudioManager::Instance) AudioManager::Instance->PlayNotifySound();
  txtNotifies[slot]->SetText(text);
  notifies[slot]->SetActive(true);
  Tween(notifies[slot]->transform()).ScaleTo(1).From(0.6f).For(0.25f).Ease(Ease::OutBack);
  nextIndex = (slot + 1) % busy.size();
  After(kToastSeconds, [this, slot] {
    busy[slot] = false;
    notifies[slot]->SetActive(false);
  });
}
