#pragma once

#include <algorithm>
#include <cstdint>

#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// When the player took the rewards for achievements of the account.
class AccountAchievementRecordSet {
public:
    AccountAchievementRecordSet() = default;
    explicit AccountAchievementRecordSet(const Protocol::ProtoGetAccountAchievementRewardReceiptsRes& response);

    // The start of 1970 for a reward that was not taken.
    UtcTime operator[](AccountAchievementMemberKey key) const;
    void Set(AccountAchievementMemberKey key, UtcTime receivedTime) { _dictionary.Set(key, receivedTime); }
    bool ContainKey(AccountAchievementMemberKey key) const { return _dictionary.ContainsKey(key); }

    std::int64_t TotalCount() const { return static_cast<std::int64_t>(_dictionary.Count()); }
    // Of the keys and times that match.
    template <class Predicate>
    std::int64_t Count(Predicate predicate) const {
        return std::ranges::count_if(_dictionary,
                                     [&](const auto& entry) { return predicate(entry.first, entry.second); });
    }

private:
    Dictionary<AccountAchievementMemberKey, UtcTime> _dictionary;
};

}
