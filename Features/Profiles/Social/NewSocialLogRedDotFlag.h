#pragma once

#include "Base/Time/Preferences.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

// On while others have done something for the player that he has not seen yet. Each account remembers how far it has
// looked at either log.
class NewSocialLogRedDotFlag : public Framework::RedDotFlag {
public:
    NewSocialLogRedDotFlag(PreferenceCollection& preferences, const SocialLogRecordRepo& socialLogs,
                           const GiftLogRecordRepo& giftLogs, const IClock& clock)
        : _preferences(preferences), _socialLogs(socialLogs), _giftLogs(giftLogs), _clock(clock) {}

    bool HasNewLog() const;
    bool IsNewSocialLog(UtcTime time) const;
    bool IsNewGiftLog(UtcTime time) const;
    int CountNewSocialLogs() const;
    int CountNewGiftLogs() const;

    // What came up to then is seen. It never becomes new again.
    void SetSocialLogLastCheckTime(UtcTime time);
    void SetGiftLogLastCheckTime(UtcTime time);
    // Tells always, for those who count.
    void Notify() { SetValueAndNotify(HasNewLog(), Framework::RedDotNotify::Always); }

private:
    // Without a last time, nothing is new.
    UtcTime LastCheckTime(const PrefUtcTime& preference) const;
    void SetLastCheckTime(PrefUtcTime& preference, UtcTime time);

    PreferenceCollection& _preferences;
    const SocialLogRecordRepo& _socialLogs;
    const GiftLogRecordRepo& _giftLogs;
    const IClock& _clock;
};

}
