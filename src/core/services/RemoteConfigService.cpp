#include "core/services/RemoteConfigService.h"

#include "engine/program/Folders.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace {

class RemoteConfigFile : public RemoteConfigService {
 public:
  void Fetch(std::function<void(const Values&, const std::string&)> done) override {
    std::filesystem::path path = Folders::Configuration() / "remote_config.json";
    if (!std::filesystem::exists(path)) path = Folders::Assets() / "data/remote_config.json";
    Values values;
    try {
      std::ifstream file(path);
      const auto json = nlohmann::json::parse(file, nullptr, true, true);
      for (const auto& [key, value] : json.items())
        values[key] = value.is_string() ? value.get<std::string>() : value.dump();
    } catch (const std::exception& error) {
      return done({}, path.string() + ": " + error.what());
    }
    done(values, "");
  }
};

}  // namespace

std::unique_ptr<RemoteConfigService> RemoteConfigService::Own() { return std::make_unique<RemoteConfigFile>(); }
