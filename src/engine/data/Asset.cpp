/*
 * Keeps one entry per asset name and record type, and reads JSON files below the assets folder
 * through DataPlace. ReadAll fills the entries known so far and then passes the files of each
 * added folder to its reader.
 */
#include "engine/data/Asset.h"

#include "engine/program/Folders.h"

#include <fstream>
#include <sstream>
#include <typeindex>

namespace {

using Key = std::pair<std::string, std::type_index>;

std::map<Key, AssetFile>& Files() {
  static std::map<Key, AssetFile> files;  // asked for by statics of many files
  return files;
}

std::map<std::string, void (*)(const std::string& name)>& OtherFolders() {
  static std::map<std::string, void (*)(const std::string& name)> folders;
  return folders;
}

std::filesystem::path PathOf(const std::string& name) { return Folders::Assets() / (name + ".json"); }

}  // namespace

const AssetFile& AssetFile::Named(std::string name, const std::type_info& type, Read read) {
  // The same name and type give the same entry, and a std::map never moves its entries, so the
  // reference stays good.
  AssetFile& file = Files()[{name, type}];
  file.m_name = std::move(name);
  file.m_read = read;
  return file;
}

void AssetFile::ReadAll() {
  // Reading a record may name further assets and add entries during this loop, which a std::map's
  // iterators outlast.
  for (const auto& [key, file] : Files()) file.Record();
  for (const auto& [folder, read] : OtherFolders())
    for (const auto& file : std::filesystem::directory_iterator(Folders::Assets() / folder))
      if (file.is_regular_file()) read(file.path().stem().string());
}

bool AssetFile::ReadAtStart(std::string folder, void (*read)(const std::string& name)) {
  // The first reader of a folder stays; a second gives false.
  return OtherFolders().emplace(std::move(folder), read).second;
}

bool records::AssetExists(const std::string& name) { return std::filesystem::is_regular_file(PathOf(name)); }

void records::ReadAssetFile(const std::string& name, const DataPlace::Reader& read) {
  const std::string source = "assets/" + name + ".json";
  const std::ifstream file(PathOf(name));
  if (!file) throw DataError(source + ": there is no such file");
  std::ostringstream text;
  text << file.rdbuf();
  DataPlace::Read(text.view(), source, DataPlace::Unknown::Refused, read);
}
