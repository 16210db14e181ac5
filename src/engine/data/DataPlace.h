#pragma once

#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

// What is wrong in a data file: "assets/data/gears.json, gears[2].price: expected a number, not "ten"".
class DataError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// One value of a data file, and where it stands in it. Whoever asks for what isn't there throws a DataError.
class DataPlace {
 public:
  using Reader = std::function<void(const DataPlace&)>;
  enum class Unknown { Refused, LeftOut };  // keys that a record doesn't have

  // Calls `read` with the whole of a JSON text, in which comments are allowed. `source` names it in errors.
  static void Read(std::string_view text, std::string source, Unknown unknown, const Reader& read);

  bool IsNone() const;
  bool IsText() const;
  bool IsList() const;

  bool Flag() const;
  double Number() const;
  int64_t WholeNumber(int64_t least, int64_t most) const;
  const std::string& Text() const;

  void ForEachInList(const Reader& visit) const;
  std::size_t Count() const;  // of a list
  void ForEachKey(const std::function<void(const std::string&, const DataPlace&)>& visit) const;

  [[noreturn]] void Fail(const std::string& reason) const;
  void UnknownKey(const std::string& known) const;  // fails, where unknown keys are refused

 private:
  struct Source {
    std::string name;
    Unknown unknown;
  };
  DataPlace(const void* json, const Source& source) : m_json(json), m_source(&source) {}
  DataPlace(const void* json, const DataPlace& parent, const std::string* key, std::size_t index)
      : m_json(json), m_source(parent.m_source), m_parent(&parent), m_key(key), m_index(index) {}
  std::string Path() const;
  [[noreturn]] void Expected(const char* what) const;

  const void* m_json;
  const Source* m_source;
  const DataPlace* m_parent = nullptr;
  const std::string* m_key = nullptr;
  std::size_t m_index = 0;
};
