/*
 * Words the notices of a flood and hands them to ShowNotice of the ring.
 */
#pragma once

#include "ui/popups/NoticeRing.h"

// Large banners that tell of a flood.
class Notify_Floor : public NoticeRing {
 public:
  static inline Ref<Notify_Floor> Instance;

  // Used as a format string, so the {0} has to stay: level 3 gives "Level 3! Climb higher!".
  static constexpr const char* LEVEL_FLOOR = "Level {0}! Climb higher!";
  static constexpr const char* FLOOR_IN_LAVA = "The floor is lava!";
  static constexpr const char* FLOOR_IN_TSUNAMI = "<shake>The floor is flooding!</shake>";

  Notify_Floor() : NoticeRing(4) {}
  void Build();
  void ShowHazardNotice(bool tsunami) { ShowNotice(tsunami ? FLOOR_IN_TSUNAMI : FLOOR_IN_LAVA); }
  void ShowLevelNotice(int level);

 protected:
  void Wake() override;
};
