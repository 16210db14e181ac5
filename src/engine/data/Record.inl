#pragma once

#include <type_traits>

// The templates of Record.h.

namespace records {

template <class T>
inline constexpr bool kIsList = false;
template <class T>
inline constexpr bool kIsList<std::vector<T>> = true;
template <class T>
inline constexpr bool kIsArray = false;
template <class T, std::size_t count>
inline constexpr bool kIsArray<std::array<T, count>> = true;
template <class T>
inline constexpr bool kIsMade = false;
template <class T>
inline constexpr bool kIsMade<Made<T>> = true;
template <class T>
inline constexpr bool kIsOptional = false;
template <class T>
inline constexpr bool kIsOptional<std::optional<T>> = true;
template <class T>
concept Map = requires { typename T::mapped_type; };
template <class T>
concept Vector = requires(T vector) { vector.x; vector.length(); };  // of the maths library

template <class T>
void Read(const DataPlace& place, T& value);

template <class T>
T ReadOne(const DataPlace& place) {
  T value{};
  Read(place, value);
  return value;
}

template <class E>
E ReadEnum(const DataPlace& place) {
  std::string wanted;
  if (place.IsText()) {
    if (const auto value = EnumNamed<E>(place.Text())) return *value;
    wanted = "'" + place.Text() + "'";
  } else {
    const auto number = ReadOne<std::underlying_type_t<E>>(place);
    if (!EnumName(static_cast<E>(number)).empty()) return static_cast<E>(number);
    wanted = "value " + std::to_string(number);
  }
  std::string known;
  for (const std::string_view name : fields::kEnumNames<E>)
    if (!name.empty()) known.append(known.empty() ? "" : ", ").append(name);
  place.Fail("there is no " + wanted + "; known are " + known);
}

template <class T>
T ReadKey(const std::string& key, const DataPlace& place) {
  if constexpr (std::is_enum_v<T>) {
    if (const auto value = EnumNamed<T>(key)) return *value;
    place.Fail("the key names no value");
  } else {
    static_assert(std::is_constructible_v<T, const std::string&>, "keys are texts or enum values");
    return T(key);
  }
}

template <class T>
void ReadFields(const DataPlace& place, T& record) {
  place.ForEachKey([&record](const std::string& key, const DataPlace& value) {
    bool found = false;
    std::string known;
    ForEachField(record, [&]<class Field>(std::string_view name, Field& field) {
      if constexpr (!kIsMade<Field>) {
        if (name == key) {
          Read(value, field);
          found = true;
        }
        known.append(known.empty() ? "" : ", ").append(name);
      }
    });
    if (!found) value.UnknownKey(known);
  });
}

template <class T>
void Read(const DataPlace& place, T& value) {
  if constexpr (requires { ReadData(place, value); }) {
    ReadData(place, value);
  } else if constexpr (std::is_same_v<T, bool>) {
    value = place.Flag();
  } else if constexpr (std::is_enum_v<T>) {
    value = ReadEnum<T>(place);
  } else if constexpr (std::is_integral_v<T>) {
    value = static_cast<T>(place.WholeNumber(std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
  } else if constexpr (std::is_floating_point_v<T>) {
    value = static_cast<T>(place.Number());
  } else if constexpr (std::is_same_v<T, std::string>) {
    value = place.Text();
  } else if constexpr (std::is_same_v<T, Quat>) {
    value = Euler(ReadOne<Vec3>(place));
  } else if constexpr (kIsOptional<T>) {
    if (place.IsNone())
      value.reset();
    else
      value = ReadOne<typename T::value_type>(place);
  } else if constexpr (kIsList<T>) {
    value.clear();
    place.ForEachInList([&value](const DataPlace& element) {
      value.push_back(ReadOne<typename T::value_type>(element));
    });
  } else if constexpr (kIsArray<T> || Vector<T>) {
    constexpr std::size_t count = sizeof(T) / sizeof(value[0]);
    if (place.Count() != count) place.Fail("expected " + std::to_string(count) + " values");
    int index = 0;
    place.ForEachInList([&](const DataPlace& element) { Read(element, value[index++]); });
  } else if constexpr (Map<T>) {
    value.clear();
    place.ForEachKey([&value](const std::string& key, const DataPlace& element) {
      value.emplace(ReadKey<typename T::key_type>(key, element), ReadOne<typename T::mapped_type>(element));
    });
  } else {
    static_assert(std::is_class_v<T>, "a record holds values, no pointers");
    ReadFields(place, value);
    if constexpr (requires { value.Loaded(); }) value.Loaded();
  }
}

void WriteText(std::string& to, std::string_view text);
void WriteNumber(std::string& to, double number);
void WriteNumber(std::string& to, float number);

template <class T>
void Write(std::string& to, const T& value) {
  const auto writeAll = [&to](char open, const auto& range, char close) {
    to += open;
    for (const auto& element : range) {
      if (to.back() != open) to += ',';
      Write(to, element);
    }
    to += close;
  };
  if constexpr (std::is_same_v<T, bool>) {
    to += value ? "true" : "false";
  } else if constexpr (std::is_enum_v<T>) {
    to += std::to_string(static_cast<int64_t>(value));
  } else if constexpr (std::is_integral_v<T>) {
    to += std::to_string(value);
  } else if constexpr (std::is_floating_point_v<T>) {
    WriteNumber(to, value);
  } else if constexpr (std::is_same_v<T, std::string>) {
    WriteText(to, value);
  } else if constexpr (kIsList<T> || kIsArray<T>) {
    writeAll('[', value, ']');
  } else {
    to += '{';
    ForEachField(const_cast<T&>(value), [&to](std::string_view name, const auto& field) {
      if (to.back() != '{') to += ',';
      WriteText(to, name);
      to += ':';
      Write(to, field);
    });
    to += '}';
  }
}

bool ReadStored(std::string_view text, const std::function<void(const DataPlace&)>& read);

}  // namespace records

template <class T>
std::string ToJson(const T& record) {
  std::string text;
  records::Write(text, record);
  return text;
}

template <class T>
bool FromJson(std::string_view text, T& record) {
  return records::ReadStored(text, [&record](const DataPlace& place) { record = records::ReadOne<T>(place); });
}
