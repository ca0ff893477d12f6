/*
 * Works out the progress of block groups from the unlock record on each call, keeping no counts of
 * its own. Counts, completion and rate rest on CountUnlocked, and GetGroupState adds whether the
 * reward has been received.
 */
#include "Game/Rules/Collections/CollectingBookChecker.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Progress/CollectingBookRewardRecord.h"

namespace Nimb::Game {

int CollectingBookChecker::CountUnlocked(const CollectingBookRichInfo& book) const {
    return static_cast<int>(std::ranges::count_if(
        book.GroupMemberInfos, [this](const auto& member) { return _unlocked.IsUnlocked(member.first); }));
}

int CollectingBookChecker::GetUnlockedGroupCount() const {
    return static_cast<int>(
        std::ranges::count_if(_books, [this](const auto& book) { return CountUnlocked(book) > 0; }));
}

int CollectingBookChecker::GetUnlockedCountByGroup(BlockGroupKey group) const { return CountUnlocked(_books[group]); }

bool CollectingBookChecker::IsCompletedByGroup(BlockGroupKey group) const {
    const CollectingBookRichInfo& book = _books[group];
    // With 3 of 4 members unlocked this is false, and GetProgressRate gives 0.75.
    return CountUnlocked(book) == static_cast<int>(book.GroupMemberInfos.Count());
}

float CollectingBookChecker::GetProgressRate(BlockGroupKey group) const {
    const CollectingBookRichInfo& book = _books[group];
    return static_cast<float>(CountUnlocked(book)) / static_cast<float>(book.GroupMemberInfos.Count());
}

CollectingBookGroupState CollectingBookChecker::GetGroupState(BlockGroupKey group) const {
    using enum CollectingBookGroupState;
    // Zero is tested first, so a group without members is NotProgressed, although 0 of 0 would
    // count as completed.
    if (GetUnlockedCountByGroup(group) == 0) return NotProgressed;
    if (!IsCompletedByGroup(group)) return OnProgress;
    return _rewards.HasReceived(group) ? ReceivedReward : CanReceiveReward;
}

bool CollectingBookChecker::IsNewUpdate() const {
    const UtcTime now = ClockUtils::Now(_clock);
    for (const CollectingBookRichInfo& book : _books) {
        const auto term = book.Info.UpdateLabelTerm.TryGetFromTo();
        // The first book in table order whose term has begun settles the answer, seen or not, and
        // later ones are not looked at. Books without a term are passed over, and the end of the
        // term plays no part.
        if (term && term->From < now) return !_seenUpdates.Contains(book.Info.Key);
    }
    return false;
}

}
