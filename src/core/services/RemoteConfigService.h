#pragma once

#include "core/services/Service.h"

#include <functional>
#include <map>
#include <string>

// Where the rules of the game are tuned from afar. This build reads them from remote_config.json in the player's
// configuration folder, else from the one that comes with the game.
class RemoteConfigService : public Service<RemoteConfigService> {
 public:
  using Values = std::map<std::string, std::string>;
  static std::unique_ptr<RemoteConfigService> Own();

  // Answers once: with all values of the moment, or with what went wrong.
  virtual void Fetch(std::function<void(const Values& values, const std::string& fault)> done) = 0;
};
