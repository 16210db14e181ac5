#pragma once

#include "engine/interface/ScrollView.h"
#include "ui/Brainrot_Mutation.h"
#include "ui/popups/BasePopup.h"

// A kind of creature: a black shape, until the player has had it.
class Collection_BrainrotItem : public Component {
 public:
  void Build();

  void Init(int id);
  void SetMutation(Brainrot_Mutation mutation);
  void RefreshCollected();
  bool ShowsColours() const;

 private:
  Ref<Text> nameItemText, rarityText, mutationText;
  Ref<Image> itemImage;
  int m_id = 0;
  Brainrot_Mutation m_mutation = Brainrot_Mutation::Default;
};

// All kinds of creatures, and which of them have ever stood in the player's house: as they are, and in three mutations.
class CollectionPopup : public BasePopup {
 public:
  void Build();

  void Hide() override;
  void ShowMutation(Brainrot_Mutation mutation);
  const std::vector<Ref<Collection_BrainrotItem>>& Items() const { return m_items; }

 protected:
  void Wake() override;

 private:
  void MarkTab();

  std::vector<Ref<ButtonEffectLogic>> mutationButton;
  Ref<ScrollView> scrollRect;
  Ref<Text> m_count;
  std::vector<Ref<Collection_BrainrotItem>> m_items;
  Brainrot_Mutation m_mutation = Brainrot_Mutation::Default;
};
