#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Asset.h"
#include "engine/sound/AudioSource.h"

#include <string>
#include <vector>

inline const Tag kGiantTag("giant");

// The kinds of giants, in the order of the table.
enum class G67_EnemyType {
  _67,
  _67angle,
  _67axit,
  _67evil,
  _67gold,
  _67orange,
  _67spider,
  _christmas,
  _christmas2,
  _black,
  _black2,
  _deer,
  _gorvex,
  _rapper,
  _rapper2,
  _satan,
  _shiba,
  _snow,
  _sonic,
  _troll,
  _67v2,
  _toilet
};
constexpr int kEnemyTypes = 22;

struct G67_EnemyData {
  std::string name;
  int level = 1;
  float speed = 10;  // metres a second
  float damage = 40;
  G67_EnemyType type = G67_EnemyType::_67;
  std::string model;
  float width = 3;  // metres, with its arms
  SoundClip voice;
  bool hasHat = false;  // for the seasonal wave: "-winter" after its model's name
};
inline const Asset<std::vector<G67_EnemyData>> kGiants("money_run_giants");

// A giant on roller skates. It rolls along its pool's forward direction, through whatever is in its way.
class G67_Enemy : public Component {
 public:
  struct Settings {
    G67_EnemyData data;
  };
  void Build(const Settings& settings);

  G67_EnemyData _data;

  void WearHat(bool wears);
  void SetMoving(bool moving) { m_isMoving = moving; }
  bool IsMoving() const { return m_isMoving; }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void Frame() override;

 private:
  bool m_isMoving = false;
  Ref<AudioSource> m_voice, m_skates;
  Ref<ClipPlayer> m_skating;
  TweenHandle m_calls;
};
