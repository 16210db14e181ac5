#pragma once

#include "engine/objects/Component.h"
#include "engine/time/Date.h"

// Reminds a player who stays away: whenever he leaves the game, the reminders of the next thirty days are planned anew.
class LocalNotificationScheduler : public Component {
 public:
  static inline Ref<LocalNotificationScheduler> Instance;
  static inline bool allowPermission = false;

  static void RescheduleReminders();
  static Date TimeOf(int day, int hour);  // day 1 is the next time that the clock shows the hour

 protected:
  void Wake() override;
  void Begin() override;
  void ApplicationPaused(bool paused) override;
  void ApplicationQuits() override { RescheduleReminders(); }

 private:
  Routine AskPermission();
};
