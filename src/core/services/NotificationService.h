#pragma once

#include "core/services/Service.h"
#include "engine/time/Date.h"

#include <functional>
#include <string>

// Tells the player something while the game isn't before him. This build keeps what is planned in the store, and shows
// it while the program runs, where the desktop has a service for that.
class NotificationService : public Service<NotificationService> {
 public:
  struct Notification {
    int id = 0;  // a second one with the same takes its place
    std::string title;
    std::string text;
    Date time;
  };
  static std::unique_ptr<NotificationService> Own();

  virtual void RegisterChannel(const std::string& id, const std::string& name, const std::string& description) = 0;
  virtual void AskPermission(std::function<void(bool allowed)> done) = 0;
  virtual void CancelAll() = 0;
  virtual void Send(const Notification& notification) = 0;
};
