/*
 * Starts the consent flow and holds the game from the moment Pause is set until the answer has
 * come.
 */
#include "core/consent/ConsentManager.h"

#include "core/consent/PrivacyConsentFlow.h"

void ConsentManager::Begin() {
  Initialized = Pause = false;
  Start(StandStill());
  PrivacyConsentFlow::ShowConsentForm([me = Ref(*this)](bool) {
    Initialized = true;
    if (me) me->validated = true;
  });
}

Routine ConsentManager::StandStill() {
  co_await Until([] { return Pause; });
  // When no consent is needed, Pause and the answer come together, and the game isn't held.
  if (validated) co_return;
  m_pause.Hold();
  co_await Until([this] { return validated; });
  m_pause.Release();
}
