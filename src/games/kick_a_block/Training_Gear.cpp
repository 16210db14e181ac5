/*
 * Makes the barbell a piece of gear that trains its holder for as long as it is equipped. Equip
 * and Unequip switch the training flag and the animation speed together, SetData changes model and
 * effect to those of another level, and Tick puts the barbell away when the player wants to move.
 * m_trainingState has to be set before the first Equip.
 */
#include "games/kick_a_block/Training_Gear.h"

#include "characters/Character.h"
#include "characters/bots/PlinthBrain.h"
#include "characters/gear/GearController.h"

namespace {

constexpr float kTrainsAt = 1.5f;     // speed of the animation
constexpr float kLetsGoAfter = 0.3f;  // seconds

const Asset<Lucky_PickaxeData_SO> kBarbells("kick_barbells");

// Keeps between both hands, however these move.
class HeldInBothHands : public Component {
 protected:
  void LateFrame() override {
    // Starts at the parent, because the barbell has a Figure of its own that mustn't be taken for
    // the holder's.
    const auto* figure = object().Parent()->FindInParents<Figure>();
    if (!figure) return;
    const Vec3 left = figure->Part("left hand").Position(), right = figure->Part("right hand").Position();
    const Vec3 across = right - left;
    // The cross product with up drops any difference in height, so the bar stays level. Hands at
    // (-1, 1, 0) and (1, 1, 0) put it at (0, 1, 0), facing +z.
    transform().Place((left + right) * 0.5f, LookRotation(cross(across, kUp), kUp));
  }
};

}  // namespace

const Asset<Lucky_PickaxeData_SO>& Training_Gear::All() { return kBarbells; }

void Training_Gear::Build(const Settings& /*settings*/) {
  m_data = &kBarbells->pickaxeData.front();
  GearBase::Build({.model = m_data->model, .bodypart = "chest"});
  m_equipGraphic->object().With<HeldInBothHands>();
  m_equipGraphic->object().SetActive(false);
  const Inside look(m_equipGraphic->object());
  m_effect = Add<Particles>("Effect", {.effect = "glitter", .plays = true});
  m_effect->object().SetActive(false);
}

void Training_Gear::SetData(const Lucky_PickaxeData& data) {
  // Levels are compared by address, and the pointer is kept, so data must outlive its use here.
  // Build has already chosen the first level: setting that one next raises no event.
  if (m_data == &data) return;
  m_data = &data;
  auto& look = m_equipGraphic->object().Get<Figure>();
  look.Show(data.model);
  OnDataChanged.Raise();
  m_effect->object().SetActive(!data.effect.empty());
  if (data.effect.empty()) return;
  m_effect->SetEffect(data.effect);
  m_effect->EmitFrom(&look);
}

void Training_Gear::Equip() {
  GearBase::Equip();
  m_wantsToGo = 0;
  if (m_animator) m_animator->SetSpeed(kTrainsAt);
  m_trainingState->IsTraining = true;
}

void Training_Gear::Unequip() {
  GearBase::Unequip();
  if (m_animator) m_animator->SetSpeed(1);
  m_trainingState->IsTraining = false;
}

// The player needn't look for its button to walk on, or to jump. A bot's mind steers all the time, and decides by
// itself.
void Training_Gear::Tick(float dt) {
  if (!Character().HasTag(kPlayerTag)) return;
  const PlinthInputHolder& input = *Character().Get<PlinthBrain>().m_inputHolder;
  // Squared, so the stick counts from half way out: 0.6 gives 0.36 and adds time, 0.4 gives 0.16
  // and starts over.
  m_wantsToGo = SquaredLength(input.Move) > 0.25f ? m_wantsToGo + dt : 0;
  if (m_wantsToGo > kLetsGoAfter || input.JumpPressed)
    Character().FindBelow<GearController>(Search::All)->Unequip(EquipSlot);
}
