#pragma once

#include "characters/gear/GearController.h"
#include "characters/gear/GearTemplate.h"

// Beside a GearController: gives its character these gears and puts them on. Of several for one slot the last stays on.
class GearTemplateRegistry : public Component {
 public:
  std::vector<GearTemplate> m_gearTemplates;

  void Register(const GearTemplate& gear);  // once each
  void Select(GearBase& gear);              // in place of what is worn in its slot

 protected:
  void Wake() override;
  void Begin() override;

 private:
  std::vector<std::pair<GearTemplate, Ref<GearBase>>> m_gears;
};
