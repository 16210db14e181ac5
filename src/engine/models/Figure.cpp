#include "engine/models/Figure.h"

void Figure::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  transform().SetLocalScale(settings.scale);
  Show(settings.model);
}

Figure& Figure::Show(const std::string& model) {
  m_model = &Model::Named(model);
  return *this;
}

Object* Figure::FindPart(NameId name) const {
  const int index = m_model ? m_model->PartIndex(name) : -1;
  if (index < 0 || index >= static_cast<int>(m_parts.size())) return nullptr;
  const Transform* part = m_parts[static_cast<std::size_t>(index)].Get();
  return part ? &part->object() : nullptr;
}

Object& Figure::Part(NameId name) const {
  Object* part = FindPart(name);
  return part ? *part : object();
}
