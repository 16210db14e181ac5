#pragma once

#include "engine/events/Event.h"

#include <array>
#include <memory>
#include <string>

enum class AdFormat { Interstitial, Rewarded, Banner, MRec, AppOpen };

struct AdInfo {
  std::string adUnitId;
  AdFormat format = AdFormat::Interstitial;
  std::string networkName;
  std::string placement;
  double revenue = -1;  // below 0: unknown
};

struct AdError {
  std::string code;
  std::string message;
  std::string Description() const { return code + ": " + message; }
};

// A network that has advertisements to show. A phone build brings its own; this one has a test network that behaves
// like a real one. What happens to an advertisement arrives as events, on the main thread.
class AdNetwork {
 public:
  struct Events {
    Event<AdInfo> Loaded, Displayed, Clicked, Hidden, RevenuePaid, RewardReceived;
    Event<AdError> LoadFailed;
    Event<AdError, AdInfo> DisplayFailed;
  };

  virtual ~AdNetwork() = default;
  virtual std::string Name() const = 0;
  virtual void Initialize(std::function<void()> done) = 0;
  virtual void Load(AdFormat format, const std::string& adUnitId) = 0;
  virtual bool IsReady(AdFormat format) const = 0;
  virtual void Show(AdFormat format, const std::string& placement) = 0;
  virtual void Hide(AdFormat format) = 0;  // banner and medium rectangle

  Events& On(AdFormat format) { return m_events[static_cast<std::size_t>(format)]; }

  // The one that most advertisements come from, and the one for those shown when the game opens.
  static AdNetwork& Mediation();
  static AdNetwork& AppOpen();
  static void Use(std::unique_ptr<AdNetwork> mediation, std::unique_ptr<AdNetwork> appOpen);  // none: the test network

 private:
  std::array<Events, 5> m_events;
};
