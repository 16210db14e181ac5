#pragma once

#include "characters/Visitors.h"
#include "engine/events/PerScene.h"
#include "engine/physics/BoxCollider.h"

class KeyGroupRenderer;
struct KeyPress;

// A box full of keys that sink under the player and come back when he has gone on. The keys are no objects: their group
// draws them. Further boxes below this one are holes, in which there are none.
class PressableKeyField : public Visitors {
 public:
  static constexpr int kMostActive = 32;  // keys that move at a time

  Ref<KeyGroupRenderer> m_parentGroup;
  float m_keyScale = 0;  // below 0.1: the usual size
  Ref<BoxCollider> m_keyboardBox;
  uint32_t m_seed = 0;  // of the colours
  int m_colorId = 0;    // of the palettes that the manager has
  int m_startId = 0;    // of its keys within the group's

  // A field that has something to do, or no longer.
  static inline PerScene<Event<PressableKeyField&, bool>> OnKeyboardActiveState;
  void SetActiveAction(bool active);

  void Lay();   // its keys over the box
  void Step();  // they sink and rise
  void Rest();  // all are up at once

  int Columns() const { return m_gridCount.x; }
  int Rows() const { return m_gridCount.y; }
  int m_totalCnt = 0;  // of its keys
  float Pitch() const { return m_gridSize; }
  int KeyAt(int column, int row) const { return m_startId + column * m_gridCount.y + row; }  // among its group's
  Vec3 KeyCentre(int column, int row) const;
  bool IsInHole(Vec3 point) const;
  int ActiveKeys() const { return static_cast<int>(m_active.size()); }

 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;
  void TurnedOff() override;

 private:
  struct ActiveKey {
    int key;
    float offset;         // metres; negative when it has sunk
    bool held, pressing;  // under the player; on its way down
    unsigned stamp;
  };
  void Detect();
  bool Hold(int key);  // whether it was at rest
  void MoveKey(const ActiveKey& active);
  void LetRisingBeHeard();

  Ref<Transform> playerTransform;  // while he is inside
  float m_gridSize = 0;
  float m_pressedDepth = 0;
  Vec3 m_minCorner{0};
  glm::ivec2 m_gridCount{0};
  struct Hole {
    Ref<Transform> place;
    Bounds bounds;  // in its space
  };
  std::vector<Hole> m_bounds;
  std::vector<ActiveKey> m_active;
  unsigned m_stamp = 0;
  bool m_listed = false;
  double m_lastNew = 0;  // when he pressed one that was at rest; 0: its rising has been heard
};
