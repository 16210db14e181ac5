#pragma once

#include <fmt/format.h>

#include <string_view>

// What the program has to say to its developers: a line each, on the error output. Never fatal.
class Log {
 public:
  template <class... Args>
  static void Info(fmt::format_string<Args...> text, Args&&... args) {
    Write("", fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Warning(fmt::format_string<Args...> text, Args&&... args) {
    Write("warning: ", fmt::format(text, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Error(fmt::format_string<Args...> text, Args&&... args) {
    ++s_errors;
    Write("error: ", fmt::format(text, std::forward<Args>(args)...));
  }

  static int ErrorCount() { return s_errors; }  // since the start of the program

 private:
  static void Write(std::string_view level, std::string_view text);
  static inline int s_errors = 0;
};
