#pragma once

#include "collections/rebirth/RebirthScript.h"
#include "core/CountdownText.h"
#include "gameplay/creatures/CreatureGame.h"
#include "games/boss_base/SFB_BossBase.h"

// The street: knows which houses the player has bought, and opens the special one
// from time to time.
class SFB_GameController : public CreatureGame {
 public:
  static constexpr int kSpecialSeconds = 300, kWarnsBefore = 15;

  static inline Ref<SFB_GameController> Instance;

  Ref<RebirthScript> m_rebirthScript;
  std::vector<Ref<SFB_BossBase>> m_bases;  // from home outwards; the special one, too
  Ref<SFB_BossBase> m_specialBase;
  Ref<Object> m_specialWall;  // before it, while it is closed
  Ref<CountdownText> m_specialBaseCountdown;
  Ref<Transform> m_specialZPos;  // who is beyond when it closes is put out

  void MarkUnlocked(int baseId);
  bool IsSpecialOpen() const { return m_specialBase->object().ActiveSelf(); }
  SFB_BossBase* NearestBase(Vec3 to) const;  // of those that stand

 protected:
  void Wake() override;
  void BeginGame() override;

 private:
  void ShowSpecial(bool open);
  void StartCountdown();
  Routine SpecialEvent();
  void PutOut();
  void CalmBosses();

  std::string m_unlockFlags;
};
