#include "games/prison_dig/digging/Dig_CarpetInteract.h"

#include "core/sound/AudioManager.h"
#include "engine/models/Figure.h"
#include "engine/navigation/NavSurface.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/screen/Dig_TutorController.h"

namespace {
constexpr float kSide = 2.8f, kThick = 0.06f;
constexpr Vec3 kLaidSize{kSide, 0.3f, kSide}, kRollCentre{0, 0.27f, -1.3f}, kRollSize{kSide, 0.56f, 0.56f};
constexpr float kRefreshes = 0.1f;  // seconds, until the button fits again
}  // namespace

void Dig_CarpetInteract::Build() {
  auto& figure = Add<Figure>("Carpet", {.model = "prison_dig/carpet"});
  figure.SetCastsShadow(false);
  m_rolls = figure.With<ClipPlayer>();
  myCollider = AddReach(kLaidSize);
  m_bears = Add<BoxCollider>("Bears", {.size = {kSide, kThick, kSide}, .centre = {0, kThick / 2, 0}});
  m_bears->With<NavSurface>().m_ignored = true;  // ways lead around the hole
  AddOutline();
}

// Who is taught to dig has rolled it up already, maybe in an earlier visit.
void Dig_CarpetInteract::Begin() {
  m_rolls->Use("lay-out").JumpTo(1);
  if (Dig_DataController::TutorialStep() == Dig_DataController::DigItem) Turn();
}

// Rolled up it lies before who stands in the hole, and would take over the button that digs.
void Dig_CarpetInteract::Frame() { myCollider->Enable(!rolled || !Dig_TutorController::LeadsToEarth()); }

void Dig_CarpetInteract::OnInteract() {
  if (AudioManager::HearsFrom(Position())) AudioManager::Play("carpet-rolls");
  Turn();
  if (rolled && Dig_TutorController::Teaches(Dig_DataController::CarpetRoll))
    Dig_TutorController::Instance->AddProgress(1);
  After(kRefreshes, [] { Dig_Player::Instance->RefreshFocus(); });
}

void Dig_CarpetInteract::Turn() {
  rolled = !rolled;
  m_rolls->Use(rolled ? "roll-up" : "lay-out");
  myCollider->SetCentre(rolled ? kRollCentre : kZero);
  myCollider->SetSize(rolled ? kRollSize : kLaidSize);
  m_bears->Enable(!rolled);
}
