#pragma once

// What lies above what on the screen: the orders of canvases. A scene's own screens and popups have 0 to 99.
struct ScreenOrder {
  static constexpr int Popups = 100;  // settings and the like, over every scene
  static constexpr int Cover = 200;   // of loading
  static constexpr int Toasts = 300;
  static constexpr int Advertisements = 400;
  static constexpr int Warnings = 500;  // no network, an update that is due
  static constexpr int Forms = 600;     // of the services: consent, reviews
};
