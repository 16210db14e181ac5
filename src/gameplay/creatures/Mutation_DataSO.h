#pragma once

#include "engine/graphics/Colour.h"
#include "engine/graphics/MaterialValues.h"
#include "ui/Brainrot_Mutation.h"

#include <map>
#include <string>
#include <vector>

// What can become of a creature in the mutation rain. One row of assets/data/mutations.json.
struct Mutation_DataSO {
  Brainrot_Mutation MutationEnum = Brainrot_Mutation::Default;
  std::string MutationName;
  Colour Color;          // of the name
  float Multiplier = 1;  // of price and income
  Finish finish = Finish::None;
  std::string effect;  // particles around the creature; none: ""
  int weight = 0;      // how often it comes, of 1000, where a game doesn't say otherwise

  bool HasParticle() const { return !effect.empty(); }

  static const Mutation_DataSO& Of(Brainrot_Mutation mutation);  // Default, for a number that names none
};

struct MutationAndChance {
  const Mutation_DataSO* MutationSO;
  int m_weight;
  bool operator==(const MutationAndChance&) const = default;
};

// The mutations of a game or an event, with their chances. All are in it, some with a weight of 0.
struct Mutation_DataPoolSO {
  Mutation_DataPoolSO();  // as usual
  explicit Mutation_DataPoolSO(const std::map<Brainrot_Mutation, int>& weights);

  std::vector<MutationAndChance> DataList;

  int GetTotalWeight() const;
  bool operator==(const Mutation_DataPoolSO&) const = default;
};
