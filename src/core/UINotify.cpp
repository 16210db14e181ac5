#include "core/UINotify.h"

#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"
#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr int kSlots = 3;
constexpr float kTop = 230;

// Over a popup, a rectangle would hide them: then they show below it.
class ClearOfRectangle : public Component {
 protected:
  void Frame() override {
    const bool hidden = AdsManager::mrec_status == ads_status::showing;
    object().rect()->SetAnchoredY(-(hidden ? AdRoom::kTop : kTop));
  }
};

}  // namespace

void UINotify::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Toasts", {.at = At::Top(kTop), .gap = 14}, [this] {
    for (int i = 0; i < kSlots; ++i) {
      auto& toast = Add<Row>("Toast", {.padding = 22, .colour = Colours::Ink.WithAlpha(0.85f), .box = {.round = 40}},
                             [this] { txtNotifies.emplace_back(Add<Text>({.textSize = 38})); });
      toast.object().SetActive(false);
      notifies.emplace_back(toast.object());
    }
  }).With<ClearOfRectangle>();
}

void UINotify::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
}
