#pragma once

#include "characters/Character.h"
#include "engine/interface/Text.h"
#include "engine/physics/BoxCollider.h"
#include "games/colour_bridge/MG_ExpressionGenerator.h"

inline const Tag kCorrectAnswerTag("correct answer"), kWrongAnswerTag("wrong answer");  // the second one kills

// The sum on a gate and the answers over its doorways.
struct MG_GateTexts {
  Ref<Text> questionText, leftAnswerText, rightAnswerText;
  void SetVisible(bool visible) const;
};

// Two doorways, of which the one with the right answer lets through.
class MG_MathGate : public Component {
 public:
  struct Settings {
    Vec3 at{0};
  };
  void Build(const Settings& settings);

  MG_GateTexts mathTextGate;
  Ref<BoxCollider> leftCollider, rightCollider;

  void Generate();
  void Pass();
  void SetVisible(bool visible) const { mathTextGate.SetVisible(visible); }
  const Transform& GetAnswerTransform(bool wrong) const;
};

// In a doorway.
class MG_MathGateAnswerZone : public Component {
 public:
  Ref<MG_MathGate> gate;

 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag) && !HasTag(kWrongAnswerTag)) gate->Pass();
  }
};
