/*
 * Commits progress commands: tutorial flags in one class, daily missions in the other. Both write
 * straight into bound records and keep nothing themselves. A new list of daily missions replaces
 * the old one, while reward commands only mark what was received in the present list.
 */
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Transactions/Commands/ProgressCommands.h"

namespace Nimb::Model {

namespace {

class QuestCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit QuestCommandCommitter(TutorialFlagRecord& tutorialFlags) : _tutorialFlags(tutorialFlags) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        // Starting and completing a quest change no record here. Their empty methods still give
        // both commands a committer.
        return {
            BuildCommitMethod([](const StartQuestCommand&) {}),
            BuildCommitMethod([](const CompleteQuestCommand&) {}),
            BuildCommitMethod([this](const SetTutorialFlagCommand& command) {
                // The conditional stands as a statement, so Set and Unset need compatible return
                // types, which includes both being void.
                command.Triggered ? _tutorialFlags.Set(command.Flag) : _tutorialFlags.Unset(command.Flag);
            }),
        };
    }

private:
    TutorialFlagRecord& _tutorialFlags;
};

const RegisterCommitter<QuestCommandCommitter> registeredQuestCommandCommitter;

class DailyMissionCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit DailyMissionCommandCommitter(DailyMissionRecordSet& missions) : _missions(missions) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const UpdateDailyMissionInfosCommand& command) {
                // Must come before the loop. Update takes one record at a time, so without the
                // reset a mission missing from the command could stay from the last list.
                _missions.Reset();
                for (const DailyMissionRecord& record : command.DailyMissionRecords) _missions.Update(record);
                _missions.UpdateCreateTime(command.CreateTime);
            }),
            BuildCommitMethod([this](const ReceivedDailyMissionSingleRewardCommand& command) {
                // Marks the reward of a single mission. The rewards for completing all of them are
                // kept apart, by the next method.
                _missions[command.Key].ReceivedCompleteReward = true;
            }),
            BuildCommitMethod([this](const ReceivedDailyMissionAllCompleteRewardCommand& command) {
                _missions.UpdateReceivedReward(command.ReceivedFreeAllCompleteReward,
                                               command.ReceivedSpecialAllCompleteReward);
            }),
        };
    }

private:
    DailyMissionRecordSet& _missions;
};

const RegisterCommitter<DailyMissionCommandCommitter> registeredDailyMissionCommandCommitter;

}

}
