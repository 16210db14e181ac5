#include "games/floor_race/Notify_Floor.h"

#include "core/AudioManager.h"
#include "engine/interface/Lists.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Tween.h"

void Notify_Floor::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Banners", {.at = At::Top(318), .gap = 14}, [this] {
    for (const Colour colour : {Colours::Deadly, Colours::Purple}) {
      auto& banner = Add<Row>("Banner", {.padding = 24, .colour = colour, .box = {.round = 40, .depth = 8}},
                              [this] { txtNotifies.emplace_back(Add<Text>({.textSize = 36})); });
      banner.object().SetActive(false);
      notifies.emplace_back(banner.object());
    }
  });
}

void Notify_Floor::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
  m_busy.assign(notifies.size(), false);
}

void Notify_Floor::ShowLevelNotice(int level) { ShowNotice(fmt::format(LEVEL_FLOOR, level)); }

void Notify_Floor::ShowNotice(std::string_view text) {
  const std::size_t banner = m_next;
  if (m_busy.at(banner)) return;
  m_busy[banner] = true;
  m_next = (banner + 1) % notifies.size();
  if (AudioManager::Instance) AudioManager::Instance->PlayNotifySound();
  txtNotifies[banner]->SetText(text);
  notifies[banner]->SetActive(true);
  Tween(notifies[banner]->transform()).ScaleTo(1).From(0.5f).For(0.3f).Ease(Ease::OutBack);
  After(kSeconds, [this, banner] {
    m_busy[banner] = false;
    notifies[banner]->SetActive(false);
  });
}
