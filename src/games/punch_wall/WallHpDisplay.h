#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

// A wall with a face. It looks along its -z at whoever punches it, says how much it can still take, and cracks.
class WallHpDisplay : public Component {
 public:
  static constexpr Vec3 kSize{6, 4.4f, 0.8f};
  static constexpr int kLooks = 3;  // from nearly broken to hardly scratched

  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    float size = 1;
  };
  void Build(const Settings& settings);

  Event<int> OnIdSet, OnBroken, OnHit;  // with its number in the row; -1: it fell from the sky

  void SetHp(double hp, double max);
  void SetWallId(int index);

  // Which of the looks it has then; none: it is as new.
  static std::optional<int> CrackOf(double hp, double max);

  Colour GetColour() const { return m_figure->GetColour(); }
  Vec3 ClosestPoint(Vec3 to) const;  // of the wall, in the world
  BoxCollider& Body() const { return *m_body; }
  Figure& Face() const { return *m_figure; }

 private:
  Ref<Figure> m_figure;
  Ref<BoxCollider> m_body;
  Ref<Text> m_id, m_hp, m_maxHp;
  Ref<Image> m_fill;
  std::optional<int> m_crack;
};

// It shakes with each hit.
class WallHitShake : public Component {
 protected:
  void Wake() override;

 private:
  TweenHandle m_anim;
};
