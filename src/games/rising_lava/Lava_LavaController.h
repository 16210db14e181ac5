#pragma once

#include "engine/events/Event.h"
#include "ui/popups/NoticePlate.h"

// A field that lava can cover.
struct Lava_Zone {
  std::string nameZone;
  Ref<Transform> tZone;     // the frame that shows how high it will come; its height is counted from the lava at rest
  Ref<Transform> tLava;     // below that: 0 is the frame's height
  float limitY = 3;         // of the worst tide,
  float limitYFull = 4.5f;  // and of a flood, in metres
};

// Two things that go on at the same time, for ever: tides on all fields, and floods on one of them. Both are announced:
// frames of light rise, and five seconds later the lava follows.
class Lava_LavaController : public Component {
 public:
  static inline Ref<Lava_LavaController> Instance;

  Ref<NoticePlate> topText;  // announces floods
  std::vector<Lava_Zone> lavaZones;

  bool IsTideComing() const { return m_tideComes; }  // from the frames on until the lava rises
  bool IsLavaUp() const { return m_lavaUp; }         // until it has fallen
  int FloodedZone() const { return m_floodedZone; }  // from its announcement on; -1: none
  Event<int> OnFloodAnnounced;

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;
  void TurnedOff() override;

 private:
  Routine Tides();
  Routine Floods();
  template <class Call>
  void ForEachTidalZone(const Call& call);
  static void Prepare(Lava_Zone& zone, float height);
  static void Raise(Lava_Zone& zone);
  static void Fall(Lava_Zone& zone);

  bool m_tideComes = false, m_lavaUp = false;
  int m_floodedZone = -1;
};
