#pragma once

#include "core/CountdownText.h"
#include "gameplay/creatures/CreatureGame.h"
#include "gameplay/creatures/MutationZone.h"
#include "gameplay/creatures/TsunamiSpawnZone.h"
#include "ui/popups/NoticePlate.h"

// The map of a game in which creatures lie about: its zones are full when the game begins, and what is carried away or
// has lain there for too long is replaced at once. The last zone is bare, until the celestial event brings the rarest.
// Now and then mutations rain.
class StockedField : public CreatureGame {
 public:
  static constexpr int kReplacedFor = 60, kSkipped = 90;  // seconds

  static inline Ref<StockedField> Instance;

  std::vector<Ref<TsunamiSpawnZone>> m_spawnZones;                 // from home outwards
  Ref<CountdownText> m_celestialCountdown, m_adminAbuseCountdown;  // each may be missing, with its event
  int m_celestialSeconds = 180;                                    // for which its creatures stay
  Ref<MutationZone> m_rain;
  Ref<NoticePlate> m_currentZoneText;  // where the player is; may be missing

  Event<TsunamiSpawnZone*> OnCurrentZoneChanged;  // none: he has left them all
  Event<bool> OnAdminAbuse;                       // it rains, it is over

  void FillZone(TsunamiSpawnZone& zone, int tier, int seconds = 0);  // 0: each as long as it likes
  void StartCelestialEvent();
  void StartAdminAbuseEvent();
  void SkipCelestial();  // some of the time until then; others have shown the advertisement
  void SkipAdminAbuse();
  bool IsLying(const PlinthBaseBrainrot& creature) const;  // out there, and nobody's
  PlinthBaseBrainrot* FindLying(int tier) const;
  TsunamiSpawnZone* CurrentZone() const { return m_currentZone.Get(); }
  virtual int ZoneAt(Vec3 place) const;  // the nearest one; a game may say -1 before the first

 protected:
  void Wake() override { Instance = *this; }
  void BeginGame() override;

  // Which creatures lie where: by default the first zone has the most common ones, and so on.
  virtual int TierOf(int zone) const { return zone; }
  virtual int ZoneOf(int tier) const { return tier; }
  // Where the next one goes: anywhere on the top of the zone's box. None: there is no room now.
  virtual std::optional<Vec3> FindPlace(TsunamiSpawnZone& zone);
  virtual void Settled(PlinthBaseBrainrot& /*creature*/) {}  // there

 private:
  void HandlePause(PlinthBaseBrainrot& creature, bool paused);
  void Refill(int tier);
  void Tick();
  void SetCurrentZone(TsunamiSpawnZone* zone);
  Routine RainMutations();
  int Last() const { return static_cast<int>(m_spawnZones.size()) - 1; }

  Ref<TsunamiSpawnZone> m_currentZone;
};
