#pragma once

#include "characters/checkpoints/FlagCheckpoint.h"
#include "core/MoneyGainEffect.h"

// What a run along the course earns, and where it goes on. It lasts from one trophy to the next start, however often
// the runner dies.
class CourseRun : public Component {
 public:
  static constexpr int kFlag = 25, kTrophy = 250;

  Ref<MoneyGainEffect> m_pays;
  std::vector<Ref<FlagCheckpoint>> m_flags;  // but for the one at the start
  Ref<Transform> m_trophy;
  Ref<Transform> m_next;  // is put over what has to be reached next; may be missing

  void Win();  // pays once, in proportion to the flags: who flew past them has seen less of the course

 protected:
  void Wake() override;

 private:
  void BeginAnew();
  void PointAt(std::size_t flag);  // behind the last: the trophy

  bool m_won = false;
};
