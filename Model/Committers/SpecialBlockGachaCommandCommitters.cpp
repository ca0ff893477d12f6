/*
 * Stores the state of special block gachas: daily limits per machine, and whether the tutorial
 * gacha is complete. Each of the two committers handles one command and overwrites the old value
 * with the one from the command, so committing the same command twice gives the same state.
 */
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Transactions/Commands/GachaCommands.h"

namespace Nimb::Model {

namespace {

class SpecialBlockGachaDailyLimitCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit SpecialBlockGachaDailyLimitCommandCommitter(SpecialBlockGachaDailyLimitRecordSet& limits)
        : _limits(limits) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {BuildCommitMethod([this](const UpdateSpecialBlockGachaDailyLimitCommand& command) {
            // The new record names its own machine, which keeps key and content in step. The whole
            // record is replaced, and the limits of other machines stay.
            _limits[command.NewRecord.MachineKey] = command.NewRecord;
        })};
    }

private:
    SpecialBlockGachaDailyLimitRecordSet& _limits;
};

const RegisterCommitter<SpecialBlockGachaDailyLimitCommandCommitter> registeredGachaDailyLimitCommandCommitter;

class SpecialBlockTutorialGachaCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit SpecialBlockTutorialGachaCommandCommitter(SpecialBlockTutorialGachaRecord& tutorialGacha)
        : _tutorialGacha(tutorialGacha) {}

    std::vector<CommitMethod> IterateCommitMethods() override {
        return {BuildCommitMethod([this](const UpdateSpecialBlockTutorialGachaFlagCommand& command) {
            // Copies the flag as given, so a command can also set it back to false.
            _tutorialGacha.IsCompleteTutorialGacha = command.IsCompleteTutorialGacha;
        })};
    }

private:
    SpecialBlockTutorialGachaRecord& _tutorialGacha;
};

const RegisterCommitter<SpecialBlockTutorialGachaCommandCommitter> registeredTutorialGachaCommandCommitter;

}

}
