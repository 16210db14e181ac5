#pragma once

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/lucky_block/Lucky_BlockLabels.h"
#include "games/lucky_block/Lucky_Data.h"

inline const Tag kBlockTag("block");

// Something to break with a pickaxe. What comes out of it is up to those who hear that it broke.
class Lucky_Block : public Component {
 public:
  void Build();

  virtual void Init(const BlockData& data, Vec3 position, float yaw);
  void Interact(bool byPlayer, int damage, Object& hitter);  // a blow; nothing once it is broken
  Vec3 GetMiningPosition() const;                            // just outside one of its corners
  bool IsBroken() const { return currentHp <= 0; }
  const BlockData& GetData() const { return *data; }
  // The event that has marked it, if any: it goes on to the creature.
  void SetEventType(Brainrot_EventAdminType type);
  Brainrot_EventAdminType GetEventType() const { return eventType; }
  virtual void ReleaseAttachments();  // the pool takes it back

 protected:
  virtual void PlayHitEffect();

  Ref<Transform> look;

 private:
  Vec3 Above(float height) const { return Position() + kUp * (data->sizeCollider.y * data->scale + height); }
  void CloseBar();
  void Break(bool byPlayer);
  void Hide();

  const BlockData* data = nullptr;
  bool canInteract = false;
  int currentHp = 0;
  Ref<Lucky_UIWorldPlinth> healthUI;
  TweenHandle hideTween;
  Brainrot_EventAdminType eventType = Brainrot_EventAdminType::None;
  Ref<Lucky_UIEvent> eventUI;
};

// Most of them: a model that flashes when it is struck.
class Lucky_BlockStatic : public Lucky_Block {
 public:
  void Build();
  void Init(const BlockData& data, Vec3 position, float yaw) override;

 protected:
  void PlayHitEffect() override;

 private:
  Ref<Figure> m_figure;
};

// The rarest: they turn slowly, and borrow their model for as long as they stand.
class Lucky_BlockDynamic : public Lucky_Block {
 public:
  void Init(const BlockData& data, Vec3 position, float yaw) override;
  void ReleaseAttachments() override;

 private:
  Ref<Object> modelObject;
};
