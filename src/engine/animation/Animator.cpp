#include "engine/animation/Animator.h"

Animator& Animator::Use(std::shared_ptr<AnimatorController> controller) {
  m_controller = std::move(controller);
  return *this;
}

void Animator::Set(NameId, float) {}
float Animator::Value(NameId) const { return 0; }
void Animator::Play(NameId, std::optional<float>, int) {}
void Animator::FadeTo(NameId, float, int) {}
bool Animator::IsPlaying(NameId, int) const { return false; }
void Animator::Reset() {}
void Animator::SetLayerWeight(int, float) {}
float Animator::LayerWeight(int) const { return 0; }
