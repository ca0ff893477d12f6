/*
 * Updates achievement records from commands. Most handlers store values that the command brings
 * ready-made, but collecting counts are worked out here: the whole member table is searched for
 * conditions that fit the event, and each fitting member's count is raised, after a reset if its
 * period is over. The collecting book committer further down works on a record of its own and
 * shares nothing with this.
 */
#include "Base/Time/Calendar.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Records/Progress/CollectingBookRewardRecord.h"
#include "Model/Transactions/Commands/ProgressCommands.h"

namespace Nimb::Model {

namespace {

class AchievementCommandCommitter : public Object, public ICommandCommitter {
public:
    AchievementCommandCommitter(AchievementRecordSet& achievements, const AchievementMemberTable& members,
                                const Calendar& calendar, AccountAchievementRecordSet& accountAchievements)
        : _achievements(achievements),
          _members(members),
          _calendar(calendar),
          _accountAchievements(accountAchievements) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const UpdateAchievementProgressCommand& command) {
                // Proto must be set, since it is dereferenced here.
                _achievements.Update(command.Key, *command.Proto);
            }),
            BuildCommitMethod([this](const ReceiveAchievementPointCommand& command) { Receive(command); }),
            BuildCommitMethod([this](const UpdateLastReceivedAchievementPointCommand& command) {
                _achievements.LastRewardReceivedAchievementPoint = command.LastReceivedAchievementPoint;
            }),
            BuildCommitMethod([this](const IncreaseAchievementCollectingCountCommand& command) {
                // One event can raise several members, as the search does not stop at the first
                // match. If none fits, nothing changes.
                for (const AchievementMemberInfo& member : _members) {
                    if (IsMeant(member, command)) Increase(member, command);
                }
            }),
            BuildCommitMethod([this](const UpdateAccountAchievementDateCommand& command) {
                _accountAchievements.Set(command.Key, command.Time);
            }),
        };
    }

private:
    void Receive(const ReceiveAchievementPointCommand& command) {
        AchievementMemberRecord& record = _achievements[command.AchievementMemberKey];
        // Increase clears this flag again once it finds the record outdated.
        record.HasReceivedPoint = true;
        record.LastUpdateTime = command.LastUpdateTime;
        // The command brings the final total, so nothing is summed here and a repeated commit
        // leaves the same points.
        _achievements.AchievementPoint = command.FinalAchievementPoint;
    }

    // Members that count one thing only never count for the others, nor the other way round.
    static bool IsMeant(const AchievementMemberInfo& member, const IncreaseAchievementCollectingCountCommand& command) {
        const auto& condition = member.PlayCondition;
        // A member without a condition is never counted by events.
        if (!condition || condition->Key != command.EventType) return false;
        std::optional<AccumulatedPropertySubKey> subKey;
        // Value1 serves as a sub key only for this kind of condition. For the others the sub key
        // stays empty, whatever Value1 holds.
        if (condition->Is4Condition()) subKey = AccumulatedPropertySubKey(condition->Value1);
        // Two optionals are equal when both are empty or both hold equal values. A member with sub
        // key 7 therefore matches neither a command with 8 nor one without a sub key, and a member
        // without one matches only a command without one.
        return subKey == command.SubKey;
    }

    void Increase(const AchievementMemberInfo& member, const IncreaseAchievementCollectingCountCommand& command) {
        AchievementMemberRecord& record = _achievements[member.Key];
        // The day comes from the time of the request, not from the clock, so a commit shortly
        // after midnight still counts for the day of the request.
        const GameDate today = _calendar.GetDateOf(command.RequestTime);
        // Looks at the record as the last update left it, and so has to run before the new count
        // and time are stored.
        if (record.IsOutdated(_calendar, member.CollectingConditionResetType, today)) {
            // With a count of 4 from a past period and an amount of 1, the new count is 1, not 5.
            // The point can then be received anew.
            record.CompleteCount = 0;
            record.HasReceivedPoint = false;
        }
        record.CompleteCount += command.Amount;
        record.LastUpdateTime = command.RequestTime;
    }

    AchievementRecordSet& _achievements;
    const AchievementMemberTable& _members;
    const Calendar& _calendar;
    AccountAchievementRecordSet& _accountAchievements;
};

const RegisterCommitter<AchievementCommandCommitter> registeredAchievementCommandCommitter;

// Keeps the keys of received rewards, which are added one at a time but dropped all at once.
class CollectingBookRewardCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit CollectingBookRewardCommandCommitter(CollectingBookRewardRecord& rewards) : _rewards(rewards) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod(
                [this](const ReceiveCollectingBookRewardInfoCommand& command) { _rewards.Add(command.Key); }),
            BuildCommitMethod([this](const ResetAllCollectingBookRewardInfoCommand&) { _rewards.Clear(); }),
        };
    }

private:
    CollectingBookRewardRecord& _rewards;
};

const RegisterCommitter<CollectingBookRewardCommandCommitter> registeredCollectingBookRewardCommandCommitter;

}

}
