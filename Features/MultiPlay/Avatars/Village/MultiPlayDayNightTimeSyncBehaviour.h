#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Base {
struct IClock;
}

namespace Nimb::Game {

class GlobalDayNightTimeUpdater;

// The same time of day for all players, as the map wants it. The room begins in the morning.
class MultiPlayDayNightTimeSyncBehaviour : public Component {
public:
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<MultiPlayDayNightTimeSyncBehaviour>& record);

private:
    void Apply();
    void Fix(float progress);

    GlobalDayNightTimeUpdater* _updater = nullptr;
    const PlayMapSettings* _playMapSettings = nullptr;
    const Base::IClock* _clock = nullptr;
    const IPlayRoom* _playRoom = nullptr;
    Optional<DayNightTimeProvider> _dayNightTimeProvider;
    // Gone already when the whole scene ends at once.
    Handle<DayNightTimeProvider> _overridden;
    FixedDayNightTime _overrideDayNightTime;
};

}
