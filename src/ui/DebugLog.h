/*
 * Passes messages on to the engine's log while one flag, shared by the whole program, is on.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/program/Log.h"

// What only developers of the game want to read: silent unless it is switched on.
class DebugLog {
 public:
  static inline bool Enabled = false;

  // The text is put together only when the flag is on, but the caller's arguments are evaluated
  // either way.
  template <class... Args>
  static void Log(const Component& context, fmt::format_string<Args...> text, Args&&... args) {
    // The leading :: is needed, as a plain Log would mean the member function here.
    if (Enabled) ::Log::Info("{}: {}", context.Type().name, fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void LogWarning(const Component& context, fmt::format_string<Args...> text, Args&&... args) {
    if (Enabled) ::Log::Warning("{}: {}", context.Type().name, fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void LogError(const Component& context, fmt::format_string<Args...> text, Args&&... args) {
    if (Enabled) ::Log::Error("{}: {}", context.Type().name, fmt::format(text, std::forward<Args>(args)...));
  }
  // For callers without a component: no type name in front.
  template <class... Args>
  static void LogMessage(fmt::format_string<Args...> text, Args&&... args) {
    if (Enabled) ::Log::Info(text, std::forward<Args>(args)...);
  }
};
