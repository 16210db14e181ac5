/*
 * Reads effects from their files when first asked for and keeps them for the whole run, so that
 * references to them stay valid.
 */
#include "engine/effects/Effect.h"

#include "engine/data/Asset.h"
#include "engine/program/Log.h"

#include <map>

namespace {

[[maybe_unused]] const bool g_checked =
    AssetFile::ReadAtStart("effects", [](const std::string& name) { ReadAsset<Effect>("effects/" + name); });

}  // namespace

const Effect& Effect::Named(const std::string& name) {
  static auto& effects = *new std::map<std::string, Effect>;  // others keep pointers into it
  if (const auto found = effects.find(name); found != effects.end()) return found->second;
  // The entry is made before reading: when that fails, the empty effect stays, and later calls
  // find it without reading or logging again.
  Effect& effect = effects[name];
  if (name.empty()) return effect;  // one is chosen later
  try {
    effect = ReadAsset<Effect>("effects/" + name);
  } catch (const std::exception& error) {
    Log::Error("{}", error.what());
  }
  return effect;
}

void ReadData(const DataPlace& place, Effect::Range& range) {
  if (!place.IsList()) {
    range.least = range.most = static_cast<float>(place.Number());
    return;
  }
  if (place.Count() != 2) place.Fail("expected one number or two");
  // Points at the bound to fill next: [1, 3] puts 1 into least, then 3 into most.
  float* value = &range.least;
  place.ForEachInList([&](const DataPlace& number) {
    *value = static_cast<float>(number.Number());
    value = &range.most;
  });
}
