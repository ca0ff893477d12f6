/*
 * Keeps a player's Pipos in one list sorted by Guid, and groups them by perk category for callers
 * that want them so. Both constructors go through Add, which finds the place by binary search, so
 * the input may come in any order but a Guid that comes twice throws. Every lookup relies on that
 * order.
 */
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

#include <algorithm>

#include "Base/Types/Value.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Protocol/Entities/Pipo.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

// A status without a case here throws, so a new one in the protocol needs a line of its own.
PerkPipoLockStatus Unmarshal(Protocol::ProtoPerkPipoStatus status) {
    switch (status) {
        case Protocol::PERK_PIPO_STATUS_IDLE: return PerkPipoLockStatus::Idle;
        case Protocol::PERK_PIPO_STATUS_BUSINESS_TRIP: return PerkPipoLockStatus::BusinessTrip;
        default: ThrowOutOfRange("status", status);
    }
}

PerkPipoRecord::PerkPipoRecord(Mid owner, const Protocol::ProtoPerkPipo& pipo)
    : PerkPipoRecord({owner, Base::PerkKey(pipo.perkpipokey())}, Base::Level(pipo.pipolevel()),
                     Unmarshal(pipo.status())) {}

PerkPipoRecordSet::PerkPipoRecordSet(Mid owner, PerkPipoList records) : _mid(owner) {
    for (auto& record : records) Add(std::move(record));
}

PerkPipoRecordSet::PerkPipoRecordSet(Mid owner, const Protocol::ProtoGetPerkPipoListRes& response) : _mid(owner) {
    for (const auto& pipo : response.perkpipolist()) Add(std::make_shared<PerkPipoRecord>(owner, pipo));
    for (const int key : response.havemetperkpipokeylist()) AddEncounteredPipo(PerkKey(key));
}

// One search serves twice: the place is either where the same Guid already stands or where the new
// record must go to keep the order.
void PerkPipoRecordSet::Add(std::shared_ptr<PerkPipoRecord> record) {
    const auto place = FindPlace(record->Guid);
    if (place != _sortedList.end() && (*place)->Guid == record->Guid) {
        throw ArgumentException("The player already has the Pipo " + record->ToString());
    }
    _sortedList.insert(place, std::move(record));
}

// The reference stays good after the local pointer is gone, because the list holds the record too.
PerkPipoRecord& PerkPipoRecordSet::operator[](const PerkPipoGuid& guid) const {
    if (const auto found = TryGet(guid)) return *found;
    throw KeyNotFoundException("The player does not have the Pipo " + guid.ToString());
}

std::shared_ptr<PerkPipoRecord> PerkPipoRecordSet::TryGet(const PerkPipoGuid& guid) const {
    const auto place = FindPlace(guid);
    // The search gives the first Guid that is not smaller, which may be another Pipo's, hence the
    // second comparison.
    return place != _sortedList.end() && (*place)->Guid == guid ? *place : nullptr;
}

PerkPipoList::const_iterator PerkPipoRecordSet::FindPlace(const PerkPipoGuid& guid) const {
    return std::ranges::lower_bound(_sortedList, guid, {}, [](const auto& record) { return record->Guid; });
}

// Idle ones come before busy ones, then the higher grade, then the smaller key. A busy Pipo of
// grade 3 thus comes after idle ones of grades 2 and 1.
bool PerkPipoRecordByNotWorkingComparer::operator()(const PerkPipoRecord& x, const PerkPipoRecord& y) const {
    if (x.IsBusy() != y.IsBusy()) return y.IsBusy();
    const PerkPipoGrade gradeX = _details[x.PerkKey()].Grade, gradeY = _details[y.PerkKey()].Grade;
    return gradeX == gradeY ? x.PerkKey() < y.PerkKey() : gradeX > gradeY;
}

Dictionary<PerkCategoryKey, PerkPipoList> PerkPipoRecordSetUtils::GroupByPerkCategoryKey(
    const PerkPipoRecordSet& set, const PerkCategoryTable& categories, const PerkPipoDetailTable& details) {
    Dictionary<PerkCategoryKey, PerkPipoList> groups;
    for (const PerkCategoryInfo& category : categories) {
        for (const PerkKey key : category.PerkEntry) {
            // A group is made only once a Pipo is found for it, so categories of which the player
            // has none are missing from the result.
            if (auto record = set.TryGet(key)) groups[category.Key].push_back(std::move(record));
        }
    }
    const PerkPipoRecordByNotWorkingComparer isBefore(details);
    for (auto& [key, records] : groups) {
        std::ranges::stable_sort(records, [&](const auto& x, const auto& y) { return isBefore(*x, *y); });
    }
    return groups;
}

}
