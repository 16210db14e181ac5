/*
 * Requests a review ahead of time or on demand, and falls back to the store's page if the request
 * or the launch reports a fault.
 */
#include "core/rating/ReviewFlow.h"

#include "core/GameConstants.h"
#include "core/services/ReviewService.h"
#include "engine/program/Device.h"

void ReviewFlow::Prepare() {
  ReviewService::Get().Request([](const std::string& fault) { s_hasTicket = fault.empty(); });
}

void ReviewFlow::Launch() {
  if (s_hasTicket) return Show();
  ReviewService::Get().Request([](const std::string& fault) { fault.empty() ? Show() : OpenStorePage(); });
}

void ReviewFlow::Show() {
  // A ticket serves one launch; the next one has to request anew.
  s_hasTicket = false;
  ReviewService::Get().Launch([](const std::string& fault) {
    if (!fault.empty()) OpenStorePage();
  });
}

void ReviewFlow::OpenStorePage() { Device::OpenLink(GameConstants::StorePage); }
