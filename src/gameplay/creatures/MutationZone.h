#pragma once

#include "engine/physics/BoxCollider.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/screen/G67_NotifyManager.h"

class PlinthBrainrot_DataController;

// The mutation rain: it falls on a few spots one after another, and whoever wears a creature in it sees it change.
class MutationZone : public Component {
 public:
  std::vector<Ref<BrainrotCarrier>> m_userList;  // who stands in it
  Mutation_DataPoolSO m_mutationList;
  int m_cycleCount = 15;   // changes each time that it falls,
  int m_timePerCycle = 2;  // so many seconds apart
  std::vector<Ref<Transform>> m_spawnLocations;
  Ref<BoxCollider> m_collider;
  Ref<MeshRenderer> m_renderer;
  Ref<Object> m_particle;
  Ref<G67_NotifyManager> NotifyManager;
  Ref<PlinthBrainrot_DataController> Controller;

  Routine CycleRoutine();  // the whole event; the game starts it

 protected:
  void Wake() override;
  void TriggerEntered(Collider& other) override;
  void TriggerLeft(Collider& other) override;
  void TurnedOff() override;

 private:
  void Tell(const char* text) const;
  void Show(bool shown);
  void Mutate();
  bool IsInside(const BrainrotCarrier& who) const;
  Routine Lead(Ref<BrainrotCarrier> player);
  void StopLeading();
  void PointAt(const Component* button);

  int m_totalWeight = 0;
  RoutineHandle m_leads;
  bool m_points = false;  // the hand may be busy elsewhere
};
