#pragma once

#include <algorithm>
#include <iterator>
#include <unordered_set>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

// What other players have to do with this one.
namespace Nimb::Model {

struct FollowingCountRecord {
    // The players that this one follows.
    int FollowingCount = 0;

    void UpdateFollowingCount(int count) { FollowingCount = count; }
};

struct FriendInvitationRecord {
    bool CanUseInvitationCode = false;
    FriendInvitationScore Score;

    FriendInvitationRecord() = default;
    explicit FriendInvitationRecord(const Protocol::ProtoGetFriendInviteEventInfoRes& response);
};

// The player's attractions for which somebody has sent special blocks.
class ReceiveSpecialBlockGiftAvailableRecord {
public:
    ReceiveSpecialBlockGiftAvailableRecord() = default;
    template <class Guids>
    explicit ReceiveSpecialBlockGiftAvailableRecord(const Guids& guids) {
        Set(guids);
    }

    template <class Guids>
    void Set(const Guids& guids) {
        _guids = {std::begin(guids), std::end(guids)};
    }
    bool Contains(SegmentGuid guid) const { return _guids.contains(guid); }
    void Remove(SegmentGuid guid) { _guids.erase(guid); }

private:
    std::unordered_set<SegmentGuid> _guids;
};

struct ISocialLogRecord {
    Mid SenderMid;
    UtcTime CreatedTime;
};

// Somebody liked something or followed the player.
struct SocialLogRecord : ISocialLogRecord {
    Base::SocialLogTypeKey SocialLogTypeKey;

    explicit SocialLogRecord(const Protocol::ProtoSocialLog2& log);
};

struct GiftLogRecord : ISocialLogRecord {
    Base::BlockKey BlockKey;

    explicit GiftLogRecord(const Protocol::ProtoGiftLog& log);
};

// The logs of one kind. Those that came as messages are sorted, the oldest first.
template <class Log>
class LogRecordRepo {
public:
    LogRecordRepo() = default;
    template <class Message>
    explicit LogRecordRepo(const ProtoList<Message>& messages) : _records(std::begin(messages), std::end(messages)) {
        std::ranges::stable_sort(_records, {}, &Log::CreatedTime);
    }

    void Set(std::vector<Log> records) { _records = std::move(records); }
    auto begin() const { return _records.begin(); }
    auto end() const { return _records.end(); }

    // The start of 1970 when there are none.
    UtcTime GetLatestLogTime() const {
        const auto latest = std::ranges::max_element(_records, {}, &Log::CreatedTime);
        return latest == _records.end() ? UtcTime() : latest->CreatedTime;
    }
    int GetNewSocialLogCount(UtcTime lastCheckTime) const {
        return static_cast<int>(
            std::ranges::count_if(_records, [&](const Log& log) { return log.CreatedTime > lastCheckTime; }));
    }

private:
    std::vector<Log> _records;
};

}
