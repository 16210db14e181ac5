#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/models/Model.h"
#include "engine/scenes/Scene.h"

// A model that stands in the scene, with an object for each of its parts, which can be moved and can carry things:
//
//   Add<Figure>("Tree", {.model = "tree", .at = {3, 0, 5}});
//   auto& figure = With<Figure>().Show("hero");
//   sword.SetParent(&figure.Part("right hand"), Keep::LocalPlace);
//
// Its mesh and materials can be changed as with any renderer, also while it moves. A model with a single part needs
// no object for it.
class Figure : public MeshRenderer {
 public:
  struct Settings {
    std::string model;
    Vec3 at{0};
    Vec3 turn{0};
    Vec3 scale{1};
  };
  void Build(const Settings& settings);

  // Shows another model. Made of the same parts, it takes over their pose and all that they carry.
  Figure& Show(const std::string& model);
  const Model* GetModel() const { return m_model; }
  int Version() const { return m_version; }    // another one with each Show, as parts may have come and gone
  static int ShownCount() { return s_shown; }  // how often any figure was given a model

  Object& Part(NameId name) const;  // the figure's own object, with a log line, when it has no such part
  Object* FindPart(NameId name) const;
  const std::vector<Ref<Transform>>& Parts() const { return m_parts; }  // in the model's order

  Bounds WorldBounds() const override;
  std::span<const Mat4> Pose() const override;

 private:
  static inline int s_shown = 0;
  const Model* m_model = nullptr;
  int m_version = 0;
  std::vector<Ref<Transform>> m_parts;
  mutable std::vector<Mat4> m_pose;
};
