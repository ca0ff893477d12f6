/*
 * Turns a player's records into plain text, so that two states can be compared as strings. One
 * path reads the live model and the other the saved message, and both overloads of
 * DescribeBelongings build the same labels in the same order, so that their results can be held
 * against each other. Inventories and the parts of the village go through sorted maps and sets
 * first, which keeps the order of their containers out of the text.
 */
#include "Server/Tests/Records.h"

#include <map>
#include <set>

#include "Base/Types/EnumHelper.h"
#include "Model/Records/RecordCollection.h"
#include "Protocol/Entities/Segment.pb.h"
#include "Saves.pb.h"

namespace Nimb::Server {

namespace {

// Each entry starts with a space, so a label can stand right before the result. The order is that
// of the keys as text: for 9 with 2, 10 with 1 and 11 with 0 it gives " 10:1 9:2" and a line
// break. An empty inventory gives the line break alone.
std::string Show(const auto& inventory) {
    std::map<std::string, int> items;
    for (const auto& [key, amount] : inventory) {
        // A zero reads like a missing entry, so it makes no difference whether a used up item is
        // still listed.
        if (amount != 0) items[key.ToString()] = amount;
    }
    std::string text;
    for (const auto& [key, amount] : items) text += " " + key + ":" + std::to_string(amount);
    return text + "\n";
}

// All saved inventories of the wanted kind are merged into one map, which then goes through the
// template above, so that both sources share one format. FunctionalItemKey serves for every kind
// here, as only the text of the key matters.
std::string Show(const Saves::Player& player, Protocol::ProtoInventoryKind kind) {
    std::map<FunctionalItemKey, int> items;
    for (const auto& inventory : player.inventory().inventories()) {
        if (inventory.kind() != kind) continue;
        // Amounts are assigned and not added up: if a key came twice, the later slot would count.
        for (const auto& slot : inventory.slotitems()) items[FunctionalItemKey(slot.itemkey())] = slot.amount();
    }
    return Show(items);
}

// A shop without a production entry is still named, with its slots alone.
std::string DescribeShop(const Model::ShopProductionRecord& production, SegmentGuid shop) {
    std::string text = "Shop " + shop.ToString();
    if (const auto* entry = production.GetProductionEntry(shop)) {
        text += " has " + std::to_string(entry->LastProducedItemCount) + " items, " +
                std::to_string(entry->LastStackSize) + " stacks and " + entry->BonusBlockPiece.ToString() + " at " +
                entry->LastUpdateTime.ToString();
    }
    for (const auto& slot : production.GetSlotEntries(shop)) {
        // Empty slots are skipped, so the text tells who is there but not in which slot.
        if (slot) text += " " + slot->PerkPipoGuid.PerkKey.ToString() + (slot->SkipTalentApply ? " later" : "");
    }
    return text;
}

}

std::string Describe(const Model::RecordCollection& records) {
    std::string text = records.User.ToString() + "\n" + records.Wallet.ToString() + "\n";
    text += "Play tokens " + records.TimeCurrencyRecord.MultiPlayToken().ToString() + "\n";
    text += "Items" + Show(records.FunctionalItemInventory) + "Costumes" + Show(records.CostumeItemInventory);
    text += "Badges" + Show(records.BadgeInventory);
    text += "Wears";
    // The worn costumes are not sorted: the same ones in another order give another text.
    for (const CostumeItemKey key : records.MypoRecord.PipoCostumeAppearance->GetEquippedCostumeItemKeys()) {
        text += " " + key.ToString();
    }
    text += "\nSpecial blocks" + Show(records.SpecialBlockInventory);
    text += std::to_string(records.BlockUnlockInfoRecord.Count()) + " unlocked blocks\n";
    text += std::to_string(records.BlueprintItemRecordSet.Count()) + " blueprints\n";
    const Model::CreatorChallengeRecord& challenge = records.CreatorChallengeRecord;
    text += "Creator rewarded up to " + records.CreatorRewardRecord.LastRewardedExp.ToString() + ", challenged at " +
            challenge.TargetSegmentGuid().ToString() + "\n";
    text += "Follows " + std::to_string(records.FollowingCountRecord.FollowingCount) + "\n";
    // Going over the enum and not over the record set fixes the order of the counts. A count whose
    // key is no name of this enum does not show.
    for (const EnumEntry& deed : EnumEntries<PlayEventType>()) {
        const AccumulatedPropertyKey key(std::string(deed.Name));
        const int count = records.AccumulatedCountRecordSet[key].Count;
        if (count > 0) text += key.ToString() + " " + std::to_string(count) + "\n";
    }
    for (const auto& pipo : records.PerkPipoRecordSet) {
        text += "Pipo " + pipo->PerkKey().ToString() + " at level " + pipo->Level.ToString();
        text += records.PipoFirstCollectRewardRecord.CanReceive(pipo->PerkKey()) ? " with a present\n" : "\n";
    }
    for (const auto& buff : records.VillageBuffRecord.ActivatedBuffs()) text += "Buff " + buff.ToString() + "\n";
    const int restored = records.HomeMissionCollectingRecordSet.Get(PlayEventType::ClearSiteCount);
    text += std::to_string(restored) + " sites restored for the home\n";
    const Model::VillageRecord& village = records.VillageRecord;
    text += village.CellAddress().ToString() + "\n";
    // From here on lines are gathered and come out sorted. Equal lines merge into one, such as two
    // mannequins alike in attraction, block and perk.
    std::set<std::string> lines;
    for (const auto& segment : village.SegmentRecordSet) {
        Protocol::ProtoSegment message = Marshal(*segment);
        // Replaces whatever Marshal put there, so that the text shows the raw value of the record.
        message.set_buildcompletetimemillisec(segment->RawConstructionCompleteTime.GetValue());
        lines.insert(message.ShortDebugString());
    }
    for (const auto& shop : village.SegmentRecordSet.Shops()) {
        lines.insert(DescribeShop(records.ShopProductionRecord, shop->Guid));
    }
    for (const auto& [attraction, mannequins] : village.PipoMannequinRecordSet) {
        for (const Model::PipoMannequinState& mannequin : mannequins.Placements) {
            lines.insert("Mannequin in " + attraction.ToString() + ": " + mannequin.BlockKey.ToString() + " " +
                         (mannequin.PerkKey ? mannequin.PerkKey->ToString() : ""));
        }
    }
    for (const VillageSiteIndex site : village.SiteCleanRecordSet.GetOwnedSites()) lines.insert(site.ToString());
    for (const auto& [site, record] : village.SiteCleanRecordSet.ProgressSites()) {
        const std::string count = std::to_string(record.CollectingCount);
        // A site where nothing has been collected yet reads like an untouched one. Owned sites
        // have no number behind them, which tells them from those in progress.
        if (record.CollectingCount > 0) lines.insert(site.ToString() + " " + count);
    }
    for (const std::string& line : lines) text += line + "\n";
    text += std::to_string(village.SiteGroupUnlockRecord.Count()) + " site groups\n";
    for (const Model::CleanRobotRecord& robot : records.CleanRobotRecordSet) {
        text += "Robot " + robot.Id().ToString();
        // Value and time are told only of a robot at work, so what an idle one still holds changes
        // nothing.
        if (robot.IsWork()) text += " " + std::to_string(robot.WorkValue()) + " " + robot.CompleteTime().ToString();
        text += "\n";
    }
    return text;
}

// Labels and their order must stay the same as in the overload below, or equal belongings would
// look different.
std::string DescribeBelongings(const Model::RecordCollection& records) {
    return records.Wallet.ToString() + "\nItems" + Show(records.FunctionalItemInventory) + "Costumes" +
           Show(records.CostumeItemInventory) + "Special blocks" + Show(records.SpecialBlockInventory);
}

std::string DescribeBelongings(const Saves::Player& player) {
    // The saved currencies become a wallet record first, so that its own ToString prints them.
    return Model::WalletRecord(player.world().currencyinfos()).ToString() + "\nItems" +
           Show(player, Protocol::FUNCTIONAL) + "Costumes" + Show(player, Protocol::COSTUME) + "Special blocks" +
           Show(player, Protocol::SPECIAL_BLOCK);
}

}
