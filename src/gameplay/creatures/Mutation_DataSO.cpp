/*
 * Finds mutations in the loaded table and builds weighted pools from it. A pool holds pointers to
 * the table's rows, not copies, so the table must outlive it.
 */
#include "gameplay/creatures/Mutation_DataSO.h"

#include "engine/data/Asset.h"

#include <algorithm>
#include <numeric>

namespace {
const Asset<std::vector<Mutation_DataSO>> kMutations("mutations");
}

const Mutation_DataSO& Mutation_DataSO::Of(Brainrot_Mutation mutation) {
  const auto found = std::ranges::find(*kMutations, mutation, &Mutation_DataSO::MutationEnum);
  // The fallback is simply the first row, so Default has to stand first and the table can't be
  // empty.
  return found == kMutations->end() ? kMutations->front() : *found;
}

Mutation_DataPoolSO::Mutation_DataPoolSO() {
  for (const Mutation_DataSO& mutation : *kMutations) DataList.push_back({&mutation, mutation.weight});
}

Mutation_DataPoolSO::Mutation_DataPoolSO(const std::map<Brainrot_Mutation, int>& weights) {
  for (const Mutation_DataSO& mutation : *kMutations) {
    const auto found = weights.find(mutation.MutationEnum);
    // A mutation left out of `weights` is still listed, with 0.
    DataList.push_back({&mutation, found == weights.end() ? 0 : found->second});
  }
}

int Mutation_DataPoolSO::GetTotalWeight() const {
  return std::accumulate(DataList.begin(), DataList.end(), 0,
                         [](int sum, const MutationAndChance& entry) { return sum + entry.m_weight; });
}
