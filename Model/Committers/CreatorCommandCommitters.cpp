/*
 * Commits the player's standing as a creator: grade, experience, the experience last rewarded and
 * the challenge that leads to registration. Grade and experience live in the user record, which
 * both committers write, as they do the reward record. Changes of grade and registration are also
 * announced on the event bus, and the order of writing and announcing differs between the two.
 */
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/CreatorCommands.h"

namespace Nimb::Model {

namespace {

class CreatorCommandCommitter : public Object, public ICommandCommitter {
public:
    CreatorCommandCommitter(UserRecord& user, CreatorRewardRecord& rewards, GameEventBus& events)
        : _user(user), _rewards(rewards), _events(events) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod([this](const UpdateCreatorGradeCommand& command) {
                // Has to run before the assignment below, because the old grade is read from the
                // record. The other way round, the event would get the new grade twice.
                _events.OnCreatorGradeChangeComplete(_user.Creator.Grade, command.CreatorGrade);
                _user.Creator.Grade = command.CreatorGrade;
            }),
            BuildCommitMethod([this](const UpdateCreatorExpCommand& command) { _user.Creator.Exp = command.Exp; }),
            BuildCommitMethod([this](const UpdateCreatorLastRewardedExpCommand& command) {
                _rewards.LastRewardedExp = command.LastRewardedExp;
            }),
        };
    }

private:
    UserRecord& _user;
    CreatorRewardRecord& _rewards;
    GameEventBus& _events;
};

const RegisterCommitter<CreatorCommandCommitter> registeredCreatorCommandCommitter;

class CreatorChallengeCommandCommitter : public Object, public ICommandCommitter {
public:
    CreatorChallengeCommandCommitter(CreatorChallengeRecord& challenge, UserRecord& user, CreatorRewardRecord& rewards,
                                     GameEventBus& events)
        : _challenge(challenge), _user(user), _rewards(rewards), _events(events) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {
            BuildCommitMethod(
                [this](const StartCreatorChallengeCommand& command) { _challenge.SetTarget(command.Guid); }),
            BuildCommitMethod(
                [this](const SetCreatorChallengeThemeCommand& command) { _challenge.SetTheme(command.ThemeKey); }),
            BuildCommitMethod([this](const RegisterCreatorCommand& command) {
                // Experience and the last rewarded experience restart together, so no rewards are
                // counted from an earlier value. Both are set before Complete raises its event, so
                // listeners find them at zero.
                _user.Creator.Exp = CreatorExp::Zero;
                _rewards.LastRewardedExp = CreatorExp::Zero;
                Complete(command.IsRegistered);
            }),
            BuildCommitMethod([this](const TryCompleteCreatorChallengeCommand& command) {
                // A guid other than that of the current target is ignored without an error. On a
                // match the grade is set, but experience is left as it is, unlike in the
                // registration above.
                if (_challenge.TargetSegmentGuid() == command.Guid) Complete(true);
            }),
        };
    }

private:
    // Shared end of both ways to register. The event comes last, so listeners read the finished
    // challenge and the new grade.
    void Complete(bool isRegistered) {
        _challenge.SetCompleted(isRegistered);
        // A registered creator starts at Sprout whatever the grade was before, and a result of
        // false sets it back to None.
        _user.Creator.Grade = isRegistered ? CreatorGrade::Sprout : CreatorGrade::None;
        _events.OnRegisterCreator();
    }

    CreatorChallengeRecord& _challenge;
    UserRecord& _user;
    CreatorRewardRecord& _rewards;
    GameEventBus& _events;
};

const RegisterCommitter<CreatorChallengeCommandCommitter> registeredCreatorChallengeCommandCommitter;

}

}
