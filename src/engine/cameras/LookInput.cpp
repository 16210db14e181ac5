/*
 * Look sources form a stack, each tied to the component that installed it: the newest with a
 * living owner answers, or else the plain input axis.
 */
#include "engine/cameras/LookInput.h"

#include "engine/input/Input.h"

#include <vector>

namespace {

struct Installed {
  Ref<const Component> owner;
  LookInput::Source source;
};
std::vector<Installed> g_sources;

}  // namespace

void LookInput::Install(const Component& owner, Source source) {
  // Installing again moves an owner to the top.
  std::erase_if(g_sources,
                [&owner](const Installed& installed) { return !installed.owner || installed.owner == &owner; });
  g_sources.push_back({owner, std::move(source)});
}

float LookInput::Axis(std::string_view name) {
  while (!g_sources.empty() && !g_sources.back().owner) g_sources.pop_back();
  return g_sources.empty() ? Input::Axis(name) : g_sources.back().source(name);
}
