/*
 * Builds a column of hidden toast slots, and keeps a single instance for all callers.
 */
#include "ui/UINotify.h"

#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"

namespace {
constexpr int kSlots = 3;
}  // namespace

void UINotify::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Toasts", {.at = At::Top(230), .gap = 14}, [this] {
    for (int i = 0; i < kSlots; ++i) {
      // Both lists grow by one in each round, so an index means the same toast in notifies and
      // txtNotifies.
      auto& toast = Add<Row>("Toast", {.padding = 22, .colour = Colours::Ink.WithAlpha(0.85f), .box = {.round = 40}},
                             [this] { txtNotifies.emplace_back(Add<Text>({.textSize = 38})); });
      toast.object().SetActive(false);
      notifies.emplace_back(toast.object());
    }
  });
}

void UINotify::Wake() {
  // A later instance takes its whole object with it; the first stays in charge.
  if (Instance) return object().Destroy();
  Instance = *this;
}
