#pragma once

#include "gameplay/keys/KeyGroupRenderer.h"
#include "gameplay/machines/FadingPlatform.h"

// The keys on a platform that fades away fade and go with it, and come back with it.
class FadingKeyGroupLink : public Component {
 public:
  Ref<FadingPlatform> m_fade;
  Ref<KeyGroupRenderer> m_group;  // may be on the same object

 protected:
  void Begin() override {
    m_material = std::make_shared<Material>(*KeyboardKeyManager::Instance->m_mat);
    m_group->m_overrideMat = m_material;
    m_fade->m_onColliderDisappear.Add(*this, [this] { m_group->Enable(false); });
    m_fade->m_onColliderAppear.Add(*this, [this] { m_group->Enable(); });
  }
  void LateFrame() override { m_material->Set(Property::Fade, m_fade->m_mesh->Values().Float(Property::Fade, 1)); }

 private:
  MaterialRef m_material;
};
