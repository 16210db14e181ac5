/*
 * A box collider whose centre and size are scaled, turned and moved with its object when its world
 * shape is made.
 */
#pragma once

#include "engine/physics/Collider.h"

class BoxCollider : public Collider {
 public:
  struct Settings {
    Vec3 at{0}, turn{0}, scale{1};
    Vec3 size{1}, centre{0};
    bool trigger = false;
  };
  void Build(const Settings& settings);

  Vec3 Centre() const { return m_centre; }
  Vec3 Size() const { return m_size; }
  void SetCentre(Vec3 centre);
  void SetSize(Vec3 size);

  Shape MakeShape() const override;

 private:
  Vec3 m_centre{0};
  Vec3 m_size{1};
};
