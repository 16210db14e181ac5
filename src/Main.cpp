#include "engine/program/Program.h"

int main(int count, char** arguments) {
  return Program::Run({.title = "Brainrot Arcade", .folder = "brainrot-arcade", .firstScene = "start_up"},
                      {arguments + 1, static_cast<std::size_t>(count - 1)});
}
