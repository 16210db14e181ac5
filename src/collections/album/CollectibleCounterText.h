#pragma once

#include "collections/album/CollectibleManager.h"
#include "engine/interface/Text.h"

// How much of the album is full.
class CollectibleCounterText : public Component {
 public:
  Ref<Text> m_amount;  // none: the one on its object

 protected:
  void Begin() override {
    CollectibleManager::Instance->OnBrainrotUnlocked.Add(*this, [this](int) { Refresh(); });
    Refresh();
  }

 private:
  void Refresh() const {
    const CollectibleManager& album = *CollectibleManager::Instance;
    (m_amount ? *m_amount : Get<Text>()).Format("{}/{}", album.UnlockedAmount(), album.Total());
  }
};
