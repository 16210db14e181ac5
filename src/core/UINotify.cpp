/*
 * Builds a fixed set of toast plates in a column at the top of the screen and keeps that column
 * clear of other things. Each frame FindsRoom works out how far down it must start, from the state
 * of the rectangle advertisement and the card given to StandBelow.
 */
#include "core/UINotify.h"

#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"
#include "engine/scenes/Scene.h"
#include "ui/popups/NoticePlate.h"

namespace {

constexpr int kSlots = 3;
constexpr float kTop = 270, kGap = 14;

Ref<const Rect> g_card;

// Below all that has to be read, too, and below a rectangle, which would hide them.
class FindsRoom : public Component {
 protected:
  void Frame() override {
    float top = AdsManager::mrec_status == ads_status::showing ? AdRoom::kTop : kTop;
    Rect& toasts = *object().rect();
    // A card that is gone or turned off no longer pushes the toasts down.
    if (g_card && g_card->object().Active()) {
      const Rect& screen = *toasts.Parent();
      const Vec3 cardEnds = g_card->transform().ToWorld({0, g_card->Min().y, 0});
      // The card's lower edge goes through world space into the screen's own coordinates. With the
      // screen's top at 960 and that edge at 560, the toasts start at 400 + 14 = 414, unless they
      // already had to start lower.
      top = std::max(top, screen.Max().y - screen.transform().ToLocal(cardEnds).y + kGap);
    }
    NoticePlate::FindRoom(toasts, top);
  }
};

}  // namespace

void UINotify::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Toasts", {.at = At::Top(kTop), .gap = kGap}, [this] {
    for (int i = 0; i < kSlots; ++i) {
      auto& toast = Add<NoticePlate>("Toast", {.textSize = 36});
      txtNotifies.emplace_back(toast.Label());
      // Plates wait turned off until a notice needs one.
      toast.object().SetActive(false);
      notifies.emplace_back(toast.object());
    }
  }).With<FindsRoom>();
}

void UINotify::StandBelow(const Rect& card) { g_card = card; }

void UINotify::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
}
