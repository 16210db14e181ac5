#pragma once

class CharacterMotor;
class Mover;

// The order of a physics step: platforms move first, then the characters, who are carried and pushed by them.
class Motion {
 public:
  static void Join(CharacterMotor& motor);
  static void Leave(CharacterMotor& motor);
  static void Join(Mover& mover);
  static void Leave(Mover& mover);

 private:
  static void Step();
  static const bool s_joined;
};
