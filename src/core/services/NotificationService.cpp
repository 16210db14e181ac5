/*
 * Keeps the planned notifications as one JSON text in GamePrefs and shows each when its time has
 * come. Send and CancelAll only change that text; the function joined to the Loop reads it, shows
 * what is due and stores what remains. As nothing else is remembered, what fell due while the
 * program was closed is shown once it runs again.
 */
#include "core/services/NotificationService.h"

#include "core/saves/GamePrefs.h"
#include "engine/data/Record.h"
#include "engine/program/Loop.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct Planned {
  int id = 0;
  std::string title;
  std::string text;
  std::string time;
};
using Plan = std::vector<Planned>;

Plan LoadPlan() {
  Plan plan;
  if (const std::string text = GamePrefs::GetPlannedNotifications(); !text.empty()) FromJson(text, plan);
  return plan;
}

// A desktop without such a service shows nothing.
void ShowOnDesktop(const Planned& notification) {
  // These strings own the characters that the arguments below point to, so they must live until
  // the call is over. After "--" a title that begins with a dash isn't read as an option.
  std::string words[] = {"notify-send", "--", notification.title, notification.text};
  char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
  pid_t process = 0;
  // Waiting collects the finished process, which would otherwise stay behind as a zombie.
  if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ) == 0) waitpid(process, nullptr, 0);
}

// Setting this constant is what joins the function to the loop at the start of the program; the
// comma discards what Join gives back.
const bool g_joined = (Loop::Join(Turn::Hidden,
                                  [] {
                                    Plan plan = LoadPlan();
                                    // The time is taken once for both uses. Otherwise a
                                    // notification that fell due between showing and erasing would
                                    // be erased unseen.
                                    const auto isDue = [now = Date::Now()](const Planned& notification) {
                                      return Date::Read(notification.time) <= now;
                                    };
                                    for (const Planned& notification : plan)
                                      if (isDue(notification)) ShowOnDesktop(notification);
                                    // The plan is written back only if something was removed, not
                                    // at each turn.
                                    if (std::erase_if(plan, isDue)) GamePrefs::SetPlannedNotifications(ToJson(plan));
                                  }),
                       true);

class DesktopNotifications : public NotificationService {
 public:
  void RegisterChannel(const std::string&, const std::string&, const std::string&) override {}
  void AskPermission(std::function<void(bool)> done) override { done(true); }
  void CancelAll() override { GamePrefs::SetPlannedNotifications(""); }
  void Send(const Notification& notification) override {
    Plan plan = LoadPlan();
    std::erase_if(plan, [&](const Planned& planned) { return planned.id == notification.id; });
    plan.push_back({notification.id, notification.title, notification.text, notification.time.ToText()});
    GamePrefs::SetPlannedNotifications(ToJson(plan));
  }
};

}  // namespace

std::unique_ptr<NotificationService> NotificationService::Own() { return std::make_unique<DesktopNotifications>(); }
