/*
 * Puts a kind of creature and its level on screen. ApplyData passes the kind to the creature,
 * swaps the model and then sizes it, and ShowLevel can be called alone when just the level
 * changes.
 */
#include "gameplay/creatures/BrainrotVisual.h"

namespace {
constexpr float kPanelAbove = 0.7f;  // the middle of its labels, above the model
}

void BrainrotVisual::Wake() { m_brainrot->m_meshComponent = *this; }

void BrainrotVisual::ApplyData(const TsunamiBrainrot_Data& data, int level) {
  // Set before ShowLevel, which reads the panel's offset from it.
  Data = &data;
  m_brainrot->SetData(data.Data);
  m_brainrot->ApplyData(data.Data);
  SetMesh(data);
  SetFinish(Finish::None);
  ShowLevel(level);
  m_brainrot->SetLevel(level);
}

void BrainrotVisual::ShowLevel(int level) {
  const float size = PlinthBaseBrainrot::SizeAt(level);
  // The model is scaled, not the root, whose scale a slot sets back to 1.
  m_renderer->transform().SetLocalScale(size);
  if (m_brainrot->m_statInfos)
    m_brainrot->m_statInfos->SetLocalPosition(kUp * (Height() + kPanelAbove) + Data->Data.offsetStatus);
}

float BrainrotVisual::Height() const {
  // A mesh whose top is at 1.5, scaled by 2, gives 3.
  return m_renderer->GetMesh()->GetBounds().max.y * m_renderer->transform().LocalScale().y;
}

void BrainrotVisual::SetMesh(const TsunamiBrainrot_Data& data) { m_renderer->Show(data.m_model); }
void BrainrotVisual::RestoreMaterials() { m_renderer->SetMaterials(m_renderer->GetModel()->Materials()); }
void BrainrotVisual::SetFinish(Finish finish) { m_renderer->Values().Set(Property::Finish, finish); }
