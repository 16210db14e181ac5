/*
 * Gives a renderer a model and keeps an object for each part, so that the mesh can follow them.
 * Show sets mesh and materials, then keeps the part objects or builds new ones; m_parts runs
 * parallel to the model's parts, which lets FindPart and Pose use one index for both. With a
 * single part m_parts stays empty.
 */
#include "engine/models/Figure.h"

#include "engine/program/Log.h"

#include <glm/gtc/matrix_inverse.hpp>

void Figure::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  transform().SetLocalScale(settings.scale);
  Show(settings.model);
}

Figure& Figure::Show(const std::string& name) {
  const Model& model = Model::Named(name);
  const auto& parts = model.Parts();
  SetMesh(model.GetMesh());
  SetMaterials(model.Materials());
  const Model* before = std::exchange(m_model, &model);
  m_version = ++s_shown;
  // The same names in the same order keep their objects and poses: a part moved to height 1.5 goes
  // to 1.7 when its pivot rises from 1.0 to 1.2.
  if (before && std::ranges::equal(parts, before->Parts(), {}, &Model::Part::name, &Model::Part::name)) {
    for (std::size_t i = 0; i < m_parts.size(); ++i)  // another build has its joints elsewhere
      if (Transform* part = m_parts[i].Get())
        part->SetLocalPosition(part->LocalPosition() + parts[i].at - before->Parts()[i].at);
    return *this;
  }
  if (!m_parts.empty() && m_parts.front()) m_parts.front()->object().Destroy();
  m_parts.clear();
  if (parts.size() < 2) return *this;
  const Building building;
  for (const Model::Part& part : parts) {
    // Parents come earlier in the list, so theirs is already in m_parts.
    const Inside inside(part.parent < 0 ? object() : m_parts[part.parent]->object());
    Transform& transform = AddObject(part.name, {.at = part.at}).transform();
    transform.SetLocalRotation(part.turn);
    m_parts.emplace_back(transform);
  }
  return *this;
}

Object* Figure::FindPart(NameId name) const {
  const int index = m_model ? m_model->PartIndex(name) : -1;
  if (index < 0) return nullptr;
  if (m_parts.empty()) return &object();
  Transform* part = m_parts[index].Get();
  return part ? &part->object() : nullptr;
}

Object& Figure::Part(NameId name) const {
  if (Object* part = FindPart(name)) return *part;
  Log::Warning("'{}' has no part of the name that was asked for", object().Name());
  return object();
}

// As at rest, with room around it for limbs that reach out. Its height stays true: panels stand above it.
Bounds Figure::WorldBounds() const {
  if (!GetMesh()) return {};
  Bounds bounds = GetMesh()->GetBounds();
  if (!m_parts.empty()) {
    const Vec3 reach = Vec3(1, 0, 1) * (bounds.Size().y * 0.25f);
    bounds.min -= reach;
    bounds.max += reach;
  }
  return bounds.Placed(transform().Matrix());
}

std::span<const Mat4> Figure::Pose() const {
  if (m_parts.empty()) return {};
  m_pose.resize(m_parts.size());
  const Mat4 toFigure = glm::affineInverse(transform().Matrix());
  // Read from the right: from the model at rest into the part's space, out to where the part is
  // now, back into the figure's space. An unmoved part gets the identity.
  for (std::size_t i = 0; i < m_parts.size(); ++i)
    if (const Transform* part = m_parts[i].Get()) m_pose[i] = toFigure * part->Matrix() * m_model->Parts()[i].toPart;
  return m_pose;
}
