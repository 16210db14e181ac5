#pragma once

#include "collections/zones/SkinZoneManager.h"
#include "core/MoneyGainEffect.h"
#include "gameplay/CourseHub.h"
#include "gameplay/screen/WinPopup.h"

// The player's way up: what each flag pays, where the next one is, and what happens at the top.
class KeyboardTower_GameManager : public CourseHub {
 public:
  static inline Ref<KeyboardTower_GameManager> Instance;

  Ref<SkinZoneManager> m_skinsManager;
  std::vector<Ref<Transform>> m_skinPos;  // where skins are offered
  std::vector<int> m_skinIds;             // those that are
  Ref<MoneyGainEffect> m_money;
  int m_moneyAdd = 10;  // for each checkpoint
  Ref<WinPopup> m_winPopup;
  Ref<Transform> m_top;   // where the way ends
  Ref<Transform> m_next;  // is put over what has to be reached

  void GoToCheckpoint(int index);  // for nothing: that pays nothing either
  void Win();

 protected:
  void Wake() override;
  void Begin() override;
  void OnPlayerDied() override;

 private:
  void OfferSkins();
  void PointAhead();
  void BeginAnew();

  bool m_hasWon = false, m_pays = true;
};

// At the top: counts however somebody got there.
class KeyboardTower_Top : public Component {
 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag)) KeyboardTower_GameManager::Instance->Win();
  }
};
