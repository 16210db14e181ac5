#pragma once

#include "core/services/Service.h"

#include <functional>
#include <string>

// Knows whether the player has to be asked for his consent to advertisements, and asks him. This build sends nothing
// to anybody, so it only asks when assets/data/consent.json wants it to.
class ConsentService : public Service<ConsentService> {
 public:
  using Done = std::function<void(const std::string& fault)>;  // no text: all went well
  static std::unique_ptr<ConsentService> Own();

  virtual void Update(Done done) = 0;  // the two below are right afterwards
  virtual bool NeedsConsent() const = 0;
  virtual bool NeedsPrivacyOptions() const = 0;  // the player may change his answer

  virtual void LoadForm(Done done) = 0;
  virtual void ShowForm(Done dismissed) = 0;
  virtual void ShowPrivacyOptions() = 0;
};
