/*
 * Builds a gate with two doorways, writes a sum above and an answer over each, and tells the
 * manager when the player takes the right one. Build has to come before Generate, which fills the
 * texts and tags the colliders made there. Those tags are the record of which side is right: the
 * answer zones and GetAnswerTransform read them, and no field repeats it.
 */
#include "games/colour_bridge/MG_MathGate.h"

#include "characters/Layers.h"
#include "characters/player/SeenThrough.h"
#include "engine/interface/Group.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/maths/Random.h"
#include "engine/models/Figure.h"
#include "games/colour_bridge/MG_MathGateManager.h"

void MG_GateTexts::SetVisible(bool visible) const {
  for (const auto& text : {questionText, leftAnswerText, rightAnswerText}) text->Enable(visible);
}

void MG_MathGate::Build(const Settings& settings) {
  constexpr float kDoorway = 1.75f, kWide = 3, kHigh = 3.2f, kFront = -0.4f;
  constexpr float kUnit = 0.01f;
  With<Figure>().Build({.model = "colour_bridge/sum-gate", .at = settings.at});
  With<SeenThrough>();  // the next sum is read through it
  // Takes metres and divides by kUnit: a board of 5 by 1.5 becomes 500 by 150 units of 0.01.
  const auto write = [](Vec3 at, Vec2 metres, float size) {
    Ref<Text> text;
    Add<WorldCanvas>("Board", {.at = at, .size = metres / kUnit, .unit = kUnit}, [&] {
      text = Add<Text>({.at = At::Fill(), .textSize = size});
    }).With<Group>();  // fades with the gate
    return text;
  };
  // side is -1 or 1. A doorway 3 wide around 1.75 reaches from 0.25 to 3.25, just the gap between
  // the middle post and the outer one.
  const auto door = [this](float side) {
    auto& way = Add<BoxCollider>(
        "Doorway", {.at = {side * kDoorway, kHigh / 2, 0}, .size = {kWide, kHigh, 0.6f}, .trigger = true});
    way.With<MG_MathGateAnswerZone>().gate = *this;
    return Ref<BoxCollider>(way);
  };
  mathTextGate = {write({0, 5.75f, kFront}, {5, 1.5f}, 120), write({-kDoorway, 3.85f, kFront}, {2.4f, 0.9f}, 90),
                  write({kDoorway, 3.85f, kFront}, {2.4f, 0.9f}, 90)};
  leftCollider = door(-1);
  rightCollider = door(1);
  const auto block = [](const char* name, Vec3 at, Vec3 size) {
    Add<BoxCollider>(name, {.at = at, .size = size}).object().SetLayer(kFenceLayer);
  };
  for (const float post : {-3.5f, 0.0f, 3.5f}) block("Post", {post, 1.7f, 0}, {0.5f, 3.4f, 0.6f});
  // 10 high around 8.4, so it starts at 3.4, where the posts end, and leaves no gap above them.
  block("Board", {0, 8.4f, 0}, {7.8f, 10, 0.6f});  // nobody jumps past the question
}

void MG_MathGate::Generate() {
  const auto sum = MG_ExpressionGenerator::Generate();
  const int wrong = MG_ExpressionGenerator::WrongAnswer(sum.CorrectAnswer);
  // One toss settles both texts and tags, which must agree. With 7 right and 9 wrong, true puts 7
  // and the correct tag on the left, 9 and the wrong tag on the right.
  const bool leftIsRight = Random::Chance(0.5f);
  mathTextGate.questionText->SetText(sum.Text());
  mathTextGate.leftAnswerText->SetText(std::to_string(leftIsRight ? sum.CorrectAnswer : wrong));
  mathTextGate.rightAnswerText->SetText(std::to_string(leftIsRight ? wrong : sum.CorrectAnswer));
  leftCollider->object().SetTag(leftIsRight ? kCorrectAnswerTag : kWrongAnswerTag);
  rightCollider->object().SetTag(leftIsRight ? kWrongAnswerTag : kCorrectAnswerTag);
}

void MG_MathGate::Pass() {
  if (MG_MathGateManager::Instance) MG_MathGateManager::Instance->OnGatePassed(*this);
}

const Transform& MG_MathGate::GetAnswerTransform(bool wrong) const {
  // Asking for the wrong one turns the side round: if the left is correct and wrong is true, true
  // != true is false, and the right doorway is returned.
  const bool left = leftCollider->HasTag(kCorrectAnswerTag) != wrong;
  return (left ? leftCollider : rightCollider)->transform();
}
