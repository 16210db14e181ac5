#pragma once

#include "gameplay/creatures/BrainrotCarrier.h"

// Everybody in the scene who carries creatures. User 0 is the player.
class BrainrotInteractUsers : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;

  static inline std::vector<Ref<BrainrotCarrier>> m_users;

  std::vector<Ref<BrainrotCarrier>> m_carriers;  // in this order; the player first

  void InitUsers();                      // once; by itself when it wakes
  static BrainrotCarrier* User(int id);  // none, if nobody has this number
  static BrainrotCarrier* Player() { return User(0); }

 protected:
  void Wake() override { InitUsers(); }
  void Destroyed() override { m_users.clear(); }

 private:
  bool m_initialized = false;
};
