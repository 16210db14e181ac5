/*
 * Plans a fixed series of reminders and hands them to the notification service. Each time the game
 * is paused or quits, the old plan is cancelled and a new one is counted from that moment, so a
 * player who returns in time pushes the later reminders back. Permission is asked for once consent
 * has been dealt with.
 */
#include "core/LocalNotificationScheduler.h"

#include "core/GameConstants.h"
#include "core/consent/ConsentManager.h"
#include "core/services/NotificationService.h"

namespace {

constexpr int kMorning = 6, kEvening = 18;

struct Reminder {
  int day, hour;
  const char* text;
};
constexpr Reminder kPlan[] = {
    {1, kMorning, GameConstants::ReminderFriends},  {1, kEvening, GameConstants::ReminderRound},
    {2, kEvening, GameConstants::ReminderRound},    {4, kMorning, GameConstants::ReminderLuck},
    {6, kEvening, GameConstants::ReminderRecord},   {8, kEvening, GameConstants::ReminderRound},
    {10, kEvening, GameConstants::ReminderFriends}, {12, kEvening, GameConstants::ReminderRound},
    {15, kEvening, GameConstants::ReminderLuck},    {18, kEvening, GameConstants::ReminderRecord},
    {23, kEvening, GameConstants::ReminderFriends}, {26, kEvening, GameConstants::ReminderFriends},
    {30, kEvening, GameConstants::ReminderRound},
};

}  // namespace

void LocalNotificationScheduler::Wake() {
  if (Instance) return Remove();
  Instance = *this;
}

void LocalNotificationScheduler::Begin() {
  NotificationService::Get().RegisterChannel("reminders", "Reminders",
                                             "A friendly word when you were away for a while");
  Start(AskPermission());
}

Routine LocalNotificationScheduler::AskPermission() {
  // Waits for the consent manager, so that the request for permission comes after its start.
  co_await Until([] { return ConsentManager::Initialized; });
  NotificationService::Get().AskPermission([](bool allowed) { allowPermission = allowed; });
}

void LocalNotificationScheduler::ApplicationPaused(bool paused) {
  if (paused) RescheduleReminders();
}

Date LocalNotificationScheduler::TimeOf(int day, int hour) {
  // The hour today decides what day 1 means. For hour 18, at 10:00 it is today and PlusDays gets
  // 0; at 20:00 the hour has passed, so it gets 1 and day 1 is tomorrow. At 18:00 sharp it is
  // still today.
  const Date now = Date::Now(), today = now.AtHour(hour);
  return today.PlusDays(now > today ? day : day - 1);
}

void LocalNotificationScheduler::RescheduleReminders() {
  NotificationService& service = NotificationService::Get();
  // Without this, each pause would add another full set to the reminders already waiting.
  service.CancelAll();
  // Numbers start at 1 on each call, so a reminder has the same number in every plan.
  int number = 0;
  for (const Reminder& reminder : kPlan)
    service.Send({++number, GameConstants::GameName, reminder.text, TimeOf(reminder.day, reminder.hour)});
}
