#include "engine/program/Log.h"

#include <cstdio>

void Log::Write(std::string_view level, std::string_view text) { fmt::print(stderr, "{}{}\n", level, text); }
