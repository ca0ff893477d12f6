/*
 * Commits changes of four inventories: functional items, costumes, badges and profile card
 * backgrounds. Functional items and costumes come with amounts, badges and backgrounds with a flag
 * for owned or not, which UpdateOwnership turns into 1 or 0. Single and list commands share the
 * Update method of their committer, which also takes care of side effects such as the display,
 * marks for new items or the acquire time. The replace commands go to DebugReplace instead and
 * skip Update, so they add no marks for new items.
 */
#include "Base/Time/ClockUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/NewMarks.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Committers/FunctionalItemDisplay.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/InventoryCommands.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger functionalItemCommitterLogger("FunctionalItemInventoryCommandCommitter");

// Whether the player has it now and did not before.
template <class Key>
bool UpdateOwnership(InventoryBase<Key>& inventory, Key key, bool isAdded) {
    // Nothing is written when the state already fits, so a repeated command does not mark an item
    // as new again.
    if (inventory.HasItem(key) == isAdded) return false;
    inventory.Set(key, isAdded ? 1 : 0);
    // After a change this is true for a gain and false for a loss. A badge not held with isAdded
    // true is set to 1 and gives true; a held one with isAdded false is set to 0 and gives false,
    // as does an unchanged one.
    return isAdded;
}

class FunctionalItemInventoryCommandCommitter : public Object, public ICommandCommitter {
public:
    FunctionalItemInventoryCommandCommitter(FunctionalItemInventory& inventory, DisplayRecordValue& display,
                                            const FunctionalItemTable& table)
        : _inventory(inventory), _display(display), _table(table) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    void Update(FunctionalItemKey key, int amount);
    void Show(FunctionalItemKey key, int amount);

    FunctionalItemInventory& _inventory;
    DisplayRecordValue& _display;
    const FunctionalItemTable& _table;
};

class CostumeItemCommandCommitter : public Object, public ICommandCommitter {
public:
    CostumeItemCommandCommitter(CostumeItemInventory& inventory, NewCostumeItemRegistry& newItems,
                                const MypoRecord& mypo)
        : _inventory(inventory), _newItems(newItems), _mypo(mypo) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    void Update(CostumeItemKey key, int amount);

    CostumeItemInventory& _inventory;
    NewCostumeItemRegistry& _newItems;
    // Read to ask what is worn; this committer never changes it.
    const MypoRecord& _mypo;
};

class BadgeItemCommandCommitter : public Object, public ICommandCommitter {
public:
    BadgeItemCommandCommitter(BadgeInventory& inventory, NewBadgeItemRegistry& newItems, const IClock& clock)
        : _inventory(inventory), _newItems(newItems), _clock(clock) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    // Adds to the result of the caller, so a list command can gather the gains of several calls in
    // one result.
    void Update(BadgeKey key, bool isAdded, UpdateBadgeItemListCommitResult& result);

    BadgeInventory& _inventory;
    NewBadgeItemRegistry& _newItems;
    // Gives the acquire time, since the badge commands carry none that is used here.
    const IClock& _clock;
};

class ProfileCardBackgroundItemCommandCommitter : public Object, public ICommandCommitter {
public:
    ProfileCardBackgroundItemCommandCommitter(ProfileCardBackgroundInventory& inventory,
                                              NewProfileCardBackgroundItemRegistry& newItems)
        : _inventory(inventory), _newItems(newItems) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    void Update(ProfileCardBackgroundKey key, bool isAdded);

    ProfileCardBackgroundInventory& _inventory;
    NewProfileCardBackgroundItemRegistry& _newItems;
};

const RegisterCommitter<FunctionalItemInventoryCommandCommitter> registeredFunctionalItemCommitter;
const RegisterCommitter<CostumeItemCommandCommitter> registeredCostumeItemCommitter;
const RegisterCommitter<BadgeItemCommandCommitter> registeredBadgeItemCommitter;
const RegisterCommitter<ProfileCardBackgroundItemCommandCommitter> registeredProfileCardBackgroundCommitter;

}

std::vector<CommitMethod> FunctionalItemInventoryCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod(
            [this](const UpdateFunctionalItemAmountCommand& command) { Update(command.Key, command.Amount); }),
        BuildCommitMethod([this](const UpdateFunctionalItemListCommand& command) {
            // A key that occurs twice ends with its later amount, because Update sets and does not
            // add.
            for (const auto& [key, amount] : command.Items) Update(key, amount);
        }),
        BuildCommitMethod([this](const ReplaceFunctionalItemInventoryCommand& command) {
            _inventory.DebugReplace(command.Items);
            // DebugReplace has already stored the amounts, so just the display is left to do, and
            // Show is called without Update.
            for (const auto& [key, amount] : command.Items) Show(key, amount);
        }),
    };
}

// Keeps inventory and display in step: whatever amount is stored is also shown. Both get the new
// total, not the change.
void FunctionalItemInventoryCommandCommitter::Update(FunctionalItemKey key, int amount) {
    _inventory.Set(key, amount);
    Show(key, amount);
}

// Whether the item has a place on display is decided in ShowFunctionalItemAmount by its group, so
// this can be called for any key found in the table.
void FunctionalItemInventoryCommandCommitter::Show(FunctionalItemKey key, int amount) {
    ShowFunctionalItemAmount(_display, _table, key, amount, functionalItemCommitterLogger);
}

std::vector<CommitMethod> CostumeItemCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod(
            [this](const UpdateCostumeItemAmountCommand& command) { Update(command.Key, command.Amount); }),
        BuildCommitMethod([this](const UpdateCostumeItemListCommand& command) {
            for (const auto& [key, amount] : command.Items) Update(key, amount);
        }),
        BuildCommitMethod(
            [this](const ReplaceCostumeInventoryCommand& command) { _inventory.DebugReplace(command.Items); }),
    };
}

// Marks the costume before storing it, and the order matters: once Set has run with a positive
// amount, HasItem would find the item and it would never count as new. Going from 2 to 3 adds no
// mark, as the item was there before.
void CostumeItemCommandCommitter::Update(CostumeItemKey key, int amount) {
    // What the Pipo wears is not in the inventory, but it is nothing new when it comes back.
    if (!_inventory.HasItem(key) && !_mypo.IsEquip(key)) _newItems.Add(key);
    _inventory.Set(key, amount);
}

std::vector<CommitMethod> BadgeItemCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const UpdateBadgeItemListCommand& command) {
            // One result serves the whole list, so the caller learns of all badges gained by this
            // command together. It stays empty when none was gained.
            UpdateBadgeItemListCommitResult result;
            for (const auto& [key, isAdded] : command.Items) Update(key, isAdded, result);
            return result;
        }),
        BuildCommitMethod([this](const UpdateBadgeItemAmountCommand& command) {
            // The single command returns the same type of result as the list command, with one key
            // at most.
            UpdateBadgeItemListCommitResult result;
            Update(command.Key, command.IsAdded, result);
            return result;
        }),
        BuildCommitMethod(
            [this](const ReplaceBadgeInventoryCommand& command) { _inventory.DebugReplace(command.Items); }),
    };
}

void BadgeItemCommandCommitter::Update(BadgeKey key, bool isAdded, UpdateBadgeItemListCommitResult& result) {
    // Leaves both for a badge that did not change and for one that was taken away. A loss is
    // already stored by then, but it gets no mark, no entry in the result and no new time.
    if (!UpdateOwnership(_inventory, key, isAdded)) return;
    _newItems.Add(key);
    result.UnlockedBadgeKeys.push_back(key);
    // Comes after UpdateOwnership has put the badge into the inventory. A badge lost and gained
    // again gets the time of the later gain.
    _inventory.SetAcquireTime(key, ClockUtils::Now(_clock));
}

std::vector<CommitMethod> ProfileCardBackgroundItemCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const UpdateProfileCardBackgroundItemListCommand& command) {
            // The items are handled one by one in the order of the list, so for a repeated key the
            // last flag decides whether it is owned.
            for (const auto& [key, isAdded] : command.Items) Update(key, isAdded);
        }),
        BuildCommitMethod([this](const UpdateProfileCardBackgroundItemAmountCommand& command) {
            Update(command.Key, command.IsAdded);
        }),
        BuildCommitMethod([this](const ReplaceProfileCardBackgroundInventoryCommand& command) {
            _inventory.DebugReplace(command.Items);
        }),
    };
}

void ProfileCardBackgroundItemCommandCommitter::Update(ProfileCardBackgroundKey key, bool isAdded) {
    // Same rule as for badges, but a gain here leads to the mark alone, without a time or a result
    // for the caller.
    if (UpdateOwnership(_inventory, key, isAdded)) _newItems.Add(key);
}

}
