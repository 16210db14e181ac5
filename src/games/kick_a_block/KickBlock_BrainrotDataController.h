#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "characters/moving/SpeedLimiter.h"
#include "characters/player/PlayerView.h"
#include "collections/rebirth/RebirthScript.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/creatures/CreatureFlicker.h"
#include "gameplay/creatures/CreatureGame.h"
#include "games/kick_a_block/KickBlock_BrainrotWearer.h"
#include "games/kick_a_block/KickBlock_Chase.h"
#include "games/kick_a_block/KickBlock_Flight.h"
#include "games/kick_a_block/KickBlock_KickButtonUI.h"
#include "games/kick_a_block/KickBlock_KickCamera.h"
#include "games/kick_a_block/KickBlock_VolcanicEvent.h"
#include "games/kick_a_block/KickPopup.h"

// Leads the game. A tap makes a kick: a run-up, the block's flight, and what it turns into. Then the player stands out
// there inside a creature, and a wave comes after him until he is home or caught.
class KickBlock_BrainrotDataController : public CreatureGame {
 public:
  static constexpr float kRunUp = 5.9f, kPerfectRunUp = 3.5f;  // seconds until the block is hit, as in the clips
  static inline bool IsBlockKicking = false;                   // from the tap until the player may run

  // --- The game's parts ---
  Ref<KickBlock_Flight> m_flight;
  Ref<KickBlock_Chase> m_chase;
  Ref<KickBlock_VolcanicEvent> m_volcano;
  Ref<RebirthScript> m_rebirth;
  Mutation_DataPoolSO m_mutationList;  // of what bots bring home
  // --- The player ---
  Ref<BrainrotCarrier> m_playerUser;
  Ref<KickBlock_BrainrotWearer> m_playerWear;
  Ref<KickBlock_KickButtonUI> m_playerKickController;
  Ref<G67_CharacterSpeed> m_speedControl;
  Ref<MoneyController> m_strength;
  // --- His screen ---
  Ref<KickPopup> m_kickPopup;
  Ref<SpeedLimiter> m_speedLimit;
  Ref<Object> m_toolbar;
  std::vector<Ref<Object>> m_disableUIs;  // away until he is home again; never the way out of the game
  // --- Cameras, besides his own ---
  Ref<OrbitRig> m_prepareCam, m_kickCam, m_brainrotCam;
  // --- Places ---
  Ref<Transform> m_shootStart;  // its height is that of the ground
  Ref<BoxCollider> m_shootLimit;
  Ref<ClipPlayer> m_ballAnim;  // moves its first child, on which the block dances before it is kicked
  Ref<Transform> m_home;       // where he is led with his creature
  Ref<Particles> m_smokeParticle, m_finishParticle;  // of the reveal

  void OnKickTap(float fill);
  int64_t KickValue(float fill) const;
  const Mutation_DataSO& PickBotMutation();
  void ResetRun();
  void ReleaseRewardBrainrot();

 protected:
  void Wake() override;
  void BeginGame() override;

 private:
  Routine Kick(int zone, float landingZ);
  void PrepareKick();
  Routine RunUp(bool perfect);
  void WatchRunUp(float yaw);
  void Launch();
  void Land();
  Routine Reveal(int zone, Vec3 at);
  void PutPlayerInto(Vec3 at);
  void RestGuide(bool rests);
  Routine BeChased(int zone);
  void HideGuide();
  void BeCalm();

  CreatureFlicker m_flicker;
  std::vector<Ref<BrainrotVisual>> m_rewardBrainrots;  // won, and neither home nor lost yet
  bool m_guideRests = false;
  unsigned m_kicks = 0;  // poor ones: no two in a row look alike
  float m_kickCamDistance = 0, m_kickCamFov = 0;
};
