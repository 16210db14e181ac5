#pragma once

#include "collections/zones/MapController.h"
#include "games/school_training/School_BaseTraining.h"
#include "games/school_training/School_BotChase.h"
#include "games/school_training/School_Checkpoint.h"

// The school by day and at night: the same rooms, for faster runners.
class School_MapController : public MapController {
 public:
  static inline Ref<School_MapController> Instance;

  struct Caretaker {
    int room;
    Ref<School_BotChase> guard;
  };
  std::vector<Caretaker> m_caretakers;
  std::vector<Ref<School_Checkpoint>> m_checkpoints;  // one for each room
  std::vector<Ref<School_BaseTraining>> m_machines;   // the first two are those of the lessons

  int CurrentMap() const override;
  void TeleportToCheckpoint(int index) const;

 protected:
  void Wake() override;
  void KeepMap(int map) override;
  void ShowMap() override;
};
