/*
 * Reads the tuning values from a JSON file and hands them over as texts. Path chooses the file
 * anew at each Fetch, and done is called before Fetch returns.
 */
#include "core/services/RemoteConfigService.h"

#include "engine/program/Folders.h"
#include "engine/program/Log.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace {

class RemoteConfigFile : public RemoteConfigService {
 public:
  void Fetch(std::function<void(const Values&, const std::string&)> done) override {
    const std::filesystem::path path = Path();
    Values values;
    try {
      std::ifstream file(path);
      // Comments are allowed in the file. One that can't be opened reads as empty, which makes
      // parse throw, so it is reported like a malformed one.
      const auto json = nlohmann::json::parse(file, nullptr, true, true);
      for (const auto& [key, value] : json.items())
        values[key] = value.is_string() ? value.get<std::string>() : value.dump();
    } catch (const std::exception& error) {
      return done({}, path.string() + ": " + error.what());
    }
    // Outside the try, so that an exception from the callback isn't taken for a bad file and done
    // called a second time.
    done(values, "");
  }

 private:
  static std::filesystem::path Path() {
    try {
      const std::filesystem::path own = Folders::Configuration() / "remote_config.json";
      if (std::filesystem::exists(own)) return own;
    } catch (const std::exception& error) {
      // A configuration folder that can't be reached is no fault for the caller: the game's own
      // file is used.
      Log::Warning("the player's own configuration can't be reached: {}", error.what());
    }
    return Folders::Assets() / "data/remote_config.json";
  }
};

}  // namespace

std::unique_ptr<RemoteConfigService> RemoteConfigService::Own() { return std::make_unique<RemoteConfigFile>(); }
