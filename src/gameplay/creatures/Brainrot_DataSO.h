#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"
#include "engine/sound/SoundClip.h"
#include "gameplay/RarityWeight.h"

#include <cstdint>

// What a creature says when it is taken: one of a few sounds, at its own pitch.
struct CreatureVoice {
  SoundClip sound;
  float pitch = 1;
};

// A row of assets/data/creatures.json, the creatures of all games. Saved games know them by their places: new ones go
// to the end, and none is ever taken out.
struct Creature {
  std::string name;
  std::string model;  // in assets/models/creatures
  CollectibleRarityEnum tier = CollectibleRarityEnum::COMMON;
  float worth = 1;  // of what is usual in its tier
  CreatureVoice voice;
  std::string effect;  // particles around it; none: ""

  int64_t Income() const;  // a second, at level 0
  int64_t Price() const;   // on belts and stands

  static const std::vector<Creature>& All();
};

// A kind of creature, as a game knows it.
struct Brainrot_BaseData {
  std::string Name;
  int64_t BasePrice = 0;  // also what it earns in a second
  int64_t m_buyPrice = 0;
  const CollectibleRarity_SO* Rarity = nullptr;
  Sprite Icon;
  CreatureVoice m_voice;
  int RarityOrder = -1;    // its place in m_rarityWeights; -1: doesn't live in this game
  int Id = -1;             // its place in DataList, in all games and saves
  Vec3 offsetStatus{0};    // of the panel above it
  std::string m_particle;  // an effect around it; none: ""

  bool HasParticle() const { return !m_particle.empty(); }
};

struct TsunamiBrainrot_Data {
  Brainrot_BaseData Data;
  std::string m_model;
};

struct TsunamiBrainrot_RarityWeight {
  ::RarityWeight RarityWeight;
};

// The creatures of one game. All that there are have their place in DataList; those that live here are in
// m_rarityWeights, the most common tier first.
struct Brainrot_DataSO {
  // Which: so many kinds of each of these tiers, from the first one or a later one on.
  struct Choice {
    std::vector<int> tiers;
    int first = 0, kinds = 100;
    bool operator==(const Choice&) const = default;
  };
  // The same list, at the same address, for the same choice.
  static const Brainrot_DataSO& Of(const Choice& choice);

  std::vector<TsunamiBrainrot_Data> DataList;
  std::vector<TsunamiBrainrot_RarityWeight> m_rarityWeights;

  const TsunamiBrainrot_Data* Find(int id) const;  // none for an id that no creature has
};
