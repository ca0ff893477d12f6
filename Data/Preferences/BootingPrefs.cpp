/*
 * Holds one review check for the whole process and derives two switches from it, so both are off
 * while the check says yes.
 */
#include "Data/Preferences/BootingPrefs.h"

#include <utility>

namespace Nimb::Data {

namespace {
std::function<bool()> reviewCheck;
bool IsInReview() { return reviewCheck && reviewCheck(); }
}

bool BootingPrefs::IsTutorialEnabled() { return !IsInReview(); }
bool BootingPrefs::IsFirstEntryLongTakeEnabled() { return !IsInReview(); }
void BootingPrefs::AskForReview(std::function<bool()> isInReview) { reviewCheck = std::move(isInReview); }

}
