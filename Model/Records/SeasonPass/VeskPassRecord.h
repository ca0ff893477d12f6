#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/ProgressKeys.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// The pass of the current season.
struct VeskPassRecord {
    Base::VeskPassKey VeskPassKey = Base::VeskPassKey::None;
    Base::VeskPassExp VeskPassExp;
    Level LastReceivedFreeRewardLevel, LastReceivedSpecialRewardLevel;
    bool IsActivatedPaidVeskPass = false;

    VeskPassRecord() = default;
    explicit VeskPassRecord(const Protocol::ProtoGetVeskPassInfoRes& response);

    void Update(const VeskPassRecord& other) { *this = other; }
    void UpdateReceivedRewardLevel(Level free, Level special);
    // The season is over. What was reached stays.
    void SetNone();
};

// The master level goes on over all seasons.
struct VeskMasterRewardRecord {
    VeskMasterExp VeskMasterAccumulatedExp;
    // Of the last reward that was taken; 0 when there was none.
    int VeskMasterLevelRewardAchieveIndex = 0;
};

}
