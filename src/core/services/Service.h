#pragma once

#include <memory>

// Something outside of the game that it talks to. A phone build brings its own in place of this build's, and so does a
// test. The results of every service arrive on the main thread.
template <class Self>
class Service {
 public:
  virtual ~Service() = default;
  static Self& Get() {
    if (!s_service) s_service = Self::Own();
    return *s_service;
  }
  static void Use(std::unique_ptr<Self> service) { s_service = std::move(service); }  // none: back to this build's own

 private:
  static inline std::unique_ptr<Self> s_service;
};
