#include "collections/album/UnlockCollectiblePopup.h"

#include "collections/album/CollectibleManager.h"
#include "core/AnalyticsTracker.h"
#include "engine/time/Tween.h"
#include "ui/AnimatedTextFormatter.h"

void UnlockCollectiblePopup::Build() {
  AddDialog({.title = "Found!", .colour = Colours::Orange, .gap = 14, .closes = false}, [this] {
    Add<Rect>("Room", {.size = Vec2(190)});
    m_name = Add<Text>("Name", {.size = {560, 56}, .textSize = 48});
    m_rarity = Add<Text>("Rarity", {.size = {560, 44}, .textSize = 38});
    m_done = Add<ButtonEffectLogic>("Done", {.size = {260, 100}, .text = "Great!", .colour = Colours::Green});
  });
  m_displaySprite = Add<Image>("Creature", {.size = Vec2(190)});  // above the dialog, to fly away from it
}

void UnlockCollectiblePopup::Init() {
  Instance = *this;
  const Rect& room = object().FindBelow<Dialog>(Search::All)->Contents().object().FindChild("Room")->Get<Rect>();
  m_spriteHome = transform().ToLocal(room.Middle());
  m_done->OnClick.Add(*this, [this] { Hide(); });
}

void UnlockCollectiblePopup::ShowFor(int id) {
  const CollectibleData& data = CollectibleManager::Instance->At(id);
  m_displaySprite->SetSprite(data.m_sprite);
  m_name->SetText(data.m_name);
  AnimatedTextFormatter::SetAnimatedRarityText(*m_rarity, *data.m_rarity);
  Show();
}

void UnlockCollectiblePopup::Show() {
  m_flyTween.Stop();
  StopTweens(*m_displaySprite);
  m_displaySprite->transform().SetLocalPosition(m_spriteHome);
  m_displaySprite->transform().SetLocalScale(1);
  bg->object().SetActive(true);
  MRecPopup::Show();
}

void UnlockCollectiblePopup::Hide() {
  if (m_flyTween.Running()) return;
  isShow = false;
  bg->object().SetActive(false);
  main->SetInteractable(false);
  StopTweens(*main);
  Tween(main->transform()).ScaleTo(0).For(0.2f).Ease(Ease::InBack);
  Tween(m_displaySprite->transform()).ScaleTo(0.2f).For(1).Ease(Ease::InQuad);
  m_flyTween = Tween(m_displaySprite->transform())
                   .MoveTo(m_indexImage ? m_indexImage->Position() : m_displaySprite->Position())
                   .For(1)
                   .Ease(Ease::InQuad)
                   .OwnedBy(*this)
                   .OnDone([this] { OnFlyDone(); });
  AdsManager::HideMRec(true);
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

void UnlockCollectiblePopup::OnFlyDone() {
  object().SetActive(false);
  if (m_indexImage)
    Tween(*m_indexImage).ScaleTo(1.2f).From(1).For(0.1f).Ease(Ease::Linear).Repeat(4, Cycle::ThereAndBack);
}
