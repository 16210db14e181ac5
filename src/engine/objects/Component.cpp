/*
 * Holds the plain parts of a component and passes what changes its life, such as Enable and
 * Remove, on to Lifecycle.
 */
#include "engine/objects/Component.h"

#include "engine/objects/Object.h"
#include "engine/program/Log.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

std::string life::ReadableName(const std::type_info& type) {
  int status = 0;
  // The demangler allocates with malloc, hence the free; "4Door" becomes "Door".
  const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                         &std::free);
  return status == 0 ? name.get() : type.name();
}

Component::~Component() = default;

Transform& Component::transform() const { return m_object->transform(); }

bool Component::HasTag(Tag tag) const { return m_object->HasTag(tag); }

void Component::Enable(bool enabled) {
  if (m_enabled == enabled) return;
  m_enabled = enabled;
  Lifecycle::EnabledChanged(*this);
}

// The memory stays until BuryDoomed, so a hook may remove its own component and still return.
void Component::Remove() { Lifecycle::Doom(*this); }

RoutineHandle Component::Start(Routine routine) {
  // A disabled component may start routines too; only an inactive object prevents it.
  if (m_object->Active()) return m_routines.Start(std::move(routine));
  Log::Warning("a routine of {} wasn't started: '{}' is inactive", m_type->name, m_object->Name());
  return {};
}

void Component::StopRoutines() { m_routines.StopAll(); }
