/*
 * Turns sound names into small indices in one list that only grows, so two clips of the same name
 * compare equal and cost little to copy. Entry 0 is the empty name with length 0, to which a
 * default clip points. A length is looked up when first asked for and then kept in its entry.
 */
#include "engine/sound/SoundClip.h"

#include "engine/data/Asset.h"
#include "engine/program/Log.h"
#include "engine/sound/Piece.h"
#include "engine/sound/Sound.h"

#include <algorithm>
#include <deque>

namespace {

struct Entry {
  std::string name;
  float length = -1;  // not known yet
};

// Clips are named by statics of many files, so the list must be there from the first use on.
std::deque<Entry>& Entries() {
  static std::deque<Entry> entries{{"", 0}};
  return entries;
}

}  // namespace

SoundClip::SoundClip(std::string_view name) {
  auto& entries = Entries();
  const auto found = std::ranges::find(entries, name, &Entry::name);
  m_index = static_cast<uint32_t>(found - entries.begin());
  if (found == entries.end()) entries.push_back({std::string(name)});
}

const std::string& SoundClip::Name() const { return Entries()[m_index].name; }

float SoundClip::Length() const {
  Entry& entry = Entries()[m_index];
  if (entry.length < 0) try {
      // Set before the description is read, so a clip that fails counts as 0 seconds and isn't
      // tried or logged again.
      entry.length = 0;
      entry.length = Piece::Of(entry.name).length;
    } catch (const std::exception& error) {
      Log::Error("sound '{}': {}", entry.name, error.what());
    }
  return entry.length;
}

void SoundClip::Prepare() const { Sound::Prepare(*this); }

void ReadData(const DataPlace& place, SoundClip& clip) {
  const std::string& name = place.Text();
  if (!name.empty() && !records::AssetExists("sounds/" + name) && !records::AssetExists("music/" + name))
    place.Fail("there is no sound '" + name + "'");
  clip = SoundClip(name);
}
