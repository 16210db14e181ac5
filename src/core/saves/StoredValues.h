#pragma once

#include "engine/data/Store.h"
#include "engine/data/Texts.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <type_traits>

// The declarations below make the getter and the setter of a stored value out of one line, so that both use the same
// key, type and default. Classes that use them offer `Scoped(key)`, the key of a value that each mini-game has for
// itself.

// Nobody counts farther: what lies beyond is damage, and the next sum would overflow.
constexpr int kFarthestCount = 1'000'000'000;

// Whole and real numbers, yes or no, and texts. Doubles and 64-bit numbers are kept as texts that read back the same.
template <class T>
T LoadValue(const std::string& key, const T& absent) {
  if constexpr (std::is_same_v<T, bool>)
    return Store::GetInt(key, absent) == 1;
  else if constexpr (std::is_same_v<T, int>)
    return std::clamp(Store::GetInt(key, absent), -kFarthestCount, kFarthestCount);
  else if constexpr (std::is_same_v<T, float>)
    return Store::GetFloat(key, absent);
  else
    return Store::GetText(key, absent);
}

inline void SaveValue(const std::string& key, bool value) { Store::SetInt(key, value); }
inline void SaveValue(const std::string& key, int value) { Store::SetInt(key, value); }
inline void SaveValue(const std::string& key, float value) { Store::SetFloat(key, value); }
inline void SaveValue(const std::string& key, const std::string& value) { Store::SetText(key, value); }

// The key of a value that there is once for each mini-game, or for each shop.
inline std::string ScopedKey(const std::string& key, int scope) { return fmt::format("{}#{}", key, scope); }

constexpr char kUnsetMark = '0';
// A text with a mark for each item, made and stored at the first call.
inline std::string LoadFlags(const std::string& key, int length) {
  std::string flags = Store::GetText(key);
  if (!flags.empty()) return flags;
  flags.assign(static_cast<std::size_t>(length), kUnsetMark);
  SaveValue(key, flags);
  return flags;
}

#define STORED_AS(Type, getter, setter, key, absent)                   \
  static Type getter() { return LoadValue<Type>(key, absent); }        \
  static void setter(const Type& value) { SaveValue(key, value); }

// One value for the whole game.
#define STORED(Type, getter, setter, key, absent) STORED_AS(Type, getter, setter, key, absent)
// One for each mini-game.
#define STORED_PER_GAME(Type, getter, setter, key, absent) STORED_AS(Type, getter, setter, Scoped(key), absent)
// One for each index, map name or the like.
#define STORED_PER(Index, Type, getter, setter, key, absent)                                                        \
  static Type getter(const Index& index) { return LoadValue<Type>(fmt::format("{}/{}", key, index), absent); }      \
  static void setter(const Index& index, const Type& value) { SaveValue(fmt::format("{}/{}", key, index), value); }
// Something that has happened for an index, and stays so.
#define STORED_MARK(getter, setter, key)                                                           \
  static bool getter(int index) { return LoadValue(fmt::format("{}/{}", key, index), false); }      \
  static void setter(int index) { SaveValue(fmt::format("{}/{}", key, index), true); }
// Designers may change it on a device; the game only reads it.
#define STORED_READ_ONLY(Type, getter, key, absent) \
  static Type getter() { return LoadValue<Type>(key, absent); }
