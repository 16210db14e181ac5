/*
 * Leads through the consent service's steps, update, load and show, each started from the callback
 * of the one before. An empty string from the service means success, and each path ends in a call
 * of the caller's function.
 */
#include "core/consent/PrivacyConsentFlow.h"

#include "core/consent/ConsentManager.h"
#include "core/services/ConsentService.h"
#include "engine/program/Log.h"

void PrivacyConsentFlow::ShowConsentForm(std::function<void(bool)> onConsentValidated) {
  ConsentService::Get().Update([validated = std::move(onConsentValidated)](const std::string& fault) {
    ConsentService& service = ConsentService::Get();
    // Read before the fault is looked at, so RequireCmp is set after a failed update too.
    ConsentManager::RequireCmp = IsPrivacyOptionsRequire();
    if (!fault.empty()) {
      Log::Error("nobody knows whether the player has to be asked for his consent: {}", fault);
      return validated(false);
    }
    if (!service.NeedsConsent()) {
      ConsentManager::Pause = true;
      return validated(true);
    }
    service.LoadForm([&service, validated](const std::string& missing) {
      if (!missing.empty()) return validated(false);
      // Set before the form shows, so that ConsentManager can hold the game beneath it.
      ConsentManager::Pause = true;
      service.ShowForm([validated](const std::string& failure) { validated(failure.empty()); });
    });
  });
}

void PrivacyConsentFlow::ShowPrivacyOptionsForm() { ConsentService::Get().ShowPrivacyOptions(); }

bool PrivacyConsentFlow::IsPrivacyOptionsRequire() { return ConsentService::Get().NeedsPrivacyOptions(); }
