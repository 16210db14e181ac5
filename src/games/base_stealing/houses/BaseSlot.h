#pragma once

#include "gameplay/VisibilityNotifier.h"
#include "games/base_stealing/creatures/BaseBrainrot.h"

// A pedestal in a house. The creature on it earns money, which waits for the player on the slot's plate, also in the
// houses of others.
class BaseSlot : public Component {
 public:
  Ref<Transform> pedestal;  // where the creature stands
  Ref<Transform> Plate;
  Ref<Object> statGroup;  // what it earns
  Ref<VisibilityNotifier> onVisibleCallBack;
  Ref<Text> offlineProfitText, earnMoneyText;

  int m_slotIndex = -1;
  bool isEmpty = true;
  Ref<BaseBrainrot> m_expected;  // it is kept for this one, which is on its way
  bool m_isPaid = false;         // and that belongs to the house already
  bool IsFree() const { return isEmpty && !m_expected; }

  void Init(int slotID, int id, Brainrot_Mutation mutation, BaseManager& baseManager);  // -1: empty
  void Place(BaseBrainrot& brainrot, BaseManager& baseManager);
  void Seat(BaseBrainrot& brainrot);  // at its place, whatever it was doing
  void Clear();                       // the creature goes elsewhere
  void ClearAndSave();                // it is gone for good
  void SetEarning(bool earning);
  void Collect();
  virtual void PlayerEntered();  // its plate: he gets what there is, or else the first that comes
  void PlayerLeft() { m_isAwaited = false; }

  BaseBrainrot* Creature() const { return isEmpty ? nullptr : m_brainrot.Get(); }
  int BrainrotId() const { return isEmpty ? -1 : m_brainrot->id; }
  Brainrot_Rarity Rarity() const { return m_brainrot->Rarity(); }
  int Price() const { return isEmpty ? 0 : m_brainrot->price; }
  int64_t ProfitPerSecond() const { return m_profitPerSecond; }

 protected:
  void Frame() override;

 private:
  void ShowOfflineEarnings();
  int64_t Income() const;  // a second

  Ref<BaseBrainrot> m_brainrot;
  float m_tickTimer = 0;
  int64_t m_profitPerSecond = 0;
  int64_t m_earned = 0, m_offlineEarned = 0;
  bool m_isEarning = false;
  bool m_isAwaited = false;  // he came when there was nothing yet
};
