#include "engine/animation/ClipEvents.h"
#include "engine/program/Folders.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>

namespace {

// The game's own clips are read by this program, too, which hasn't got what they call.
const bool g_offered = [] {
  for (const auto& file : std::filesystem::directory_iterator(Folders::Assets() / "animations/clips")) {
    std::ifstream stream(file.path());
    const std::string clip{std::istreambuf_iterator<char>(stream), {}};
    const std::regex call(R"re("call": "(\w+)")re");
    for (std::sregex_iterator found(clip.begin(), clip.end(), call), end; found != end; ++found)
      ClipEvents::Register((*found)[1], [](const Object&) {});
  }
  return true;
}();

}  // namespace
