/*
 * Hands the game's settings and the command line, without the program's own name, to Program::Run
 * and returns its result.
 */
#include "engine/program/Program.h"

int main(int count, char** arguments) {
  return Program::Run(
      {.title = "Wobble Yard", .folder = "wobble-yard", .firstScene = "startup", .icon = "game_base_stealing"},
      {arguments + 1, static_cast<std::size_t>(count - 1)});
}
