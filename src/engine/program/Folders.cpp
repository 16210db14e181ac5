/*
 * Finds the folders of the program and of the player. Assets are looked up once, beside the
 * executable and else in the source folder. The player's three go through Made(), which puts them
 * in a temporary folder until UseHome() has given a name, so that call must come before the first
 * folder that should last.
 */
#include "engine/program/Folders.h"

#include <cstdlib>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

std::string g_program;  // none: the temporary folder

// Made for this process and removed with it; not with another that was forked off.
struct TemporaryFolder {
  fs::path path;
  const pid_t owner = getpid();
  TemporaryFolder() {
    std::string name = (fs::temp_directory_path() / "arcade-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::system_error(errno, std::generic_category(), "no temporary folder " + name);
    path = name;
  }
  ~TemporaryFolder() {
    std::error_code ignored;
    if (getpid() == owner) fs::remove_all(path, ignored);
  }
};

fs::path HomeFolder(const char* variable, const char* usual) {
  // A relative path in the variable is passed over. With XDG_DATA_HOME=/data and the program "x",
  // saves are in /data/x; without it, in .local/share/x below HOME.
  if (const char* set = std::getenv(variable); set && fs::path(set).is_absolute()) return set;
  const char* home = std::getenv("HOME");
  return fs::path(home && *home ? home : ".") / usual;
}

fs::path Made(const char* variable, const char* usual, const char* temporary) {
  const auto inTemporary = [temporary] {
    // Made at the first call that needs it and shared by all later ones, so a program with a home
    // makes none.
    static const TemporaryFolder folder;
    return folder.path / temporary;
  };
  const fs::path folder = g_program.empty() ? inTemporary() : HomeFolder(variable, usual) / g_program;
  fs::create_directories(folder);
  return folder;
}

}  // namespace

const fs::path& Folders::Assets() {
  static const fs::path assets = [] {
    std::error_code ignored;
    const fs::path beside = fs::read_symlink("/proc/self/exe", ignored).parent_path() / "assets";
    return fs::is_directory(beside, ignored) ? beside : fs::path(SOURCE_FOLDER) / "assets";
  }();
  return assets;
}

fs::path Folders::Saves() { return Made("XDG_DATA_HOME", ".local/share", "saves"); }
fs::path Folders::Cache() { return Made("XDG_CACHE_HOME", ".cache", "cache"); }
fs::path Folders::Configuration() { return Made("XDG_CONFIG_HOME", ".config", "configuration"); }

void Folders::UseHome(std::string program) { g_program = std::move(program); }
