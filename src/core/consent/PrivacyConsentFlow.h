#pragma once

#include <functional>

// The consent service's form, and what has to be known of it.
class PrivacyConsentFlow {
 public:
  // Answers once: true when there is consent or none is needed, false after an error.
  static void ShowConsentForm(std::function<void(bool)> onConsentValidated);
  static void ShowPrivacyOptionsForm();
  static bool IsPrivacyOptionsRequire();
};
