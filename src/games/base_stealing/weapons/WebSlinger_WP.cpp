/*
 * Hits a target and, if that leaves it limp, drags it towards the wielder. WeaponAction strikes
 * and calls Attach, Tick then moves the rope's end, and Release undoes it. Release is reached by
 * the timer, a teleport, a torn rope, a lost target, hiding and destruction.
 */
#include "games/base_stealing/weapons/WebSlinger_WP.h"

#include "engine/physics/SphereCollider.h"

void WebSlinger_WP::Build(const Settings& settings) {
  BaseWeapon::Build(settings);
  m_line = Add<Line>("Rope");
  m_line->m_width = 0.07f;
  m_line->OwnMaterial().SetColour(Colours::Sand);
  m_line->object().SetActive(false);
}

void WebSlinger_WP::WeaponAction() {
  PlayAudio();
  auto& target = m_target->object().Get<HitTarget>();
  if (!target.CanBeHit()) return;
  // A copy, so that the wielder isn't written into the weapon's own stats.
  PlayerHitInfo hit = m_hitboxStats;
  hit.m_owningActor = Wielder();
  target.Hit(hit);
  if (auto* ragdoll = m_target->object().Find<Ragdoll>(); ragdoll && ragdoll->Limp()) Attach(*ragdoll);
}

// The rope's end is a weightless thing of its own: as it is pulled in, the one that hangs on it comes along.
void WebSlinger_WP::Attach(Ragdoll& ragdoll) {
  constexpr float kSecondsToGetUp = 0.5f;
  {
    const Building building;
    // Begins at the hips, so the joint has no distance to close with a jerk when it connects.
    Object& end = AddObject("Rope's end", {.at = ragdoll.Hips()->Position()});
    end.SetLayer(kLimbLayer);
    end.With<SphereCollider>().SetRadius(0.05f);
    auto& body = end.With<Body>();
    body.m_noticed = false;
    body.SetKinematic();
    m_joint = end.With<Joint>();
  }
  m_joint->Connect(*ragdoll.Hips());
  m_caught = ragdoll;
  m_targetStatus = ragdoll.Find<CharacterStatus>();
  if (m_targetStatus) m_targetStatus->OnTeleport.Add(*this, [this](CharacterStatus&) { Release(); });
  m_line->object().SetActive(true);
  // With a stun of 2.5 seconds he is let go after 2; a stun below half a second gives 0, not a
  // negative delay.
  After(std::max(0.0f, m_hitboxStats.m_stunTime - kSecondsToGetUp), &WebSlinger_WP::Release);
}

void WebSlinger_WP::Tick(float dt) {
  if (!IsAttached()) return;
  const Body* hips = m_caught ? m_caught->Hips() : nullptr;
  if (!hips || m_joint->Force() >= m_breakForce) return Release();
  const Vec3 here = Wielder().Position() + Wielder().Forward() * 1.2f + kUp * 0.4f;
  // Moves by at most speed times dt: 0.1 metres in a frame of 0.02 seconds.
  m_joint->transform().SetPosition(MoveTowards(m_joint->Position(), here, m_pullSpeed * dt));
  m_line->SetEnds(m_weaponModel->Position(), hips->Position());
}

// Also called when nothing hangs on the rope, hence the checks. Cancelling the timer keeps an
// early release from cutting the next pull short.
void WebSlinger_WP::Release() {
  CancelCalls(&WebSlinger_WP::Release);
  if (m_targetStatus) m_targetStatus->OnTeleport.Remove(*this);
  if (m_joint) m_joint->object().Destroy();
  m_joint = nullptr;
  if (m_line) m_line->object().SetActive(false);
}

void WebSlinger_WP::Hide() {
  Aimed_WP::Hide();
  Release();
}

void WebSlinger_WP::Destroyed() {
  Release();
  Aimed_WP::Destroyed();
}
