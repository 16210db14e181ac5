#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <utility>

// The fields of plain records and the names of enum values, read from the declarations themselves: a record that is
// loaded or saved needs no list of its fields.
//
//   struct Mission { std::string name; int reward = 10; };
//   ForEachField(mission, [](std::string_view name, auto& field) { ... });
//
// A name comes without a leading "m_" or "_".
// A record is an aggregate of up to 32 fields. One that extends another says so itself, as a structure with a base
// can't be taken apart:
//
//   struct BossMission : Mission {
//     int health = 100;
//     void Fields(const auto& visit) {
//       ForEachField<Mission>(*this, visit);
//       visit("health", health);
//     }
//   };

namespace fields {

struct Anything {
  template <class T>
  operator T() const;  // NOLINT: stands for a value of whatever type the field has
};

template <class T, class... Values>
consteval std::size_t Count() {
  if constexpr (requires { T{Values{}..., Anything{}}; })
    return Count<T, Values..., Anything>();
  else
    return sizeof...(Values);
}

template <class T>
constexpr auto Tie(T& record) {
  constexpr std::size_t count = Count<std::remove_const_t<T>>();
  static_assert(count <= 32, "a record has at most 32 fields: group some of them into records of their own");
#define BIND(number, ...)              \
  if constexpr (count == number) {     \
    auto& [__VA_ARGS__] = record;      \
    return std::tie(__VA_ARGS__);      \
  }
  BIND(1, a)
  BIND(2, a, b)
  BIND(3, a, b, c)
  BIND(4, a, b, c, d)
  BIND(5, a, b, c, d, e)
  BIND(6, a, b, c, d, e, f)
  BIND(7, a, b, c, d, e, f, g)
  BIND(8, a, b, c, d, e, f, g, h)
  BIND(9, a, b, c, d, e, f, g, h, i)
  BIND(10, a, b, c, d, e, f, g, h, i, j)
  BIND(11, a, b, c, d, e, f, g, h, i, j, k)
  BIND(12, a, b, c, d, e, f, g, h, i, j, k, l)
  BIND(13, a, b, c, d, e, f, g, h, i, j, k, l, m)
  BIND(14, a, b, c, d, e, f, g, h, i, j, k, l, m, n)
  BIND(15, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o)
  BIND(16, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p)
  BIND(17, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q)
  BIND(18, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r)
  BIND(19, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s)
  BIND(20, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t)
  BIND(21, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u)
  BIND(22, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v)
  BIND(23, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w)
  BIND(24, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x)
  BIND(25, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y)
  BIND(26, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z)
  BIND(27, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, aa)
  BIND(28, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, aa, bb)
  BIND(29, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, aa, bb, cc)
  BIND(30, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, aa, bb, cc, dd)
  BIND(31, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, aa, bb, cc, dd, ee)
  BIND(32, a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, q, r, s, t, u, v, w, x, y, z, aa, bb, cc, dd, ee, ff)
#undef BIND
  if constexpr (count == 0) return std::tuple<>();
}

// A record that is nowhere: its fields have addresses, and the compiler can spell those.
template <class T>
struct Nowhere {
  T record;
};
template <class T>
extern const Nowhere<T> kNowhere;

template <auto value>
constexpr std::string_view Spelled() {
  std::string_view text = __PRETTY_FUNCTION__;  // "... [with auto value = (& ...::Mission::m_reward); ...]"
  text.remove_prefix(text.find("value = ") + 8);
  text = text.substr(0, text.find_first_of(";]"));
  if (text.ends_with(')')) text.remove_suffix(1);
  return text.substr(text.find_last_of(":.)") + 1);  // a number that names no enum value: "(Colour)7"
}

template <class T, std::size_t index>
inline constexpr std::string_view kNameOf = [] {
  std::string_view name = Spelled<&std::get<index>(Tie(kNowhere<T>.record))>();
  if (name.starts_with("m_")) name.remove_prefix(2);
  if (name.starts_with('_')) name.remove_prefix(1);
  return name;
}();

constexpr int kFirstEnum = -1, kEnums = 129;

template <class E, int... offsets>
constexpr std::array<std::string_view, kEnums> EnumNames(std::integer_sequence<int, offsets...>) {
  std::array<std::string_view, kEnums> names{Spelled<static_cast<E>(offsets + kFirstEnum)>()...};
  for (std::string_view& name : names)
    if (name.empty() || name[0] == '-' || (name[0] >= '0' && name[0] <= '9')) name = {};
  return names;
}

template <class E>
inline constexpr auto kEnumNames = EnumNames<E>(std::make_integer_sequence<int, kEnums>());

}  // namespace fields

template <class T, class Visit>
void ForEachField(T& record, const Visit& visit) {
  if constexpr (requires { record.Fields(visit); }) {
    record.Fields(visit);
  } else {
    auto all = fields::Tie(record);
    [&]<std::size_t... index>(std::index_sequence<index...>) {
      (visit(fields::kNameOf<std::remove_const_t<T>, index>, std::get<index>(all)), ...);
    }(std::make_index_sequence<std::tuple_size_v<decltype(all)>>());
  }
}

// Values from -1 to 127 have names; others, and numbers that the enum doesn't name, have an empty one.
template <class E>
  requires std::is_enum_v<E>
constexpr std::string_view EnumName(E value) {
  const auto place = static_cast<int64_t>(value) - fields::kFirstEnum;
  return place >= 0 && place < fields::kEnums ? fields::kEnumNames<E>[static_cast<std::size_t>(place)] : "";
}

template <class E>
  requires std::is_enum_v<E>
constexpr std::optional<E> EnumNamed(std::string_view name) {
  for (int i = 0; i < fields::kEnums; ++i)
    if (!name.empty() && fields::kEnumNames<E>[static_cast<std::size_t>(i)] == name)
      return static_cast<E>(i + fields::kFirstEnum);
  return std::nullopt;
}
