/*
 * Carries changes to the player's own Pipo, its costumes and the collected Pipos as plain data.
 * ApplyPerkPipoAddResultCommand names Pipos by perk, while its commit result lists them by Guid
 * with the levels before and after. Add collects those entries, MergeSamePipo can then fold
 * repeats, and ApplyPipos hands them out.
 */
#pragma once

#include <utility>
#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Records/PipoAppearance.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// The player's own Pipo, and those that the player collects.
namespace Nimb::Model {

struct UpdateMypoAppearanceCommand : ICommand {
    explicit UpdateMypoAppearanceCommand(const Base::PipoCostumeAppearance& appearance)
        : PipoCostumeAppearance(appearance) {}
    Base::PipoCostumeAppearance PipoCostumeAppearance;
};
// The costumes that it does not name stay.
struct ReplaceCostumeItemCommand : ICommand {
    explicit ReplaceCostumeItemCommand(const ProtoList<Protocol::ProtoItemInventoryInfo>& items);
    explicit ReplaceCostumeItemCommand(const ProtoList<Protocol::ProtoItemInventoryUpdateInfo>& updates);
    std::vector<CostumeItemKeyAndAmount> Items;
};

// Pipos that came to the player, with their levels afterwards.
struct ApplyPerkPipoAddResultCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    // Keeps the order of the results, and a perk that comes twice has two entries.
    explicit ApplyPerkPipoAddResultCommand(const ProtoList<Protocol::ProtoPerkPipoAddResult>& results);
    explicit ApplyPerkPipoAddResultCommand(std::vector<std::pair<PerkKey, Level>> pipos) : Pipos(std::move(pipos)) {}
    std::vector<std::pair<PerkKey, Level>> Pipos;
};
class ApplyPerkPipoAddResultCommitResult : public ICommitResult {
public:
    struct AppliedPipo {
        PerkPipoGuid Guid;
        // Zero for a new Pipo.
        Level Previous;
        Level Current;

        // Compares the levels too, so the same Pipo with other levels is not equal.
        bool operator==(const AppliedPipo&) const = default;
    };

    // A reference into this object. Iterators and element references taken from it must not be
    // used after Add or MergeSamePipo.
    const std::vector<AppliedPipo>& ApplyPipos() const { return _applyPipos; }
    // Does not look for an earlier entry of the same Pipo.
    void Add(const PerkPipoGuid& guid, Level previous, Level current) {
        _applyPipos.push_back({guid, previous, current});
    }
    // Leaves one entry for each Pipo, from its lowest level to its highest.
    void MergeSamePipo();

private:
    std::vector<AppliedPipo> _applyPipos;
};

struct UpdatePipoLockStatusCommand : ICommand {
    UpdatePipoLockStatusCommand(PerkKey key, PerkPipoLockStatus status) : PerkKeys{key}, LockStatus(status) {}
    // One status goes to all the keys, so different statuses need separate commands.
    UpdatePipoLockStatusCommand(std::vector<PerkKey> keys, PerkPipoLockStatus status)
        : PerkKeys(std::move(keys)), LockStatus(status) {}
    std::vector<PerkKey> PerkKeys;
    PerkPipoLockStatus LockStatus;
};
// Met, but not owned.
struct AddEncounteredPipoCommand : ICommand {
    explicit AddEncounteredPipoCommand(Base::PerkKey key) : PerkKey(key) {}
    // Qualified, as the member has the name of its type.
    Base::PerkKey PerkKey;
};
struct ReceivePipoFirstCollectRewardCommand : ICommand {
    explicit ReceivePipoFirstCollectRewardCommand(Base::PerkKey key) : PerkKey(key) {}
    Base::PerkKey PerkKey;
};
struct UpdatePipoCollectionBookCommand : ICommand {
    explicit UpdatePipoCollectionBookCommand(const PipoCollectionRecord& record) : Record(record) {}
    // A copy, so later changes to the caller's record do not reach the command.
    PipoCollectionRecord Record;
};

}
