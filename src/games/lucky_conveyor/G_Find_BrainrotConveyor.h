#pragma once

#include "collections/album/CollectiblePickup.h"
#include "engine/effects/SpriteRenderer.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/Text.h"
#include "gameplay/RarityWeight.h"
#include "gameplay/machines/GoodsBelt.h"
#include "ui/ComponentPool.h"

// A picture on paper that rides past. It is in the album as soon as the player touches it.
class G_Find_CollectibleBrainrotConveyor : public CollectiblePickup {
 public:
  void Build(const Settings& settings);

  Ref<Text> rarityText;

  void SetCollectible(int id) override;
  void Travel(Vec3 from, Vec3 to);

 protected:
  void TurnedOff() override;

 private:
  Ref<SpriteRenderer> m_picture;
  Ref<MeshRenderer> m_frame;  // in the colour of its rarity
  TweenHandle m_ride;
};

// Sends figures along the belt, the common ones more often. Those that have left it come again as others.
class G_Find_BrainrotConveyor : public GoodsBelt {
 public:
  static inline Ref<G_Find_BrainrotConveyor> Instance;

  std::vector<RarityWeight> rarityWeight;
  ComponentPool<G_Find_CollectibleBrainrotConveyor> m_figures;

  void Recycle(G_Find_CollectibleBrainrotConveyor& figure) { m_figures.Return(figure); }

 protected:
  void Wake() override { Instance = *this; }
  int DrawId() override;
  void Send(int id, Vec3 from, int place) override;
};
