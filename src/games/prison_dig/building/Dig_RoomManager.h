#pragma once

#include "games/prison_dig/building/Dig_Rooms.h"

class Dig_Guard;

// Who lives in the prison, and what they sell: each morning they deal shovels, bags and food among themselves.
class Dig_RoomManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<Dig_RoomManager> Instance;

  Ref<Dig_Guard> guard;
  Ref<Dig_RoomVip> roomVip;
  Ref<Dig_RoomPrison> roomNpcBuy;
  std::vector<Ref<Dig_RoomPrison>> roomNpcSells;

  Transform* GetBuyerTransform() const { return &roomNpcBuy->GetPrisoner().transform(); }
  const Dig_Prisoner* GetFoodSeller() const;  // with the cheapest; none: nobody has any now

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;

 private:
  void Deal();
};
