#include "ui/UINotify.h"

#include "core/AudioManager.h"
#include "engine/objects/Object.h"

namespace {
constexpr float kToastSeconds = 1.5f;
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
  nextIndex = (slot + 1) % busy.size();
  After(kToastSeconds, [this, slot] {
    busy[slot] = false;
    notifies[slot]->SetActive(false);
  });
}
