/*
 * Copies costumes and Pipo levels from server messages into commands, and merges repeated entries
 * of a commit result.
 */
#include "Model/Transactions/Commands/PipoCommands.h"

#include "Base/Collections/Lists.h"
#include "Protocol/Entities/ItemInventory.pb.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

ReplaceCostumeItemCommand::ReplaceCostumeItemCommand(const ProtoList<Protocol::ProtoItemInventoryInfo>& items) {
    for (const auto& item : items) Items.emplace_back(CostumeItemKey(item.itemkey()), item.amount());
}

// Takes the final amount and not the change, so both constructors store totals.
ReplaceCostumeItemCommand::ReplaceCostumeItemCommand(const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates) {
    for (const auto& update : updates) Items.emplace_back(CostumeItemKey(update.itemkey()), update.finalamount());
}

ApplyPerkPipoAddResultCommand::ApplyPerkPipoAddResultCommand(
    const ProtoList<Protocol::ProtoPerkPipoAddResult>& results) {
    for (const auto& result : results)
        Pipos.emplace_back(PerkKey(result.perkpipokey()), Level(result.afterpipolevel()));
}

// Entries from 0 to 1 and from 1 to 3 for one Guid become one from 0 to 3, at the place of the
// first.
void ApplyPerkPipoAddResultCommitResult::MergeSamePipo() {
    std::vector<AppliedPipo> merged;
    for (const AppliedPipo& pipo : _applyPipos) {
        // Points into merged, so it must not be kept past the next push_back.
        AppliedPipo* same = TryGet(merged, [&](const AppliedPipo& other) { return other.Guid == pipo.Guid; });
        if (same) {
            // A Previous of zero survives the minimum, so a new Pipo still counts as new.
            same->Previous = Level::Min(same->Previous, pipo.Previous);
            same->Current = Level::Max(same->Current, pipo.Current);
        } else {
            merged.push_back(pipo);
        }
    }
    _applyPipos = std::move(merged);
}

}
