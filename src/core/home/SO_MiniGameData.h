#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"

#include <string>
#include <vector>

struct MiniGameData {
  std::string name;
  int id = 0;  // also the entry's place in the list
  std::string sceneName;
  std::string gameLogName;
  Sprite gameIcon;
  Colour cardColour = Colours::Sky;  // behind its picture
  Colour sky = Colours::Sky, ground = Colours::Grass;  // of the cover behind which it is loaded
  bool isLocked = false;
  bool isLocalize = false;
  int maxCheckPoint = 0;
  bool useAALoader = false;
  bool adsBreak = true;
  bool adsAFK = true;
  int typeReward = 0;
  bool interShowNormal = true;
  bool m_useSound = false;  // the loading cover shows its sound sign
};

// The catalogue of mini-games.
struct SO_MiniGameData {
  std::vector<MiniGameData> miniGameList;

  const MiniGameData* FindById(int id) const {
    const auto found = std::ranges::find(miniGameList, id, &MiniGameData::id);
    return found == miniGameList.end() ? nullptr : &*found;
  }
  const MiniGameData* FindByScene(const std::string& name) const {
    const auto found = std::ranges::find(miniGameList, name, &MiniGameData::sceneName);
    return found == miniGameList.end() ? nullptr : &*found;
  }
};

inline const Asset<SO_MiniGameData> kMiniGames("mini_games");
