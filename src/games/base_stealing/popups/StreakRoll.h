#pragma once

#include "games/base_stealing/creatures/SO_BrainrotData.h"
#include "ui/Brainrot_Mutation.h"

class BaseBrainrot;
class BaseManager;

// A creature for the player that he has paid for already. Most are of the first rarity; each one of those in a row lets
// the next be rarer.
class StreakRoll {
 public:
  // `first` is the lowest number that can come; it may rise with the row, too.
  explicit StreakRoll(int first = 0, bool firstRises = false) : m_first(first), m_firstRises(firstRises) {}

  struct Drawn {
    int id = 0;
    Brainrot_Mutation mutation = Brainrot_Mutation::Default;
  };
  Drawn Draw(const SO_BrainrotData& creatures);
  int Streak() const { return m_streak; }

 private:
  int m_first;
  bool m_firstRises;
  int m_streak = 0;
};

// Gives the player a creature that comes out of something.
class CreatureGift {
 public:
  static BaseBrainrot& Make(StreakRoll::Drawn drawn, Vec3 at);  // it stands there, and can't be used
  // Keeps a slot for it. Without a free one, that has to be asked again.
  static bool Reserve(BaseBrainrot& gift, BaseManager& home);
  static void SendHome(BaseBrainrot& gift, BaseManager& home);  // once a slot is kept
};
