/*
 * Looks up parts and materials by name, one after the other; the first match gives the index, and
 * -1 means that there is none.
 */
#include "engine/models/Model.h"

int Model::PartIndex(NameId name) const {
  const auto found = std::ranges::find(m_parts, name, [](const Part& part) { return NameId(part.name); });
  return found == m_parts.end() ? -1 : static_cast<int>(found - m_parts.begin());
}

int Model::MaterialSlot(NameId name) const {
  const auto found =
      std::ranges::find(m_materials, name, [](const MaterialRef& material) { return NameId(material->Name()); });
  return found == m_materials.end() ? -1 : static_cast<int>(found - m_materials.begin());
}
