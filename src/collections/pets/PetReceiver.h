#pragma once

class BasePopup;

// Takes in a pet that the player has got: shows it, and puts it into his bag.
class PetReceiver {
 public:
  virtual ~PetReceiver() = default;
  virtual bool HasRoom() = 0;  // tells the player if there is none: ask before he pays
  virtual void TakeIn(int pet) = 0;  // it is his at once
  virtual void ShowPet(int pet, BasePopup& from) = 0;
  void ShowGivenPet(int pet, BasePopup& from) {
    TakeIn(pet);
    ShowPet(pet, from);
  }
};
