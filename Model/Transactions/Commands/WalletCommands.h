/*
 * Carries new balances of the player's currencies, with one command type for each simple resource.
 * These share a template that holds the final amount and the flag for the HUD. Time and season
 * currencies name their kind by a type or key instead, and also carry a difference that tells how
 * the balance moved. Their commit results bring such a difference back to whoever committed. The
 * purchase counts of time currencies are first loaded as a list and then increased one at a time.
 */
#pragma once

#include <optional>
#include <vector>

#include "Base/Records/RewardPair.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Base/Types/TimeValues.h"
#include "Model/Transactions/Command.h"

// The answers carry amounts after the change, so nothing here computes a balance.
namespace Nimb::Model {

// The derived structs add no fields. They exist so that each resource is a type of its own, by
// which commands can be told apart.
template <class Amount>
struct UpdateResourceCommand : ICommand, AppContextDirtyAttribute {
    UpdateResourceCommand(Amount finalAmount, bool applyToUI) : FinalAmount(finalAmount), ApplyToUI(applyToUI) {}
    Amount FinalAmount;
    // Whether the HUD shows it as soon as it is committed.
    bool ApplyToUI;
};

// The only resource here that also concerns Account play conditions. The others below take just
// the template, with its constructor.
struct UpdateGreenEssenceCommand : UpdateResourceCommand<GreenEssenceAmount>,
                                   CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using UpdateResourceCommand::UpdateResourceCommand;
};
struct UpdateCrystalCommand : UpdateResourceCommand<CrystalAmount> {
    using UpdateResourceCommand::UpdateResourceCommand;
};
struct UpdateBlockPieceCommand : UpdateResourceCommand<BlockPieceAmount> {
    using UpdateResourceCommand::UpdateResourceCommand;
};
struct UpdateTourTokenCommand : UpdateResourceCommand<TourTokenAmount> {
    using UpdateResourceCommand::UpdateResourceCommand;
};
struct UpdateCreatorCreditCommand : UpdateResourceCommand<CreatorCredit> {
    using UpdateResourceCommand::UpdateResourceCommand;
};
struct UpdateBlockMileageCommand : UpdateResourceCommand<BlockMileage> {
    using UpdateResourceCommand::UpdateResourceCommand;
};
struct UpdateCostumeMileageCommand : UpdateResourceCommand<CostumeMileage> {
    using UpdateResourceCommand::UpdateResourceCommand;
};

// All constructors end in the first one, which sets every field. The flag is always the caller's
// choice, as the messages do not decide what the HUD shows.
struct UpdateTimeCurrencyCommand : ICommand, AppContextDirtyAttribute {
    UpdateTimeCurrencyCommand(TimeCurrencyType type, std::optional<std::int64_t> deltaAmount, std::int64_t finalAmount,
                              UtcTime lastUpdateTime, bool applyToUI)
        : Type(type),
          DeltaAmount(deltaAmount),
          FinalAmount(finalAmount),
          LastUpdateTime(lastUpdateTime),
          ApplyToUI(applyToUI) {}
    UpdateTimeCurrencyCommand(const Protocol::ProtoTimeCurrencyUpdateResult& message, bool applyToUI);
    UpdateTimeCurrencyCommand(const Protocol::ProtoTimeCurrencyInfo& message, bool applyToUI);

    TimeCurrencyType Type;
    // Empty when the server did not tell it.
    std::optional<std::int64_t> DeltaAmount;
    // Counts even when DeltaAmount is empty. Use this one for the balance, and the difference only
    // to show or count the change.
    std::int64_t FinalAmount;
    // The server's time for this amount, read from milliseconds.
    UtcTime LastUpdateTime;
    bool ApplyToUI;
};
// DeltaAmount is not optional here. Whoever builds the result needs a number even if the command
// had none.
struct UpdateTimeCurrencyCommitResult : ICommitResult {
    UpdateTimeCurrencyCommitResult(TimeCurrencyType type, int deltaAmount) : Type(type), DeltaAmount(deltaAmount) {}
    // Gives the change in the form of a reward, so a gain can be shown like other rewards. It
    // holds the difference and not the balance.
    RewardPair ToRewardPair() const { return {Type, DeltaAmount}; }
    TimeCurrencyType Type;
    int DeltaAmount;
};

// How often each one was bought today.
struct InitTimeCurrencyPurchaseCountCommand : ICommand {
    // Advertisements and crystals are counted apart, so one currency has two numbers.
    struct Count {
        TimeCurrencyType Type;
        int ByAdvertisement;
        int ByCrystal;
    };
    explicit InitTimeCurrencyPurchaseCountCommand(std::vector<Count> counts) : Counts(std::move(counts)) {}
    explicit InitTimeCurrencyPurchaseCountCommand(const Protocol::ProtoGetTimeCurrencyPurchaseCountRes& message);
    std::vector<Count> Counts;
};

// Has no amount: one command is one purchase. The pay kind tells whether it was paid by
// advertisement or otherwise, and so which count is meant.
struct IncreaseTimeCurrencyPurchaseCountCommand : ICommand {
    IncreaseTimeCurrencyPurchaseCountCommand(Base::TimeCurrencyType type, Base::TimeCurrencyPayKind payKind)
        : TimeCurrencyType(type), TimeCurrencyPayKind(payKind) {}
    Base::TimeCurrencyType TimeCurrencyType;
    Base::TimeCurrencyPayKind TimeCurrencyPayKind;
};

// Replaces all season currencies, so one that is missing from the message is gone afterwards. To
// change only one, use UpdateSeasonCurrencyCommand.
struct ReplaceSeasonCurrencyCommand : ICommand {
    explicit ReplaceSeasonCurrencyCommand(const Protocol::ProtoGetSeasonBlockMileageRes& message);
    std::vector<std::pair<SeasonCurrencyKey, std::int64_t>> SeasonCurrencies;
};

struct UpdateSeasonCurrencyCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // The difference comes before the final amount, and both have the same type. Going from 100 to
    // 130 is written as 30, 130; swapped, it would still compile but set the balance to 30.
    UpdateSeasonCurrencyCommand(SeasonCurrencyKey key, std::int64_t deltaAmount, std::int64_t finalAmount,
                                bool applyToUI)
        : Key(std::move(key)), DeltaAmount(deltaAmount), FinalAmount(finalAmount), ApplyToUI(applyToUI) {}
    UpdateSeasonCurrencyCommand(const Protocol::ProtoSeasonBlockMileageUpdateInfo& message, bool applyToUI);

    SeasonCurrencyKey Key;
    std::int64_t DeltaAmount;
    std::int64_t FinalAmount;
    bool ApplyToUI;
};
// Names the season currency by its key, as there is no fixed type for it. Unlike the time
// currency's result, it has no conversion to a reward.
struct UpdateSeasonCurrencyCommitResult : ICommitResult {
    UpdateSeasonCurrencyCommitResult(SeasonCurrencyKey key, int deltaAmount) : Key(key), DeltaAmount(deltaAmount) {}
    SeasonCurrencyKey Key;
    int DeltaAmount;
};

}
