#pragma once

#include "gameplay/keys/KeyGroupRenderer.h"
#include "gameplay/machines/FadingPlatform.h"

// The keys on a platform that fades away go with it, and come back with it.
class FadingKeyGroupLink : public Component {
 public:
  Ref<FadingPlatform> m_fade;
  Ref<KeyGroupRenderer> m_group;

 protected:
  void Wake() override {
    m_fade->m_onColliderDisappear.Add(*this, [this] { m_group->object().SetActive(false); });
    m_fade->m_onColliderAppear.Add(*this, [this] { m_group->object().SetActive(true); });
  }
};
