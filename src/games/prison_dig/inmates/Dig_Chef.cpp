/*
 * Puts a meal on the cook's plate and hands it to the player who asks for it. The events of the
 * day call ServeLunch and ClearLunch, which change currentFood, the plate and the bubble's words
 * together. OnInteract then goes by two values: currentFood says whether there is a meal to give,
 * servedToday whether today's has been taken. During the tutorial servedToday stays false and a
 * new meal follows the old one at once.
 */
#include "games/prison_dig/inmates/Dig_Chef.h"

#include "core/home/HomeUIController.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"

namespace {
constexpr Vec3 kReach{1.8f, 2.6f, 1.8f};
constexpr const char* kLunch = "Lunch! Open wide. No, wait: I open wide.";
constexpr const char* kServed = "One each, dear. Come back tomorrow!";
constexpr const char* kEatFirst = "Eat what you have first, dear!";
constexpr const char* kNoFood = "Lunch is at noon. Listen for the bell!";

bool Learns() { return !Dig_DataController::IsTutorialDone(); }

}  // namespace

void Dig_Chef::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  auto& figure = Add<Figure>("Cook", {.model = "prison_dig/cook"});
  myAnim = figure.With<Animator>().Use("character");
  AddReach(kReach, kUp * (kReach.y / 2));
  m_bubble = Add<Dig_SpeechBubble>("Says", {.height = 2.9f, .before = 1.3f});
  m_bubble->SetText(kNoFood);
  const Inside beak(figure.Part("plate"));
  m_plate.figure = Add<Figure>("Meal", {.model = "prison_dig/food-bread"});
  // The bread is never seen as such: ServeLunch applies the food it has picked before it shows the
  // figure.
  m_plate.figure->object().SetActive(false);
  AddOutline();
}

void Dig_Chef::Wake() {
  myAnim.Set("grounded");
  g_dig->OnMorning.Add(*this, [this] { Learns() ? ServeLunch() : ClearLunch(); });
  g_dig->OnLunch.Add(*this, &Dig_Chef::ServeLunch);
  g_dig->OnAfternoon.Add(*this, &Dig_Chef::ClearLunch);
  g_dig->OnNewGame.Add(*this, &Dig_Chef::ClearLunch);
}

void Dig_Chef::ServeLunch() {
  currentFood = Random::Pick(Dig_DataController::Foods());
  m_plate.Apply(currentFood->modelOffsetData, false);
  m_plate.figure->object().SetActive(true);
  m_bubble->SetText(kLunch);
}

void Dig_Chef::ClearLunch() {
  currentFood = nullptr;
  // This may fall back already in the afternoon, as currentFood is null until somebody serves
  // again, and that alone then turns him away.
  servedToday = false;
  m_plate.figure->object().SetActive(false);
  m_bubble->SetText(kNoFood);
}

void Dig_Chef::OnInteract() {
  if (Learns() && Dig_DataController::HasFood()) return HomeUIController::ShowNotify(kEatFirst);
  // Asked before currentFood: after a meal both would turn him away, and he would hear that lunch
  // is at noon.
  if (servedToday) return HomeUIController::ShowNotify(kServed);
  if (!currentFood) return HomeUIController::ShowNotify(kNoFood);
  AudioManager::Play("beak-claps");
  // Taken out before the event goes out, so that whoever listens to it finds her without a meal.
  const Dig_FoodData_SO& meal = *std::exchange(currentFood, nullptr);
  servedToday = !Learns();
  m_plate.figure->object().SetActive(false);
  m_bubble->SetText(kServed);
  g_dig->OnToolbarItemChanged.Raise(true, meal);
  if (!servedToday) ServeLunch();
}

void Dig_Chef::Highlight() {
  if (canInteract && !Highlighted()) {
    myAnim.FadeTo("give", 0.2f);
    m_bubble->Open();
  }
  Dig_BaseInteract::Highlight();
}

void Dig_Chef::Unhighlight() {
  Dig_BaseInteract::Unhighlight();
  myAnim.FadeTo("none", 0.2f);
  m_bubble->CloseSoon();
}
