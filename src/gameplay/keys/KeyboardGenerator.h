#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"

// Lays keyboards over what is to be walked on, while a scene is built.
class KeyboardGenerator : public Component {
 public:
  Ref<Object> keyboardTemplate;  // none: a plain one of 0.5 m
  float heightOffset = 0.01f;

  void Clear();  // what was laid so far
  const std::vector<Ref<Object>>& Generated() const { return m_generated; }

 protected:
  BoxCollider& LayKeyboard(Object& parent);

 private:
  std::vector<Ref<Object>> m_generated;
};
