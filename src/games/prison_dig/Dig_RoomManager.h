#pragma once

#include "engine/objects/Component.h"

// Who lives in the prison, and what they sell.
class Dig_RoomManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<Dig_RoomManager> Instance;

  Transform* GetBuyerTransform() const { return nullptr; }
  Transform* GetFoodSellerTransform() const { return nullptr; }  // none: nobody has any now

 protected:
  void Wake() override { Instance = *this; }
};
