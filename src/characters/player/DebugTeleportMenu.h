#pragma once

#include "engine/objects/Object.h"

// For developers: a button for each marked place of the scene, which takes the player there.
class DebugTeleportMenu : public Component {
 public:
  static inline const Tag kPlace{"teleport"};

  void Build();

 protected:
  void Begin() override;

 private:
  Ref<Object> m_spawnParent;
};
