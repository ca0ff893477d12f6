/*
 * Covers the item inventories, the wallet and the time and season currencies, mostly by setting
 * amounts and reading them back. Inventories are filled either by hand or from a protocol message
 * built by a small helper. The checks fix how absent keys, zero amounts and unsupported currencies
 * behave, which differs between the types: some throw, some read as zero.
 */
#include <gmock/gmock.h>

#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Protocol/Entities/ItemInventory.pb.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;

namespace {

// Repeated keys are not merged, so a test can build a message that names the same item twice.
Protocol::ProtoInventoryInfo InventoryOf(std::initializer_list<std::pair<int, int>> items) {
    Protocol::ProtoInventoryInfo inventory;
    for (const auto& [key, amount] : items) {
        auto& item = *inventory.add_slotitems();
        item.set_itemkey(key);
        item.set_amount(amount);
    }
    return inventory;
}

}

TEST(Inventories, CountWhatTheyHold) {
    constexpr BlockKey tree(1), lamp(2);
    SpecialBlockInventory inventory;
    inventory.Set(tree, 3);
    // Set replaces the amount where Put adds to the inventory: tree is 5 and not 8, and with 2
    // lamps the total is 7.
    inventory.Set(tree, 5);
    inventory.Put(lamp, 2);
    EXPECT_EQ(7, inventory.TotalCount());
    // The amounts are summed per listed key, so a key listed twice counts twice: 5 + 2 + 2 = 9.
    EXPECT_TRUE(inventory.CheckAmount(std::vector{tree, lamp, lamp}, 9));
    // Setting an amount to zero removes the entry, as does taking the last piece below.
    inventory.Set(tree, 0);
    EXPECT_FALSE(inventory.HasItem(tree));
    inventory.Take(lamp);
    inventory.Take(lamp);
    EXPECT_FALSE(inventory.HasItem(lamp));
    EXPECT_EQ(0, inventory.TotalCount());
}

TEST(Inventories, RefuseToTakeWhatIsNotThere) {
    CostumeItemInventory inventory;
    EXPECT_THROW(inventory.Take(CostumeItemKey(1)), KeyNotFoundException);
    // Unlike Set, Put with zero leaves an entry behind. Take then finds the key but still throws,
    // and the amount does not drop below zero.
    inventory.Put(CostumeItemKey(1), 0);
    EXPECT_TRUE(inventory.HasItem(CostumeItemKey(1)));
    EXPECT_THROW(inventory.Take(CostumeItemKey(1)), Exception);
    EXPECT_EQ(0, inventory.TotalCount());
    // A message that names a key twice is refused; the amounts are not added up.
    EXPECT_THROW(CostumeItemInventory(InventoryOf({{1, 1}, {1, 2}})), ArgumentException);
}

TEST(Inventories, FillSlots) {
    const FunctionalItemKey ticket(4), permit(5);
    // The second argument is how much fits in one slot. 25 tickets fill slots of 10, 10 and 5, and
    // 20 permits fill exactly two, with no empty slot after them.
    const FunctionalItemInventory stacked(InventoryOf({{4, 25}, {5, 20}}), 10);
    EXPECT_EQ(5, stacked.SlotCount());
    EXPECT_THAT(stacked.GetItemKeyAndAmountBySlot(),
                ElementsAre(FunctionalItemKeyAndAmount(ticket, 10), FunctionalItemKeyAndAmount(ticket, 10),
                            FunctionalItemKeyAndAmount(ticket, 5), FunctionalItemKeyAndAmount(permit, 10),
                            FunctionalItemKeyAndAmount(permit, 10)));
    // Without a limit each key takes a single slot, whatever its amount.
    EXPECT_EQ(2,
              FunctionalItemInventory(InventoryOf({{4, 25}, {5, 20}}), FunctionalItemInventory::Unlimited).SlotCount());
}

TEST(Inventories, KnowWhenBadgesCame) {
    auto message = InventoryOf({{1, 1}, {2, 1}});
    // Only the first item gets a time; the second one has to read as the default UtcTime.
    message.mutable_slotitems(0)->set_createtime(77);
    const BadgeInventory badges(message);
    EXPECT_EQ(UtcTime(77), badges.GetAcquireTime(BadgeKey(1)));
    EXPECT_EQ(UtcTime(), badges.GetAcquireTime(BadgeKey(2)));
}

TEST(Wallet, TellsWhatIsMissing) {
    WalletRecord wallet;
    wallet.GreenEssence = {30, 20};
    wallet.CreatorCredit = CreatorCredit(std::int64_t{7});
    using namespace WalletRecordUtils;
    // Free and paid essence count together here, 30 + 20 = 50, so a price of exactly 50 can be
    // paid and 51 is short by 1.
    EXPECT_TRUE(CheckPrice(wallet, GreenEssence(std::int64_t{50})));
    EXPECT_EQ(GreenEssence(std::int64_t{1}), GetInsufficientPrice(wallet, GreenEssence(std::int64_t{51})));
    EXPECT_EQ(3, GetInsufficientPrice(wallet, Price(ItemCurrencyType::CreatorCredit, 10)));
    // A price the wallet cannot judge throws instead of counting as unaffordable, so callers must
    // not pass such prices just to get false.
    EXPECT_THROW(CheckPrice(wallet, Price(ItemCurrencyType::FreeCrystal, 1)), ArgumentOutOfRangeException);
    EXPECT_THROW(CheckPrice(wallet, Price(BlockKey(1), 1)), Exception);
    EXPECT_EQ(20, GetAmount(wallet, ItemCurrencyType::PaidGreenEssence));
    EXPECT_THROW(GetAmount(wallet, ItemCurrencyType::PipoMileage), ArgumentOutOfRangeException);
}

TEST(Wallet, SpendsThePaidPartFirst) {
    WalletRecord wallet;
    wallet.GreenEssence = {30, 20};
    // UsedAmount returns what remains after spending, and the wallet itself stays as it was, so
    // each check starts from 30 free and 20 paid. Spending 15 leaves 5 paid; spending 25 uses up
    // the 20 paid and 5 of the free; spending 60 stops at zero.
    const auto left = [&](std::int64_t used) { return WalletRecordUtils::UsedAmount(wallet, GreenEssence(used)); };
    EXPECT_EQ(GreenEssenceAmount(30, 5), left(15));
    EXPECT_EQ(GreenEssenceAmount(25, 0), left(25));
    EXPECT_EQ(GreenEssenceAmount(0, 0), left(60));
}

TEST(TimeCurrencies, AreThereFromTheStart) {
    TimeCurrencyRecord record;
    constexpr auto token = TimeCurrencyType::MultiPlayToken;
    record.Set(token, 3, UtcTime(9));
    // Increase adds to the amount, 3 + 2 = 5, but replaces the update time.
    record.Increase(token, 2, UtcTime(10));
    EXPECT_EQ(MultiPlayToken(std::int64_t{5}), record.MultiPlayToken());
    EXPECT_EQ(UtcTime(10), record[token].LastUpdatedTime);
    // The entry starts with 1 advertisement purchase and 2 crystal purchases; paying with crystal
    // raises only the latter, to 3.
    const TimeCurrencyPurchaseCount bought[] = {{token, 1, 2}};
    record.InitPurchaseCount(bought);
    record.IncreasePurchaseCount(token, TimeCurrencyPayKind::Crystal);
    EXPECT_EQ(1, record[token].AdvertisementPurchaseCount);
    EXPECT_EQ(3, record[token].CrystalPurchaseCount);
    // A type without an entry throws, even though the known ones need no setup.
    EXPECT_THROW(record[static_cast<TimeCurrencyType>(1)], KeyNotFoundException);
}

TEST(SeasonCurrencies, StayAsTheyAreWhenRead) {
    SeasonCurrencyRecordSet set;
    set.Set(SeasonCurrencyKey("BlockMileage_1"), 4);
    // Reading an absent key gives 0 and adds no entry, so the count stays 1.
    EXPECT_EQ(0, set[SeasonCurrencyKey("BlockMileage_2")]);
    EXPECT_EQ(1, set.Count());
    const SeasonCurrencyRecordSet::Mileage next[] = {{SeasonCurrencyKey("BlockMileage_2"), 6}};
    // Replace drops the keys that are not in the new list instead of merging the two.
    set.Replace(next);
    EXPECT_FALSE(set.Contains(SeasonCurrencyKey("BlockMileage_1")));
    EXPECT_EQ(6, set[SeasonCurrencyKey("BlockMileage_2")]);
}

}
