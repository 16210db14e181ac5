#pragma once

class BasePopup;

// Takes in a pet that the player has got: shows it, and puts it into his bag.
class PetReceiver {
 public:
  virtual ~PetReceiver() = default;
  virtual bool HasRoom() = 0;  // tells the player if there is none: ask before he pays
  virtual void ShowGivenPet(int pet, BasePopup& from) = 0;
};
