/*
 * Switches between waiting for the golden keyboard and having it there, with Show setting all that
 * is visible for either state. The countdown starts the event, and a timer ends it and starts the
 * next wait.
 */
#include "games/keyboard_escape/KB_AdminKeyboardEvent.h"

#include "core/saves/GamePrefs.h"
#include "gameplay/screen/G67_NotifyManager.h"

void KB_AdminKeyboardEvent::Begin() {
  m_boardEvent->OnWatched.Add(*this, [this] { m_countdownScript->AddSeconds(-kSkips); });
  m_countdownScript->OnCountdownComplete.Add(*this, &KB_AdminKeyboardEvent::StartEvent);
  Show(false);
  m_countdownScript->StartCountdown(GamePrefs::GetVolcanicEventInterval());
}

void KB_AdminKeyboardEvent::StartEvent() {
  if (m_runs) return;
  G67_NotifyManager::ShowCenterNotice("The golden keyboard is here!", Colours::Cyan, 5);
  Show(true);
  After(kLasts, &KB_AdminKeyboardEvent::EndEvent);
  m_botControl->MoveAllToTargets();
  OnAdminKB.Raise(true);
}

void KB_AdminKeyboardEvent::EndEvent() {
  if (!m_runs) return;
  Show(false);
  // Comes after Show(false), which switches the clock's object on again. Watching the board once
  // cuts a fresh wait from 300 seconds to 120.
  m_countdownScript->StartCountdown(kThenIn);
  m_botControl->ReturnAll();
  OnAdminKB.Raise(false);
}

void KB_AdminKeyboardEvent::Show(bool runs) {
  m_runs = runs;
  runs ? m_boardEvent->Hide() : m_boardEvent->Show();
  m_countdownScript->object().SetActive(!runs);
  m_now->SetActive(runs);
  m_adminKeyboard->SetActive(runs);
}
