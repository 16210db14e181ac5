#pragma once

#include "engine/models/Figure.h"
#include "gameplay/creatures/PlinthBaseBrainrot.h"

// What is seen of a creature. Its object is the creature's root: it is what slots, stacks and toolbars move.
class BrainrotVisual : public Component {
 public:
  Ref<PlinthBaseBrainrot> m_brainrot;
  Ref<Figure> m_renderer;  // the model, which grows with the level
  const TsunamiBrainrot_Data* Data = nullptr;

  void ApplyData(const TsunamiBrainrot_Data& data, int level);  // shows a creature of this kind
  void ShowLevel(int level);                                    // its size; the panel keeps above it
  float Height() const;

  void RestoreMaterials();
  void SetMaterial(const MaterialRef& material) { m_renderer->SetMaterial(material); }  // of the first slot
  void SetAllMaterials(const MaterialRef& material) { m_renderer->FillMaterials(material); }
  void SetFinish(Finish finish);
  void SetMesh(const TsunamiBrainrot_Data& data);

 protected:
  void Wake() override;
};
