#include "engine/models/Model.h"

#include <map>

const Model& Model::Named(const std::string& name) {
  static std::map<std::string, Model> models;
  Model& model = models[name];
  model.m_name = name;
  return model;
}

int Model::PartIndex(NameId name) const {
  for (std::size_t i = 0; i < m_parts.size(); ++i)
    if (NameId(m_parts[i].name) == name) return static_cast<int>(i);
  return -1;
}
