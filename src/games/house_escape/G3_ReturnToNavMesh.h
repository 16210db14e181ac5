#pragma once

#include "engine/navigation/NavArea.h"
#include "gameplay/chases/ChaserBot.h"

// Never leaves its own kind of ground: who gets off it is left alone, and it goes home.
class G3_ReturnToNavMesh : public ChaserBot {
 public:
  float returnThreshold = 0.5f;    // near enough to home
  float navMeshCheckDistance = 1;  // from its ground, up to which he counts as being there

 protected:
  void Begin() override;
  void ChaseTick() override;

 private:
  bool IsPlayerOnMyArea() const;

  NavArea m_area;
};
