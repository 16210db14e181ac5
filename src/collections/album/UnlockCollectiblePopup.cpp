/*
 * Shows a found thing in a dialog with its name and the colour of its rarity, and lets its picture
 * fly to the album's button on closing. ShowFor fills the dialog and calls Show, which undoes what
 * the last flight left behind. Hide only starts the motions; the object stays active until
 * OnFlyDone turns it off.
 */
#include "collections/album/UnlockCollectiblePopup.h"

#include "collections/album/CollectibleManager.h"
#include "core/AnalyticsTracker.h"
#include "engine/time/Tween.h"
#include "ui/buttons/TappedByKey.h"

void UnlockCollectiblePopup::Build() {
  AddDialog({.title = "Found!", .colour = Colours::Orange, .gap = 14, .closes = false}, [this] {
    m_stage = Add<RewardStage>("Stage");
    m_name = Add<Text>("Name", {.size = {560, 56}, .textSize = 52});
    m_done = Add<ButtonEffectLogic>("Done", {.size = {360, 100}, .text = "Great!", .colour = Colours::Green});
    m_done->With<TappedByKey>();
  });
  // Above the dialog, to fly away from it.
  m_displaySprite = Add<Image>("Creature", {.size = m_stage->Prize().rect().Size()});
}

void UnlockCollectiblePopup::Init() {
  Instance = *this;
  // Kept in the popup's own space, because Show puts the picture back with a local position.
  m_spriteHome = transform().ToLocal(m_stage->Prize().rect().Middle());
  m_done->OnClick.Add(*this, [this] { Hide(); });
}

void UnlockCollectiblePopup::ShowFor(int id) {
  const CollectibleData& data = CollectibleManager::Instance->At(id);
  m_displaySprite->SetSprite(data.m_sprite);
  m_name->SetText(data.m_name);
  m_stage->SetColour(data.m_rarity->m_rarityColor);
  dialog->SetTitle(data.m_rarity->Title(), data.m_rarity->m_rarityColor);
  Show();
}

void UnlockCollectiblePopup::Show() {
  // A flight that is still under way must stop before the picture is put back: it would go on
  // moving it, and its end would turn off the popup that has just opened.
  m_flyTween.Stop();
  StopTweens(*m_displaySprite);
  m_displaySprite->transform().SetLocalPosition(m_spriteHome);
  m_displaySprite->transform().SetLocalScale(1);
  bg->object().SetActive(true);
  MRecPopup::Show();
}

void UnlockCollectiblePopup::Hide() {
  // A second tap during the flight does nothing, so it starts no second flight and asks for no
  // second advertisement.
  if (m_flyTween.Running()) return;
  isShow = false;
  bg->object().SetActive(false);
  main->SetInteractable(false);
  StopTweens(*main);
  Tween(main->transform()).ScaleTo(0).For(0.2f).Ease(Ease::InBack);
  Tween(m_displaySprite->transform()).ScaleTo(0.2f).For(1).Ease(Ease::InQuad);
  // Without a button of the album the picture flies to where it already is. It just shrinks there,
  // and OnFlyDone still comes after a second to turn the popup off.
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
