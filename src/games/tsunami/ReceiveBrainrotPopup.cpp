/*
 * Shows one creature and gives it to the player when he accepts. ShowRandomReward draws it at
 * once, but the popup waits a second and then looks every 0.3 seconds until nothing else is open.
 */
#include "games/tsunami/ReceiveBrainrotPopup.h"

#include "engine/maths/Random.h"
#include "ui/buttons/TappedByKey.h"

void ReceiveBrainrotPopup::Build() {
  AddDialog({.title = "A present!", .colour = Colours::Purple, .closes = false}, [this] {
    m_stage = Add<RewardStage>({.size = {548, 300}});
    m_name = Add<Text>({.text = " ", .textSize = 52});
    m_acceptButton =
        Add<ButtonEffectLogic>("Accept", {.size = {360, 104}, .text = "Take it", .colour = Colours::Green});
    m_acceptButton->With<TappedByKey>();
  });
}

void ReceiveBrainrotPopup::SetData(const TsunamiBrainrot_Data& data) {
  // Only the address is kept, so the data has to live until the present is accepted.
  m_currentData = &data;
  m_stage->Show(data.Data.Icon, data.Data.Rarity->m_rarityColor);
  m_name->SetText(data.Data.Name);
}

void ReceiveBrainrotPopup::ShowRandomReward() {
  const Brainrot_DataSO& kinds = *PlinthBrainrot_DataController::Instance->BrainrotDataSO;
  SetData(*kinds.Find(*Random::Pick(kinds.m_rarityWeights.at(1).RarityWeight.m_ids)));
  After(1, &ReceiveBrainrotPopup::ShowWhenFree);
}

void ReceiveBrainrotPopup::ShowWhenFree() {
  if (!FindOpen()) return Show();
  After(0.3f, &ReceiveBrainrotPopup::ShowWhenFree);
}

void ReceiveBrainrotPopup::Accept() {
  // Without this a press on the closed popup could hand out the creature again, or follow a null
  // pointer.
  if (!isShow || !m_currentData) return;
  m_user->AddToToolbarAndEquip(PlinthBrainrot_DataController::Instance->SpawnBrainrot(*m_currentData));
  Hide();
}
