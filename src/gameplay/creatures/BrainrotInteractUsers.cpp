/*
 * Numbers the scene's carriers by their place in m_carriers and finds them by that number, with
 * null outside the range.
 */
#include "gameplay/creatures/BrainrotInteractUsers.h"

void BrainrotInteractUsers::InitUsers() {
  if (std::exchange(m_initialized, true)) return;
  m_users = m_carriers;
  for (std::size_t i = 0; i < m_users.size(); ++i) m_users[i]->UserId = static_cast<int>(i);
}

BrainrotCarrier* BrainrotInteractUsers::User(int id) {
  return id >= 0 && id < static_cast<int>(m_users.size()) ? m_users[static_cast<std::size_t>(id)].Get() : nullptr;
}
