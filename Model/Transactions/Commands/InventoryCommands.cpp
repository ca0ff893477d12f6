/*
 * Fills the inventory commands from server messages and builds some of them from a letter that
 * names the inventory. The list commands copy entries one by one and keep their order and repeats,
 * while the replacing ones turn the whole message into a dictionary. CreateReplacing serves both
 * replacing and clearing, as it passes on whatever arguments it gets.
 */
#include "Model/Transactions/Commands/InventoryCommands.h"

#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Wire/Amounts.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

template <class ItemKey>
UpdateItemListCommand<ItemKey>::UpdateItemListCommand(const ProtoList<Protocol::ProtoItemInventoryInfo>& infos) {
    // This message holds totals without changes, so DeltaItems stays empty.
    for (const auto& info : infos) Items.emplace_back(ItemKey(info.itemkey()), info.amount());
}

template <class ItemKey>
UpdateItemListCommand<ItemKey>::UpdateItemListCommand(
    const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates) {
    for (const auto& update : updates) {
        Items.emplace_back(ItemKey(update.itemkey()), update.finalamount());
        // Both lists grow together, so entries at the same index are about the same item.
        DeltaItems.emplace_back(ItemKey(update.itemkey()), GetDelta(update));
    }
}

// The constructors are defined in this source file, out of sight of other translation units. A new
// key type needs a line here, or the commands that use it fail to link.
template struct UpdateItemListCommand<FunctionalItemKey>;
template struct UpdateItemListCommand<BlockKey>;
template struct UpdateItemListCommand<CostumeItemKey>;

// The base has no constructor for draws, so it starts from a typed empty list, which picks the
// ItemList constructor, and the loop fills it. DeltaItems stays empty.
UpdateSpecialBlockInventoryCommand::UpdateSpecialBlockInventoryCommand(
    const ProtoList<Protocol::ProtoGachaPickUpSpecialBlockInfo>& infos)
    : UpdateItemListCommand(ItemList<BlockKey>()) {
    for (const auto& info : infos) Items.emplace_back(BlockKey(info.blockkey()), info.amount());
}

template <class ItemKey>
UpdateOwnershipListCommand<ItemKey>::UpdateOwnershipListCommand(
    const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates) {
    // A final amount of 2 gives true and one of 0 gives false. The entry is kept either way, so
    // that a loss is carried too.
    for (const auto& update : updates) Items.emplace_back(ItemKey(update.itemkey()), update.finalamount() > 0);
}

template struct UpdateOwnershipListCommand<BadgeKey>;
template struct UpdateOwnershipListCommand<ProfileCardBackgroundKey>;

// A repeated key throws here, where the list commands would keep two entries.
template <class ItemKey>
ReplaceInventoryCommand<ItemKey>::ReplaceInventoryCommand(const ProtoList<Protocol::ProtoItemInventoryInfo>& infos)
    : Items(UnmarshalItems<ItemKey>(infos)) {}

template struct ReplaceInventoryCommand<FunctionalItemKey>;
template struct ReplaceInventoryCommand<BlockKey>;
template struct ReplaceInventoryCommand<CostumeItemKey>;
template struct ReplaceInventoryCommand<BadgeKey>;
template struct ReplaceInventoryCommand<ProfileCardBackgroundKey>;

namespace InventoryCommandUtils {

namespace {

// Marked as not returning, so the functions that end with it need no return value after it.
[[noreturn]] void ThrowUnknownInventory(std::string_view kind) {
    throw Exception("처리되지 않은 InventoryKind입니다:" + std::string(kind));
}

// With a message this picks the constructor that reads it, and with no argument the default one.
// All six commands must therefore have both, since every branch is compiled for either call.
template <class... Arguments>
Command CreateReplacing(std::string_view kind, const Arguments&... items) {
    if (kind == "f") return std::make_shared<const ReplaceFunctionalItemInventoryCommand>(items...);
    if (kind == "b") return std::make_shared<const ReplaceSpecialBlockInventoryCommand>(items...);
    if (kind == "m") return std::make_shared<const ReplaceMannequinBlockInventoryCommand>(items...);
    if (kind == "c") return std::make_shared<const ReplaceCostumeInventoryCommand>(items...);
    if (kind == "a") return std::make_shared<const ReplaceBadgeInventoryCommand>(items...);
    if (kind == "p") return std::make_shared<const ReplaceProfileCardBackgroundInventoryCommand>(items...);
    ThrowUnknownInventory(kind);
}

}

Command CreateReplaceInventoryCommand(std::string_view kind, const ProtoList<Protocol::ProtoItemInventoryInfo>& items) {
    return CreateReplacing(kind, items);
}

Command CreateClearInventoryCommand(std::string_view kind) { return CreateReplacing(kind); }

Command CreateUpdateAmountCommand(std::string_view kind, int itemKey, int amount) {
    // The key type comes from the command's own Key member, so 7 with "f" becomes
    // FunctionalItemKey(7). The value is auto because some commands take an int and others a bool.
    const auto create = [&]<class Update>(std::type_identity<Update>, auto value) -> Command {
        return std::make_shared<const Update>(decltype(Update::Key)(itemKey), value);
    };
    if (kind == "f") return create(std::type_identity<UpdateFunctionalItemAmountCommand>(), amount);
    if (kind == "b") return create(std::type_identity<UpdateSpecialBlockItemAmountCommand>(), amount);
    if (kind == "m") return create(std::type_identity<UpdateMannequinBlockItemAmountCommand>(), amount);
    if (kind == "c") return create(std::type_identity<UpdateCostumeItemAmountCommand>(), amount);
    // An amount of 3 becomes true, and 0 or -1 becomes false.
    if (kind == "a") return create(std::type_identity<UpdateBadgeItemAmountCommand>(), amount > 0);
    if (kind == "p") return create(std::type_identity<UpdateProfileCardBackgroundItemAmountCommand>(), amount > 0);
    ThrowUnknownInventory(kind);
}

}

}
