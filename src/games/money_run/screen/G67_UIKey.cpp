/*
 * Builds the key popup and two flights of icons, one for keys won and one for keys lost. Both
 * flights share one counter text and one target, and rewrite that text when the manager's keys
 * change.
 */
#include "games/money_run/screen/G67_UIKey.h"

#include "games/money_run/G67_DollarsManager.h"

void G67_KeyGainAnimator::Begin() {
  G67_DollarsManager::Instance->OnKeysChanged.Add(*this, &G67_KeyGainAnimator::RefreshKeyText);
  // The event tells of later changes, so the first count is written here.
  RefreshKeyText();
}

void G67_KeyGainAnimator::RefreshKeyText() { _currentKeyText->Format("{}", G67_DollarsManager::Instance->Keys()); }

void G67_UIKey::Build() {
  Ref<Image> icon;
  Ref<Text> count;
  AddDialog({.title = "Keys", .colour = Colours::Amber}, [&] {
    icon = Add<Image>("Key", {.size = Vec2(150), .sprite = "lock"});
    count = Add<Text>("Count", {.text = "0", .textSize = 64});
  });
  for (Ref<G67_KeyGainAnimator>* keys : {&m_gained, &m_lost}) {
    Rect& flying = Add<Rect>("Flying", {});
    *keys = flying.With<G67_KeyGainAnimator>();
    (*keys)->m_moneyTarget = icon->transform();
    (*keys)->_currentKeyText = count;
    // Makes the icons children of this flight's own rect.
    const Inside inside(flying);
    (*keys)->AddIcons("lock");
  }
}
