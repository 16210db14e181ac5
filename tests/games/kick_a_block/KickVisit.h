#pragma once

#include "characters/player/PlayerView.h"
#include "core/saves/MiniGamePrefs.h"
#include "gameplay/creatures/CreatureVisit.h"
#include "games/kick_a_block/KickBlockZone.h"
#include "games/kick_a_block/KickBlock_Bot.h"
#include "games/kick_a_block/KickLawn.h"

// The lawn, with somebody who kicks and runs.
class KickVisit : public CreatureVisit {
 protected:
  KickVisit() : CreatureVisit("kick_a_block") {}

  static KickBlock_BrainrotDataController& Game() { return *FindInScene<KickBlock_BrainrotDataController>(); }
  static MoneyController& Strength() { return *Game().m_strength; }
  static std::size_t Brought() { return Player().m_currentHoldingBrainrots.size() + Home().m_activeSlots.size(); }
  static bool MayRun() {
    return Player().Get<CharacterMotor>().Running() && !KickBlock_BrainrotDataController::IsBlockKicking;
  }
  static void BeStrong(double strength) { Strength().AddMoney(strength - Strength().m_totalMoney); }

  static void Run(bool runs) { Hold(Key::W, runs); }

  // A tap when the bar is so full, from where one kicks; until the player may run.
  void Kick(float fill = 1) {
    Put(lawn::kKickSpot);
    scene.Run(0.2f);
    Game().m_kickPopup->Show();
    const KickBlock_TimingTapBar& bar = *Game().m_kickPopup->m_tapUI;
    ASSERT_TRUE(Until(2, [&] { return bar.Fill() >= std::min(fill, 0.96f); }));
    Game().m_kickPopup->m_tapUI->Tap();
  }
  void KickAndBecome(float fill = 1) {
    Kick(fill);
    ASSERT_TRUE(Until(40, MayRun));
  }
  // Straight on until he is home or dead.
  bool RunHome() {
    PlayerView::Instance->m_yaw = 0;
    Run(true);
    Until(60, [] { return OnHead() == 0 || Player().Position().z > lawn::kBasesAt - 4; });
    if (IsDead()) return false;
    Put(Home().transform().ToWorld({0, 0, 1}));
    scene.Run(0.2f);
    return OnHead() == 0;
  }
};
