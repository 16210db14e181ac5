/*
 * Shows how far each part of the body is from the next ascent, and carries the ascent out. Refresh
 * fills the dialog from AscendDataManager each time it is shown. Both buttons end in Ascend: one
 * if PunchWallManager allows it, the other by way of an advertisement, whatever his strength.
 */
#include "games/punch_wall/AscendPopup.h"

#include "collections/CollectionDataManager.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/sound/AudioManager.h"
#include "games/punch_wall/PunchWallManager.h"
#include "games/punch_wall/TrainingMachine.h"
#include "ui/money/ShortNumber.h"

void AscendPopup::Build() {
  AddDialog({.title = "Ascend", .colour = Colours::Purple}, [this] {
    m_maxedInfo = Add<Text>({.at = At::Across(),
                             .text = "You are as high as one gets!",
                             .textSize = 40,
                             .colour = Colours::Slate,
                             .wrap = true})
                      .object();
    // Built alongside the other message; Refresh shows one of the two.
    m_unMaxedInfo =
        Add<Column>("What it takes", {.gap = 20}, [this] {
          Add<Row>({.gap = 28}, [this] {
            m_previewSkinImage = Add<Image>("New skin", {.size = Vec2(190)});
            Add<Column>({.gap = 6}, [this] {
              m_skinName = Add<Text>({.textSize = 34, .colour = Colours::Slate});
              m_level = Add<Text>({.textSize = 44, .colour = Colours::Purple});
              m_multi = Add<Text>({.size = {330, 44}, .textSize = 34, .colour = Colours::Slate});
            });
          });
          // One index ties together the machine's picture, the bar, its text and the strength that
          // Refresh reads.
          for (int part = 0; part < AscendDataManager::kBodyparts; ++part)
            Add<Row>({.gap = 16}, [this, part] {
              Add<Image>({.size = Vec2(76),
                          .sprite = Sprite(std::string("model/punch_wall/machine-") + TrainingMachine::kNames[part])});
              Add<Image>("Strength", {.size = {400, 60}, .colour = Colours::Slate, .box = {.round = 30}}, [this, part] {
                m_bodypartFills[part] = Add<Image>({.at = At::Fill(6), .colour = Colours::Pink, .box = {.round = 24}});
                m_bodypartTxts[part] = Add<Text>({.textSize = 36});
              });
            });
        }).object();
    Add<Row>({.gap = 24}, [this] {
      m_skipButton = Add<ButtonEffectLogic>("Skip", {.text = "Skip", .icon = "film", .colour = Colours::Blue});
      m_ascendButton = Add<ButtonEffectLogic>("Ascend", {.text = "Ascend", .colour = Colours::Green});
    });
  });
  m_skipButton->OnClick.Add(*this, &AscendPopup::OnSkipPressed);
  m_ascendButton->OnClick.Add(*this, &AscendPopup::OnAscendPressed);
}

void AscendPopup::Show() {
  // Comes first, so that the popup doesn't open with old numbers.
  Refresh();
  BasePopup::Show();
}

void AscendPopup::Refresh() {
  const AscendDataManager& data = *AscendDataManager::Instance;
  const bool maxed = data.IsLastLevel(), ready = PunchWallManager::Instance->MayAscend();
  m_maxedInfo->SetActive(maxed);
  m_unMaxedInfo->SetActive(!maxed);
  m_ascendButton->object().SetActive(!maxed);
  m_ascendButton->SetInteractable(ready);
  m_skipButton->object().SetActive(!maxed && !ready && Utils_UIController::on_off_reward_button());
  // On the last level there is no Level(1) to read below, and at() would throw.
  if (maxed) return;
  for (int part = 0; part < AscendDataManager::kBodyparts; ++part) {
    const double strength = data.m_bodypartStrength[part], needed = data.Level().requirement;
    // 50 of 200 fills a quarter; 300 of 200 stops at full, while the text still shows both
    // numbers.
    m_bodypartFills[part]->SetFill(std::min(static_cast<float>(strength / needed), 1.0f));
    m_bodypartTxts[part]->Format("{} / {}", ShortNumber(strength), ShortNumber(needed));
  }
  m_level->Format("Level {} <icon=arrow> {}", data.GetAscendLevel(), data.GetAscendLevel() + 1);
  m_multi->Format("Training x{} <icon=arrow> x{}", ShortNumber(data.Level().multiplier),
                  ShortNumber(data.Level(1).multiplier));
  // The skin belongs to the level that he leaves, so this is the one that Ascend gives him.
  const SkinShopData& skin =
      CollectionDataManager::PlinthSkinController().m_skinData->at(static_cast<std::size_t>(data.Level().skin));
  m_previewSkinImage->SetSprite(skin.m_displayIcon);
  m_skinName->SetText(skin.m_itemName);
}

void AscendPopup::OnAscendPressed() {
  // Asked again at the press, since the button's state dates from the last Refresh.
  if (PunchWallManager::Instance->MayAscend()) Ascend();
}

void AscendPopup::OnSkipPressed() { ShowRewardedFor(*this, where::rw_rebirth, &AscendPopup::Ascend); }

void AscendPopup::Ascend() {
  AscendDataManager& data = *AscendDataManager::Instance;
  // Holds for the advertisement as well, which asks for no strength.
  if (data.IsLastLevel()) return;
  // Read before the level goes up: afterwards Level() would name the next skin.
  const int skin = data.Level().skin;
  data.SetAscendLevel(data.GetAscendLevel() + 1);
  // Needs the new level to be set, as what is required depends on it.
  PunchWallManager::Instance->CheckAllRequirements();
  m_punchWallScript->PlayAscendEffect();
  m_punchWallScript->RefreshBodyParts();
  AudioManager::PlayUpgradeSound();
  ParticleManager::PlayConfetti();
  SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  if (!shop.IsSkinOwned(skin)) shop.m_skins->CompleteCounter(skin);
  // Ascend can be called from outside, when the popup isn't open.
  if (isShow) Hide();
}
