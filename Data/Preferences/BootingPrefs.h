#pragma once

#include <functional>

// What the program does at its start. Builds that a store is reviewing leave out what keeps its people from looking
// around.
namespace Nimb::Data::BootingPrefs {

constexpr bool IsDebuggingModeEnable() { return true; }
bool IsTutorialEnabled();
bool IsFirstEntryLongTakeEnabled();
constexpr bool IsInitialPopupSequenceRunnerEnabled() { return true; }
constexpr bool IsCrashlyticsLogEnabled() { return true; }
constexpr bool IsCashShopTimeDealPopupEnabled() { return true; }
constexpr bool IsSoundLogEnabled() { return false; }

// Who knows whether the program is in review. Asked each time; until it is set, the answer is no.
void AskForReview(std::function<bool()> isInReview);

}
