#pragma once

#include "collections/ChildInitable.h"

#include <vector>

// Sets up the parts of a game in a fixed order, where one relies on another. It is added after all of them.
class ModuleInitOrder : public Component {
 public:
  std::vector<Ref<ChildInitable>> m_awakeInit;  // when all are awake
  std::vector<Ref<ChildInitable>> m_startInit;  // before the first frame

 protected:
  void Wake() override { InitAll(m_awakeInit); }
  void Begin() override { InitAll(m_startInit); }

 private:
  static void InitAll(const std::vector<Ref<ChildInitable>>& parts) {
    for (const auto& part : parts) part->Init();
  }
};
