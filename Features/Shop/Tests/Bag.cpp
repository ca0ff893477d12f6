/*
 * Checks when an item gets its "new" mark. Have changes the inventory and then sends the matching
 * command through the notifier, which is how InventoryNewDotFlag hears of it and updates the
 * marks. The marks live in a preference table of the account "me".
 */
#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Features/Shop/Items/InventoryNewDotFlags.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

class Bag : public DeviceTest {
protected:
    // The collection is let go before its stored data is deleted, so that no open account is left
    // behind.
    void TearDown() override {
        account.reset();
        PreferenceCollection::TryDelete(Mid("me"));
        DeviceTest::TearDown();
    }
    void Have(FunctionalItemKey item, int amount) {
        inventory.Set(item, amount);
        notifier.NotifyCommand(
            Transaction::Of<UpdateFunctionalItemAmountCommand>(TransactionType::UpdateItemAmount, item, amount),
            {nullptr});
    }

    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("me"));
    FunctionalItemInventory inventory;
    NewInventoryFunctionalItemRegistry marks{account->NewInventoryFunctionalItemTable};
    TransactionNotifier notifier;
};

TEST_F(Bag, MarksWhatThePlayerGets) {
    const FunctionalItemKey ticket(1), permit(2);
    // Owned before the flag exists, so these three do not count as new.
    inventory.Set(permit, 3);
    InventoryNewDotFlag flag(inventory, marks, notifier);
    EXPECT_FALSE(flag.Value());
    Have(permit, 2);
    EXPECT_FALSE(flag.Value()) << "He has used one.";
    // From 2 back to 3 is a gain, although he had 3 before: the last amount counts, not the
    // highest.
    Have(permit, 3);
    Have(ticket, 1);
    EXPECT_TRUE(marks.Contains(permit) && marks.Contains(ticket));
    Have(ticket, 0);
    EXPECT_FALSE(marks.Contains(ticket));
    EXPECT_TRUE(flag.Value());
    // A second registry over the same table finds the mark, so it is kept in the table and not
    // only in the first object.
    EXPECT_TRUE(NewInventoryFunctionalItemRegistry(account->NewInventoryFunctionalItemTable).Contains(permit));
}

}
