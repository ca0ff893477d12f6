/*
 * Declares the queries on how many blocks of each group the player has unlocked, and whether a
 * reward or a new group is waiting. They are all const and read the records afresh, so an answer
 * holds only until those change.
 */
#pragma once

#include "Base/Time/Fwd.h"
#include "Base/Types/BlockKeys.h"
#include "Data/Preferences/SeenMarks.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
struct CollectingBookRichInfo;
}

namespace Nimb::Game {

// The values do not follow the progress: NotProgressed is 3, while OnProgress is 0. Compare them
// for equality only.
enum class CollectingBookGroupState { OnProgress, CanReceiveReward, ReceivedReward, NotProgressed };

// How far the player has come with the sets of blocks.
class CollectingBookChecker : public Object {
public:
    CollectingBookChecker(const CollectingBookRichTable& books, const BlockUnlockInfoRecord& unlocked,
                          const CollectingBookRewardRecord& rewards, const UpdateBlockGroupRegistry& seenUpdates,
                          const IClock& clock)
        : _books(books), _unlocked(unlocked), _rewards(rewards), _seenUpdates(seenUpdates), _clock(clock) {}

    // Those with any block.
    int GetUnlockedGroupCount() const;
    int GetUnlockedCountByGroup(BlockGroupKey group) const;
    bool IsCompletedByGroup(BlockGroupKey group) const;
    float GetProgressRate(BlockGroupKey group) const;
    CollectingBookGroupState GetGroupState(BlockGroupKey group) const;
    // True only for a completed group with at least one unlocked block whose reward has not been
    // received.
    bool CanGetReward(BlockGroupKey group) const {
        return GetGroupState(group) == CollectingBookGroupState::CanReceiveReward;
    }
    // Whether the newest set has yet to be looked at.
    bool IsNewUpdate() const;

private:
    int CountUnlocked(const CollectingBookRichInfo& book) const;

    const CollectingBookRichTable& _books;
    const BlockUnlockInfoRecord& _unlocked;
    const CollectingBookRewardRecord& _rewards;
    // Only read here: asking IsNewUpdate does not mark the group as seen.
    const UpdateBlockGroupRegistry& _seenUpdates;
    const IClock& _clock;
};

}
