#pragma once

// The store's own review, to which every question for a rating leads. It goes on when the popup that asked is gone.
class ReviewFlow {
 public:
  static void Prepare();  // spares the player a wait
  static void Launch();   // where that can't be, the store's page opens in its place
  static void OpenStorePage();

 private:
  static void Show();
  static inline bool s_hasTicket = false;
};
