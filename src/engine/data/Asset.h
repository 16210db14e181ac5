#pragma once

#include "engine/data/Record.h"

#include <memory>
#include <typeinfo>

// One file of data, read when it is first needed.
class AssetFile {
 public:
  using Read = std::shared_ptr<const void> (*)(const std::string& name);
  static const AssetFile& Named(std::string name, const std::type_info& type, Read read);
  static void ReadAll();  // throws a DataError for the first that has a fault
  // Files of another kind: everything in a folder below assets/ is then read, too, by whoever understands it.
  static bool ReadAtStart(std::string folder, void (*read)(const std::string& name));

  const void* Record() const {
    if (!m_record) [[unlikely]] m_record = m_read("data/" + m_name);
    return m_record.get();
  }

 private:
  std::string m_name;
  Read m_read = nullptr;
  mutable std::shared_ptr<const void> m_record;
};

// What designers tune: a record, or a list of them, that is read once from assets/data/NAME.json and shared.
//
//   const Asset<std::vector<Mission>> kMissions("missions");
//   for (const Mission& mission : *kMissions) ...
//
// Those that stand in the program as constants are read when it starts, and a fault in one stops the start. Records
// name other assets in fields of this type. The address of a record is its identity.
template <class T>
class Asset {
 public:
  Asset() = default;  // none
  explicit Asset(std::string name);

  const T* Get() const { return m_file ? static_cast<const T*>(m_file->Record()) : nullptr; }
  const T& operator*() const { return *Get(); }
  const T* operator->() const { return Get(); }
  explicit operator bool() const { return m_file; }
  bool operator==(const Asset&) const = default;

 private:
  const AssetFile* m_file = nullptr;
};

// Any record from anywhere below assets/, read anew: ReadAsset<Tune>("music/home").
template <class T>
T ReadAsset(const std::string& name);

namespace records {
bool AssetExists(const std::string& name);
void ReadAssetFile(const std::string& name, const DataPlace::Reader& read);
}  // namespace records

template <class T>
T ReadAsset(const std::string& name) {
  T record{};
  records::ReadAssetFile(name, [&record](const DataPlace& place) { records::Read(place, record); });
  return record;
}

template <class T>
Asset<T>::Asset(std::string name)
    : m_file(&AssetFile::Named(std::move(name), typeid(T), [](const std::string& file) -> std::shared_ptr<const void> {
        return std::make_shared<const T>(ReadAsset<T>(file));
      })) {}

template <class T>
void ReadData(const DataPlace& place, Asset<T>& asset) {
  if (!records::AssetExists("data/" + place.Text())) place.Fail("there is no data file '" + place.Text() + "'");
  asset = Asset<T>(place.Text());
}
