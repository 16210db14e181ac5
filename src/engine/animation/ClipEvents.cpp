/*
 * Keeps calls by name in one map: Register appends, so a name can have several, and Named gives a
 * copy of its list without adding unknown names.
 */
#include "engine/animation/ClipEvents.h"

#include <map>

namespace {

std::map<std::string, std::vector<ClipEvents::Call>>& Calls() {
  static std::map<std::string, std::vector<ClipEvents::Call>> calls;  // joined by statics of other files
  return calls;
}

}  // namespace

bool ClipEvents::Register(const std::string& name, Call call) {
  Calls()[name].push_back(call);
  return true;
}

std::vector<ClipEvents::Call> ClipEvents::Named(const std::string& name) {
  const auto found = Calls().find(name);
  return found == Calls().end() ? std::vector<Call>{} : found->second;
}
