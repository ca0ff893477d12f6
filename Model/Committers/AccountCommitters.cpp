/*
 * Applies account commands to the user's profile, feature unlocks, ability levels, wallet and
 * inventory. Each committer returns a list of handlers, one for each command type, that write
 * straight into records held by reference. Most handlers store values as they come, but a reward
 * is an addition: it is sorted by the type of its key, added to what the player owns, and the
 * resulting amount is then passed on to the display.
 */
#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Committers/FunctionalItemDisplay.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AbilityRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/AccountCommands.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger rewardCommitterLogger("RewardCommandCommitter");

class UserRecordCommandCommitter : public Object, public ICommandCommitter {
public:
    UserRecordCommandCommitter(UserRecord& user, ManagedFeatureRecord& managedFeatures,
                               VeskMasterRewardRecord& veskMasterReward, HomeMissionCollectingRecordSet& homeMissions,
                               PreferenceCollection& preferences)
        : _user(user),
          _managedFeatures(managedFeatures),
          _veskMasterReward(veskMasterReward),
          _homeMissions(homeMissions),
          _preferences(preferences) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    UserRecord& _user;
    ManagedFeatureRecord& _managedFeatures;
    VeskMasterRewardRecord& _veskMasterReward;
    HomeMissionCollectingRecordSet& _homeMissions;
    PreferenceCollection& _preferences;
};

class UserAbilityCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit UserAbilityCommandCommitter(UserAbilityRecord& abilities) : _abilities(abilities) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    UserAbilityRecord& _abilities;
};

// Adds rewards that the server only names.
class RewardCommandCommitter : public Object, public ICommandCommitter {
public:
    RewardCommandCommitter(WalletRecord& wallet, FunctionalItemInventory& inventory, const FunctionalItemTable& table,
                           DisplayRecordValue& display)
        : _wallet(wallet), _inventory(inventory), _table(table), _display(display) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    void Grant(const RewardPair& reward);
    void GrantCurrency(ItemCurrencyType currency, int amount);

    WalletRecord& _wallet;
    FunctionalItemInventory& _inventory;
    const FunctionalItemTable& _table;
    DisplayRecordValue& _display;
};

// Nothing reads these three objects. They matter only for what constructing them does during
// static initialization.
const RegisterCommitter<UserRecordCommandCommitter> registeredUserRecordCommitter;
const RegisterCommitter<UserAbilityCommandCommitter> registeredUserAbilityCommitter;
const RegisterCommitter<RewardCommandCommitter> registeredRewardCommitter;

}

std::vector<CommitMethod> UserRecordCommandCommitter::IterateCommitMethods() {
    // The handlers capture this, so the committer must outlive the list it returns.
    return {
        BuildCommitMethod([this](const UpdateUserLevelCommand& command) {
            // The new level is not compared with the old one, so committing the same command again
            // also resets the progress and clears the missions again.
            _user.Level = command.AfterLevel;
            _preferences.LastViewEarthRestoreProgress.Set(0);
            // The missions of the next level count from zero.
            _homeMissions.Clear();
        }),
        BuildCommitMethod([this](const SetUserNameCommand& command) { _user.Name = command.Name; }),
        BuildCommitMethod([this](const SetSerialTagCommand& command) { _user.SerialTag = command.SerialTag; }),
        BuildCommitMethod([this](const UpdateReceivedVeskMasterLevelRewardIndexCommand& command) {
            _veskMasterReward.VeskMasterLevelRewardAchieveIndex = command.Index;
        }),
        BuildCommitMethod([this](const UpdateReceivedVeskMasterExpCommand& command) {
            // Experience and level live in two different records. Both are overwritten with final
            // values in one handler, so they stay in step and a repeated command changes nothing
            // more.
            _veskMasterReward.VeskMasterAccumulatedExp = command.AfterVeskMasterExp;
            _user.VeskMasterLevel = command.AfterLevel;
        }),
        BuildCommitMethod(
            [this](const UnlockManagedFeatureCommand& command) { _managedFeatures.Unlock(command.UnlockedFeatures); }),
        BuildCommitMethod([this](const ReplaceAllManagedFeaturesCommand& command) {
            _managedFeatures.Reset(command.UnlockedFeatures);
        }),
        BuildCommitMethod([this](const SetManagedFeatureCommand& command) {
            // The command carries the flag itself, so this one handler serves for both locking and
            // unlocking a single feature.
            _managedFeatures.Set(command.ManagedFeatureKey, command.Unlocked);
        }),
    };
}

std::vector<CommitMethod> UserAbilityCommandCommitter::IterateCommitMethods() {
    return {BuildCommitMethod(
        [this](const UpdateUserAbilityCommand& command) { _abilities.Set(command.AbilityKey, command.Level); })};
}

std::vector<CommitMethod> RewardCommandCommitter::IterateCommitMethods() {
    return {BuildCommitMethod([this](const ReceiveRewardCommand& command) {
        // Rewards are granted one after another, and a failure to recognise one does not stop the
        // loop. For currencies the amounts are differences, so a currency listed twice is added
        // twice.
        for (const RewardPair& reward : command.Reward) Grant(reward);
    })};
}

// Chooses by the type of the key. The functional item is tried first with a cast that may fail,
// and the cast to a currency is made only once IsCurrency has confirmed it.
void RewardCommandCommitter::Grant(const RewardPair& reward) {
    if (const auto item = reward.Key.TryCast<FunctionalItemKey>()) {
        _inventory.Put(*item, reward.Amount);
        // Must follow Put, because the amount is read back from the inventory. The display thus
        // gets what the player holds now, not the size of the reward.
        ShowFunctionalItemAmount(_display, _table, *item, _inventory[*item], rewardCommitterLogger);
    } else if (reward.IsCurrency()) {
        GrantCurrency(reward.Key.Cast<ItemCurrencyType>(), reward.Amount);
    } else {
        // The server has granted it all the same, so the rest must not be lost over it.
        rewardCommitterLogger.CaseNotHandled(reward.Key);
    }
}

void RewardCommandCommitter::GrantCurrency(ItemCurrencyType currency, int amount) {
    // The member pointer picks the free or the paid part of a balance. Unit is deduced from the
    // balance and from the pointer alike, so a pair with different units does not compile.
    const auto grant = [amount]<class Unit>(SplitAmount<Unit>& owned, Unit SplitAmount<Unit>::* part, auto& displayed) {
        // The amount is widened to 64 bits before it becomes a Unit.
        owned.*part += Unit(std::int64_t{amount});
        // The whole balance is sent, not just the part that grew. With 100 free and 20 paid, a
        // free grant of 50 shows 150 free and 20 paid.
        displayed.SetAndNotify(owned);
    };
    // The plain name of a split currency shares its case with the free one, so that only an
    // explicitly paid reward raises the paid part. A new currency needs its own case here, or it
    // ends in the default branch.
    switch (currency) {
        case ItemCurrencyType::GreenEssence:
        case ItemCurrencyType::FreeGreenEssence:
            return grant(_wallet.GreenEssence, &GreenEssenceAmount::Free, _display.GreenEssence);
        case ItemCurrencyType::PaidGreenEssence:
            return grant(_wallet.GreenEssence, &GreenEssenceAmount::Paid, _display.GreenEssence);
        case ItemCurrencyType::Crystal:
        case ItemCurrencyType::FreeCrystal: return grant(_wallet.Crystal, &CrystalAmount::Free, _display.Crystal);
        case ItemCurrencyType::PaidCrystal: return grant(_wallet.Crystal, &CrystalAmount::Paid, _display.Crystal);
        case ItemCurrencyType::BlockPiece:
        case ItemCurrencyType::FreeBlockPiece:
            return grant(_wallet.BlockPiece, &BlockPieceAmount::Free, _display.BlockPiece);
        case ItemCurrencyType::PaidBlockPiece:
            return grant(_wallet.BlockPiece, &BlockPieceAmount::Paid, _display.BlockPiece);
        // Tokens that are given away are free, whatever they are called.
        case ItemCurrencyType::TourToken:
        case ItemCurrencyType::FreeTourToken:
        case ItemCurrencyType::PaidTourToken:
            return grant(_wallet.TourToken, &TourTokenAmount::Free, _display.TourToken);
        case ItemCurrencyType::CostumeMileage:
            // Costume mileage has no free and paid parts, so it bypasses the helper and has its
            // own display setter.
            _wallet.CostumeMileage += CostumeMileage(std::int64_t{amount});
            return _display.SetCostumeMileage(_wallet.CostumeMileage);
        // Neither the wallet nor the display changes for such a currency. The error is logged, and
        // the remaining rewards are still granted.
        default: return rewardCommitterLogger.Error("처리되지 않은 ItemCurrentType: " + EnumName(currency));
    }
}

}
