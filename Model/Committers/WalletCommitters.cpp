/*
 * Applies currency commands to the records that hold the player's currencies. Each of the three
 * committers keeps a reference to one record and hands out a list of commit methods, one per
 * command type. The type of a lambda's parameter decides which command it handles, and the lambda
 * writes to the record when it is run. Final amounts are stored as they come and not added up;
 * deltas serve only the results that some commits return.
 */
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Transactions/Commands/WalletCommands.h"

namespace Nimb::Model {

namespace {

// The amount type is deduced from the field, so a caller names only the command. The lambda keeps
// a reference to that field, so the record must outlive the commit method. Committing the same
// command twice leaves the same amount.
template <class Command, class Amount>
CommitMethod TakeFinalAmount(Amount& stored) {
    return BuildCommitMethod([&stored](const Command& command) { stored = command.FinalAmount; });
}

UpdateTimeCurrencyCommitResult UpdateTimeCurrency(TimeCurrencyRecord& record,
                                                  const UpdateTimeCurrencyCommand& command) {
    // Has to be read ahead of Set, or the difference below would come out as 0.
    const std::int64_t before = record[command.Type].Amount;
    record.Set(command.Type, command.FinalAmount, command.LastUpdateTime);
    // A delta in the command wins over the computed one. Without it, a stored 40 and a final
    // amount of 55 give 15.
    const std::int64_t delta = command.DeltaAmount.value_or(command.FinalAmount - before);
    return {command.Type, static_cast<int>(delta)};
}

class WalletCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit WalletCommandCommitter(WalletRecord& wallet) : _wallet(wallet) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    WalletRecord& _wallet;
};

class TimeCurrencyCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit TimeCurrencyCommandCommitter(TimeCurrencyRecord& timeCurrencies) : _timeCurrencies(timeCurrencies) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    TimeCurrencyRecord& _timeCurrencies;
};

class SeasonCurrencyCommitter : public Object, public ICommandCommitter {
public:
    explicit SeasonCurrencyCommitter(SeasonCurrencyRecordSet& seasonCurrencies) : _seasonCurrencies(seasonCurrencies) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    SeasonCurrencyRecordSet& _seasonCurrencies;
};

// The committers have no other mention outside their own definitions, and the unnamed namespace
// hides them from other files. Without its line here a committer would not be registered.
const RegisterCommitter<WalletCommandCommitter> registeredWalletCommitter;
const RegisterCommitter<TimeCurrencyCommandCommitter> registeredTimeCurrencyCommitter;
const RegisterCommitter<SeasonCurrencyCommitter> registeredSeasonCurrencyCommitter;

}

std::vector<CommitMethod> WalletCommandCommitter::IterateCommitMethods() {
    return {
        TakeFinalAmount<UpdateGreenEssenceCommand>(_wallet.GreenEssence),
        TakeFinalAmount<UpdateCrystalCommand>(_wallet.Crystal),
        TakeFinalAmount<UpdateBlockPieceCommand>(_wallet.BlockPiece),
        TakeFinalAmount<UpdateTourTokenCommand>(_wallet.TourToken),
        TakeFinalAmount<UpdateCreatorCreditCommand>(_wallet.CreatorCredit),
        TakeFinalAmount<UpdateBlockMileageCommand>(_wallet.BlockMileage),
        TakeFinalAmount<UpdateCostumeMileageCommand>(_wallet.CostumeMileage),
    };
}

// The lambdas capture this, so the committer must live as long as the methods it returned. Only
// the first one returns a result; the two for purchase counts just change the record.
std::vector<CommitMethod> TimeCurrencyCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod(
            [this](const UpdateTimeCurrencyCommand& command) { return UpdateTimeCurrency(_timeCurrencies, command); }),
        BuildCommitMethod([this](const InitTimeCurrencyPurchaseCountCommand& command) {
            std::vector<TimeCurrencyPurchaseCount> counts;
            // The binding goes by position: type, then the count by advertisement, then the count
            // by crystal. A change in the order of the fields would swap the counts silently.
            for (const auto& [type, byAdvertisement, byCrystal] : command.Counts) {
                counts.push_back({type, byAdvertisement, byCrystal});
            }
            _timeCurrencies.InitPurchaseCount(counts);
        }),
        BuildCommitMethod([this](const IncreaseTimeCurrencyPurchaseCountCommand& command) {
            _timeCurrencies.IncreasePurchaseCount(command.TimeCurrencyType, command.TimeCurrencyPayKind);
        }),
    };
}

std::vector<CommitMethod> SeasonCurrencyCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const ReplaceSeasonCurrencyCommand& command) {
            _seasonCurrencies.Replace(command.SeasonCurrencies);
        }),
        BuildCommitMethod([this](const UpdateSeasonCurrencyCommand& command) {
            // With a final amount of 120 and a delta of 20 the record gets 120, and the 20 goes
            // only into the result.
            _seasonCurrencies.Set(command.Key, command.FinalAmount);
            return UpdateSeasonCurrencyCommitResult(command.Key, static_cast<int>(command.DeltaAmount));
        }),
    };
}

}
