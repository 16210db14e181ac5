#pragma once

#include "core/saves/MiniGamePrefs.h"
#include "ui/money/MoneyController.h"

// Keeps money that changes too often for each change to be kept: now and then, whenever it is told to, in a pause, and
// when its scene ends. A phone may end the program without a word: what came since the last time is lost then.
class MoneyAutoSave : public Component {
 public:
  int m_secondsPerSave = 180;
  Ref<MoneyController> m_moneyController;
  std::string m_saveKey = "speed_points";

  void Save() const {
    if (m_loaded) MiniGamePrefs::SetDoubleFor(m_saveKey, GamePrefs::CurrentMinigame, m_moneyController->m_totalMoney);
  }

 protected:
  void Begin() override {
    m_moneyController->AddMoney(MiniGamePrefs::GetDoubleFor(m_saveKey, GamePrefs::CurrentMinigame, "0"));
    m_loaded = true;
    Every(static_cast<float>(m_secondsPerSave), [this] { Save(); });
  }
  void TurnedOff() override { Save(); }
  void ApplicationPaused(bool paused) override {
    if (paused) Save();
  }
  void ApplicationQuits() override { Save(); }

 private:
  bool m_loaded = false;  // before that, there is nothing to keep
};
