/*
 * Keeps built meshes on disk and tells whether a stored one still fits. HashOf folds settings and
 * geometry into one number, which WriteNavTiles stores in the header beside a hash of the content.
 * ReadNavTiles gives a mesh back only when both numbers match. Behind the header lie the raw
 * params, then the size and bytes of one tile after the other.
 */
#include "engine/navigation/NavFile.h"

#include "engine/program/Log.h"

#include <cstring>
#include <fstream>
#include <functional>
#include <iterator>
#include <string>
#include <unistd.h>

namespace {

constexpr uint64_t kBuilderVersion = 1;  // raise it when the same input gives another mesh

struct Header {
  uint64_t input;
  uint64_t content;  // its hash: a damaged file must not be walked on
};

// The view points into the value itself, so it must not outlive it; a temporary lasts until the
// end of its statement.
template <class T>
std::string_view Bytes(const T& value) {
  return {reinterpret_cast<const char*>(&value), sizeof value};
}
template <class T>
std::string_view Bytes(const std::vector<T>& values) {
  return {reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T)};
}

template <class T>
bool Take(std::string_view& bytes, T& value) {
  if (bytes.size() < sizeof value) return false;
  std::memcpy(&value, bytes.data(), sizeof value);
  bytes.remove_prefix(sizeof value);
  return true;
}

uint64_t Hash(std::string_view bytes) { return std::hash<std::string_view>{}(bytes); }

}  // namespace

uint64_t HashOf(const NavGeometry& geometry, const NavSettings& settings) {
  uint64_t hash = kBuilderVersion;
  // Multiplying before adding makes the order count: the same pieces swapped give another hash.
  const auto add = [&hash](std::string_view bytes) { hash = hash * 0x9E3779B97F4A7C15u + Hash(bytes); };
  add(Bytes(settings));
  add(Bytes(geometry.Vertices()));
  add(Bytes(geometry.Indices()));
  for (const NavGeometry::Part& part : geometry.Parts()) {
    // Where a part begins and its bounds needn't be added, as they follow from the parts before it
    // and the vertices.
    add(Bytes(part.endIndex));
    // No area becomes -1, which no area's index can be.
    add(Bytes(part.area ? int{part.area->index} : -1));
    add(Bytes(part.filled));
  }
  return hash;
}

void WriteNavTiles(const std::filesystem::path& file, uint64_t input, const NavTiles& tiles) {
  if (file.empty()) return;
  std::string content(Bytes(tiles.params));
  for (const auto& tile : tiles.tiles) {
    content += Bytes(tile.size());
    content += Bytes(tile);
  }
  // Under another name first, so that nobody ever reads half a mesh.
  const std::filesystem::path half = file.string() + "." + std::to_string(getpid());
  std::ofstream out(half, std::ios::binary);
  out << Bytes(Header{input, Hash(content)}) << content;
  // Closing flushes, so a full disk shows in the stream's state before the rename.
  out.close();
  std::error_code error;
  if (out) std::filesystem::rename(half, file, error);
  if (out && !error) return;
  Log::Warning("the walkable ground can't be kept in {}", file.string());
  std::filesystem::remove(half, error);
}

std::optional<NavTiles> ReadNavTiles(const std::filesystem::path& file, uint64_t input) {
  std::ifstream in(file, std::ios::binary);
  const std::string read(std::istreambuf_iterator<char>(in), {});
  std::string_view rest = read;
  Header header;
  NavTiles tiles;
  // A missing file reads as empty and fails the first Take. That Take also moves past the header,
  // so the hash covers the content alone.
  if (!Take(rest, header) || header.input != input || header.content != Hash(rest)) return {};
  if (!Take(rest, tiles.params)) return {};
  while (!rest.empty()) {
    std::size_t size;
    if (!Take(rest, size) || size > rest.size()) return {};
    tiles.tiles.emplace_back(rest.begin(), rest.begin() + static_cast<std::ptrdiff_t>(size));
    rest.remove_prefix(size);
  }
  return tiles;
}
