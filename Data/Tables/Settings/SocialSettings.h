#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/BlockGrade.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

struct SocialSettings {
    Seconds SummaryGetIntervalSec;
    int FollowRequestRowCount = 0;
    // One for each grade, the highest last.
    std::vector<TextKey> BlockGiftLogFeedbackDesc;
    Seconds LogDeleteAfterReceiveSec;

    // Throws an IndexOutOfRangeException when the texts do not reach that far.
    const TextKey& GetBlockGiftLogFeedbackDesc(BlockGrade blockGrade) const;
    static void Describe(Record<SocialSettings>& record);
};

struct UserListSettings {
    std::vector<Mid> User, Developer;

    bool IsDeveloper(Mid mid) const;
    // Whether the player is in either list.
    bool IsValid(Mid mid) const;
    static void Describe(Record<UserListSettings>& record);
};

}
