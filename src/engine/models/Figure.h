#pragma once

#include "engine/models/Model.h"
#include "engine/scenes/Scene.h"

// A model that stands in the scene, with an object for each of its parts, which can be moved and can carry things:
//
//   Add<Figure>("Tree", {.model = "tree", .at = {3, 0, 5}});
//   auto& figure = With<Figure>().Show("hero");
//   sword.SetParent(&figure.Part("right hand"), Keep::LocalPlace);
class Figure : public Component {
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
  const Model* model() const { return m_model; }

  Object& Part(NameId name) const;  // the figure itself, with a log line, when it has no such part
  Object* FindPart(NameId name) const;
  const std::vector<Ref<Transform>>& Parts() const { return m_parts; }  // in the model's order

 private:
  const Model* m_model = nullptr;
  std::vector<Ref<Transform>> m_parts;
};
