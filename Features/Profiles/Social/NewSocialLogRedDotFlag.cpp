/*
 * Tells what is new in the social log and the gift log by comparing times with a last check time,
 * which the preferences keep for each log.
 */
#include "Features/Profiles/Social/NewSocialLogRedDotFlag.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Model/Records/Friends/FriendRecords.h"

namespace Nimb::Game {

UtcTime NewSocialLogRedDotFlag::LastCheckTime(const PrefUtcTime& preference) const {
    // Without a stored time the present one stands in, so logs from the past don't count as new.
    return preference.GetOrDefault(ClockUtils::Now(_clock));
}

bool NewSocialLogRedDotFlag::IsNewSocialLog(UtcTime time) const {
    // Strictly later, because the check time is that of the latest log seen, which must not count
    // again.
    return time > LastCheckTime(_preferences.LastCheckSocialLogTime);
}
bool NewSocialLogRedDotFlag::IsNewGiftLog(UtcTime time) const {
    return time > LastCheckTime(_preferences.LastCheckGiftLogTime);
}
bool NewSocialLogRedDotFlag::HasNewLog() const {
    return IsNewSocialLog(_socialLogs.GetLatestLogTime()) || IsNewGiftLog(_giftLogs.GetLatestLogTime());
}

int NewSocialLogRedDotFlag::CountNewSocialLogs() const {
    return _socialLogs.GetNewSocialLogCount(LastCheckTime(_preferences.LastCheckSocialLogTime));
}
int NewSocialLogRedDotFlag::CountNewGiftLogs() const {
    return _giftLogs.GetNewSocialLogCount(LastCheckTime(_preferences.LastCheckGiftLogTime));
}

void NewSocialLogRedDotFlag::SetLastCheckTime(PrefUtcTime& preference, UtcTime time) {
    // Moves only forward, or logs already seen would become new again. Notify follows even if the
    // time stays.
    if (time > LastCheckTime(preference)) preference.Set(time);
    Notify();
}
void NewSocialLogRedDotFlag::SetSocialLogLastCheckTime(UtcTime time) {
    SetLastCheckTime(_preferences.LastCheckSocialLogTime, time);
}
void NewSocialLogRedDotFlag::SetGiftLogLastCheckTime(UtcTime time) {
    SetLastCheckTime(_preferences.LastCheckGiftLogTime, time);
}

}
