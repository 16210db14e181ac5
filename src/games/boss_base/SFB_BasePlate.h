#pragma once

#include "gameplay/creatures/PlinthBrainrot_DataController.h"

// A place for one creature before a villain's house. Visitors take it. Dropped on the way, it is back here at once;
// brought home, it makes room for the next.
class SFB_BasePlate : public Component {
 public:
  static constexpr int kSpecialAds = 3;

  Ref<EventInteract> m_interact;
  bool IsSpecialPlate = false;  // its creature costs the player advertisements
  int PlateId = 0;
  Event<int> OnBrainrotTaken;             // by the player
  Event<int> OnOwningBrainrotStolenDone;  // it is at somebody's home

  void Init(int plate);
  void Place(BrainrotInteract& creature);
  bool Take(int user);  // false: it stays
  bool HasBrainrot() const { return m_brainrot && !m_isTaken; }
  // It becomes another one, unless it is on its way.
  void Refresh(const TsunamiBrainrot_Data& data, const Mutation_DataSO& mutation,
               PlinthBrainrot_DataController& controller);
  const PlinthBaseBrainrot* Creature() const { return m_brainrot ? m_brainrot->m_brainrot.Get() : nullptr; }
  int AdsWatched() const { return m_currentAdAmount; }

 private:
  bool CanTake() const;
  bool CostsAds() const;
  void Press();
  void OnAdWatched();
  void ShowAds();
  void Seat();
  void LetGo();

  Ref<BrainrotInteract> m_brainrot;
  bool m_isTaken = false;     // on somebody's head
  int m_currentAdAmount = 0;  // for this plate, whoever stands on it
};
