#pragma once

#include "engine/objects/Component.h"

// Makes the services behind events and the remote configuration usable, as soon as there is a network.
class ServicesBootstrap : public Component {
 public:
  static inline bool initialized = false;

 protected:
  void Wake() override;

 private:
  Routine WaitForNetwork();
  static void CheckDependencies();
};
