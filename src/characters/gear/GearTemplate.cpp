/*
 * Keeps a table from gear names to the functions that build them. GEAR fills it while static
 * objects are initialised; Make looks a name up, builds the gear below a controller and attaches
 * it.
 */
#include "characters/gear/GearTemplate.h"

#include "characters/gear/GearController.h"
#include "engine/data/DataPlace.h"

#include <fmt/format.h>
#include <map>

namespace {
std::map<std::string, GearTemplate::Builder>& All() {
  // A local static exists from the first call on, so GEAR can register from any file, whatever
  // order they are initialised in.
  static std::map<std::string, GearTemplate::Builder> all;
  return all;
}
}  // namespace

// False if the name is taken: emplace then keeps the first builder.
bool GearTemplate::Register(std::string name, Builder build) { return All().emplace(std::move(name), build).second; }

bool GearTemplate::Exists(const std::string& name) { return All().contains(name); }

GearBase& GearTemplate::Make(GearController& controller) const {
  const auto found = All().find(m_name);
  if (found == All().end()) throw std::logic_error(fmt::format("there is no gear '{}'", m_name));
  GearBase* gear;
  {
    const Building building;
    const Inside inside(controller);
    gear = &found->second();
  }
  controller.Attach(*gear);
  return *gear;
}

void ReadData(const DataPlace& place, GearTemplate& gear) {
  if (!GearTemplate::Exists(place.Text())) place.Fail("there is no gear '" + place.Text() + "'");
  gear = GearTemplate(place.Text());
}
