#include "gameplay/bots/WalkingGiant.h"

#include "characters/Slappable.h"
#include "engine/navigation/NavMesh.h"
#include "ui/popups/BasePopup.h"

bool WalkingGiant::WalkTo(Vec3 point) {
  const auto ground = NavMesh::Nearest(point, 1);
  return ground && agent->SetDestination(ground->at);
}

void WalkingGiant::ShowWalking(bool walks) {
  myAnim.Set("speed", walks ? m_pace : 0);
  if (walk && walks != walk->Playing()) walks ? walk->Play() : walk->Stop();
}

// Many who begin in the same frame, as when a popup closes, would be one loud voice: each goes on where he was.
void WalkingGiant::SetHunting(bool hunts) const {
  if (m_huntSound) hunts ? m_huntSound->Resume() : m_huntSound->Pause();
}

void WalkingGiant::Stand() {
  if (!agent) return;  // he has only just come, and doesn't walk yet
  agent->ClearPath();
  ShowWalking(false);
  SetHunting(false);
}

bool WalkingGiant::WaitsForReader() {
  if (!BasePopup::FindOpen()) return false;
  Stand();
  return true;
}

Routine WalkingGiant::Slap(Ref<Object> victim) {
  ShowWalking(false);
  auto* slappable = victim ? victim->Find<Slappable>() : nullptr;
  if (slappable) {
    myAnim.FadeTo("swing", 0.2f);
    slappable->TrySlap(Normalized(transform().Forward() + kUp * 0.2f) * hitStrength);
  }
  co_await Seconds(slappable ? 2.0f : 1.0f);
}
