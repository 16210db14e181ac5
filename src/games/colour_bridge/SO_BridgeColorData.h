/*
 * Keeps colours with their names and looks them up by index, with a stand-by answer for an index
 * that has no entry.
 */
#pragma once

#include "engine/maths/Random.h"
#include "gameplay/keys/KeyboardKeyManager.h"

#include <fmt/format.h>

// The colours of the bridge, and what they are called out as.
struct SO_BridgeColorData {
  struct ColorEntry {
    Colour m_color;
    std::vector<std::string> m_names;

    // Picked anew on each call, so two calls may give two names; whoever needs the same one twice
    // must keep it. An entry without names gives the fixed text.
    std::string Name() const {
      const std::string* name = Random::Pick(m_names);
      return name ? *name : "This colour";
    }
    KeyColours Keys() const { return {m_color, m_color, m_color, m_color}; }
  };
  std::vector<ColorEntry> m_entries;

  const ColorEntry* EntryAt(int index) const {
    // Negative numbers are ruled out before the cast, which would make them huge. The pointer is
    // good only until m_entries changes.
    return index >= 0 && index < static_cast<int>(m_entries.size()) ? &m_entries[static_cast<std::size_t>(index)]
                                                                    : nullptr;
  }
  Colour ColourAt(int index) const {
    const ColorEntry* entry = EntryAt(index);
    return entry ? entry->m_color : Colours::White;
  }
  std::string NameAt(int index) const {
    const ColorEntry* entry = EntryAt(index);
    // With 4 entries, index 7 gives "Colour 7".
    return entry ? entry->Name() : fmt::format("Colour {}", index);
  }
};
