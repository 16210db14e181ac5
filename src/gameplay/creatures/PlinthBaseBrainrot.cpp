/*
 * Keeps a creature's numbers and labels in step with its kind, level and mutation, and hangs
 * borrowed effects on it. SetData has to come before SetLevel, LevelUp and SetMutation, because
 * the profit they work out starts from Data->BasePrice. Each of those three ends up in
 * RecalculateProfit, which multiplies the factors and rewrites the label. LODActive, switched by
 * SetVisible, decides whether effects are shown and whether the clock's text is renewed.
 */
#include "gameplay/creatures/PlinthBaseBrainrot.h"

#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/Wobble.h"
#include "ui/GameUtils.h"

#include <cmath>

namespace {

constexpr float kDearer = 1.5f, kBetter = 1.25f;  // with each level

void Show(const Ref<Text>& text, bool shown) {
  if (text) text->object().SetActive(shown);
}

}  // namespace

void PlinthBaseBrainrot::SetTimerVisible(bool visible) { Show(m_timeRemaining, visible); }

void PlinthBaseBrainrot::ApplyRarity(const CollectibleRarity_SO& rarity) {
  if (!m_rarityText) return;
  m_rarityText->SetText(rarity.Rarity);
  m_rarityText->SetColour(rarity.m_rarityColor);
}

void PlinthBaseBrainrot::ApplyData(const Brainrot_BaseData& data) {
  SetValues(data.Name, data.BasePrice, data.BasePrice, *data.Rarity, data.Icon);
}

void PlinthBaseBrainrot::SetValues(const std::string& name, int64_t profit, int64_t price,
                                   const CollectibleRarity_SO& rarity, Sprite icon) {
  if (m_nameText) m_nameText->SetText(name);
  Profit = profit;
  Price = price;
  Rarity = &rarity;
  Icon = icon;
  ApplyRarity(rarity);
  if (m_profitText) GameUtils::SetBrainrotValueText(Profit, *m_profitText, TypeTextDisplayBrainRot::Profit);
}

void PlinthBaseBrainrot::TickTimer() {
  // The count goes on while the creature is far away. Just the text waits, and it is right again
  // at the first tick after SetVisible(true).
  --RemainingTime;
  if (LODActive && m_timeRemaining) m_timeRemaining->Format("{}s", RemainingTime);
}

void PlinthBaseBrainrot::SetData(const Brainrot_BaseData& data) {
  Data = &data;
  BrainrotId = data.Id;
  ReplaceEffect(m_brainrotEffect,
                data.HasParticle() ? Brainrot_Pool::Instance->GetBrainrotParticle(data.m_particle) : nullptr);
  SetTimerObjectVisible(true);
}

void PlinthBaseBrainrot::SetLevel(int level) {
  Level = level;
  // With a base price of 100, level 2 gives an UpgradePrice of 1.5 * 1.5 * 100 = 225 and a profit
  // factor of 1.25 * 1.25 = 1.5625.
  UpgradePrice = ToInt64(std::pow(kDearer, static_cast<float>(level)) * static_cast<float>(Data->BasePrice));
  m_currentProfitMulti = std::pow(kBetter, static_cast<float>(level));
  RecalculateProfit();
}

void PlinthBaseBrainrot::LevelUp() {
  ++Level;
  UpgradePrice = ToInt64(static_cast<float>(UpgradePrice) * kDearer);
  m_currentProfitMulti *= kBetter;
  if (m_meshComponent) m_meshComponent->ShowLevel(Level);
  RecalculateProfit();
}

void PlinthBaseBrainrot::SetMutation(const Mutation_DataSO& mutation) {
  // Compared by address, so the same asset again changes nothing. Forget clears the pointer, and
  // so a creature lent anew takes even its former mutation afresh.
  if (Mutation == &mutation) return;
  Mutation = &mutation;
  // The price follows the mutation but not the level.
  Price = ToInt64(mutation.Multiplier * static_cast<float>(Data->BasePrice));
  RecalculateProfit();
  const bool mutated = mutation.MutationEnum != Brainrot_Mutation::Default;
  Show(m_mutationText, mutated);
  if (mutated && m_mutationText) {
    m_mutationText->SetText(mutation.MutationName);
    m_mutationText->SetColour(mutation.Color);
  }
  ReplaceEffect(m_mutationEffect,
                mutation.HasParticle() ? Brainrot_Pool::Instance->GetMutationEffect(mutation) : nullptr);
}

void PlinthBaseBrainrot::RecalculateProfit() {
  const float mutated = Mutation ? Mutation->Multiplier : 1;
  // A base price of 100 at level 2 (1.5625), with a mutation of 2 and an event of 1, makes 312.5
  // before ToInt64.
  Profit = ToInt64(m_eventProfitMulti * (mutated * (m_currentProfitMulti * static_cast<float>(Data->BasePrice))));
  if (m_profitText) GameUtils::SetBrainrotValueText(Profit, *m_profitText, TypeTextDisplayBrainRot::Profit);
}

void PlinthBaseBrainrot::SetPaused(bool paused) {
  RequestPause.Raise(*this, paused);
  SetTimerVisible(!paused);
}

void PlinthBaseBrainrot::SetStatInfoVisible(bool visible) {
  if (m_statInfos) m_statInfos->object().SetActive(visible);
}

void PlinthBaseBrainrot::SetTimerObjectVisible(bool visible) { Show(m_timeRemaining, visible); }

void PlinthBaseBrainrot::SetVisible(bool visible) {
  // StockedField::Tick asks this of the lying creatures every second, so an unchanged state ends
  // here.
  if (std::exchange(LODActive, visible) == visible) return;
  if (auto* wobble = m_meshComponent->m_renderer->Find<Wobble>()) wobble->SetNear(visible);
  for (const Ref<Object>& effect : {m_mutationEffect, m_brainrotEffect})
    if (effect) effect->SetActive(visible);
}

void PlinthBaseBrainrot::Forget() {
  Mutation = nullptr;
  CurDataEvent = &Brainrot_EventAdminData_SO::None;
  m_eventProfitMulti = 1;
  Show(m_mutationText, false);
}

// The old effect goes back before its pointer is overwritten, or nobody could return it. The new
// one takes on LODActive, so that a far creature shows none; null just takes the old one off.
void PlinthBaseBrainrot::ReplaceEffect(Ref<Object>& effect, Object* by) {
  if (effect) Brainrot_Pool::Instance->Return(*effect);
  effect = by;
  if (!by) return;
  by->SetParent(&object(), Keep::LocalPlace);
  by->transform().SetLocalPosition(kZero);
  by->transform().SetLocalRotation(kNoRotation);
  by->SetActive(LODActive);
}
