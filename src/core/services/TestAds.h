#pragma once

#include "core/services/AdNetwork.h"
#include "engine/interface/Text.h"
#include "engine/time/Time.h"
#include "ui/buttons/ButtonEffectLogic.h"

#include <array>

// The advertisements of the test network, and the screens that show them. They advertise our own games.
class TestAds : public Component {
 public:
  Ref<Object> m_fullScreen, m_banner, m_mrec;
  Ref<Image> m_picture;
  Ref<Text> m_name, m_placement, m_countdown;
  Ref<ButtonEffectLogic> m_close, m_click;

  void Build();
  void Load(AdNetwork& network, AdFormat format, const std::string& adUnitId);
  bool IsReady(AdFormat format) const { return Slot(format).ready; }
  void Show(AdNetwork& network, AdFormat format, const std::string& placement);
  void Hide(AdFormat format);

 protected:
  void Wake() override;

 private:
  struct Advertisement {
    AdInfo info;
    bool loading = false;
    bool ready = false;
    bool wanted = false;  // one that stands beside the game
  };
  Advertisement& Slot(AdFormat format) { return m_advertisements[static_cast<std::size_t>(format)]; }
  const Advertisement& Slot(AdFormat format) const { return m_advertisements[static_cast<std::size_t>(format)]; }

  Routine Fetch(AdNetwork& network, AdFormat format);
  void ShowBesideGame(AdFormat format);  // if there is one to show
  Routine Present(AdNetwork& network, AdInfo info);
  void ShowClicked(bool clicked);

  std::array<Advertisement, 5> m_advertisements;
  std::size_t m_shown = 0;  // full-screen ones
  bool m_closed = false;
  bool m_clicked = false;
  PauseReason m_pause;
};

// Behaves like a real network: it loads after a while, may have nothing to offer, and rewards only those who watch.
class TestAdNetwork : public AdNetwork {
 public:
  explicit TestAdNetwork(std::string name) : m_name(std::move(name)) {}
  std::string Name() const override { return m_name; }
  void Initialize(std::function<void()> done) override;
  void Load(AdFormat format, const std::string& adUnitId) override { m_ads->Load(*this, format, adUnitId); }
  bool IsReady(AdFormat format) const override { return m_ads && m_ads->IsReady(format); }
  void Show(AdFormat format, const std::string& placement) override { m_ads->Show(*this, format, placement); }
  void Hide(AdFormat format) override { m_ads->Hide(format); }

 private:
  std::string m_name;
  Ref<TestAds> m_ads;
};
