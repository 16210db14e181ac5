#pragma once

#include <string>

// Small sums for doors. Every number in them lies between 1 and 15.
class MG_ExpressionGenerator {
 public:
  struct Expression {
    int OperandA = 0, OperandB = 0;
    char OperatorSymbol = '+';
    int CorrectAnswer = 0;

    std::string Text() const;
  };

  static Expression Generate();
  static int WrongAnswer(int correct);  // near the right one
};
