#pragma once

#include "core/services/Service.h"

#include <functional>
#include <string>

// Lets the player rate the game without leaving it. This build shows a form of its own and keeps the answer in a file.
class ReviewService : public Service<ReviewService> {
 public:
  using Done = std::function<void(const std::string& fault)>;  // no text: all went well
  static std::unique_ptr<ReviewService> Own();

  virtual void Request(Done done) = 0;  // a ticket for one review
  virtual void Launch(Done done) = 0;   // with that ticket; the player may also refuse
};
