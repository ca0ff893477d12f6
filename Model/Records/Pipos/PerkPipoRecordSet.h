#pragma once

#include <compare>
#include <memory>
#include <span>
#include <string>
#include <unordered_set>
#include <vector>

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/Amounts.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

enum class PerkPipoLockStatus { Idle, BusinessTrip_Ready, BusinessTrip };
enum class PipoBusyState { Idle, Busy };

// Throws an ArgumentOutOfRangeException for what no Pipo of a player can be at.
PerkPipoLockStatus Unmarshal(Protocol::ProtoPerkPipoStatus status);

// A Pipo that the player owns.
struct PerkPipoRecord {
    PerkPipoGuid Guid;
    Base::Level Level;
    PerkPipoLockStatus LockStatus = PerkPipoLockStatus::Idle;

    explicit PerkPipoRecord(PerkPipoGuid guid, Base::Level level = {},
                            PerkPipoLockStatus lockStatus = PerkPipoLockStatus::Idle)
        : Guid(guid), Level(level), LockStatus(lockStatus) {}
    PerkPipoRecord(Mid owner, const Protocol::ProtoPerkPipo& pipo);

    Base::PerkKey PerkKey() const { return Guid.PerkKey; }
    void SetState(PerkPipoLockStatus status) { LockStatus = status; }
    void SetState(Protocol::ProtoPerkPipoStatus status) { LockStatus = Unmarshal(status); }
    void SetLevel(Base::Level level) { Level = level; }
    bool IsBusy() const { return LockStatus != PerkPipoLockStatus::Idle; }
    PipoBusyState GetBusyState() const { return IsBusy() ? PipoBusyState::Busy : PipoBusyState::Idle; }

    std::string ToString() const { return Guid.ToString(); }
    friend auto operator<=>(const PerkPipoRecord& a, const PerkPipoRecord& b) { return a.Guid <=> b.Guid; }
};

using PerkPipoList = std::vector<std::shared_ptr<PerkPipoRecord>>;

// All Pipos of a player, by their keys. They never leave.
class PerkPipoRecordSet {
public:
    explicit PerkPipoRecordSet(Mid owner) : _mid(owner) {}
    PerkPipoRecordSet(Mid owner, PerkPipoList records);
    PerkPipoRecordSet(Mid owner, const Protocol::ProtoGetPerkPipoListRes& response);

    int Count() const { return static_cast<int>(_sortedList.size()); }
    auto begin() const { return _sortedList.begin(); }
    auto end() const { return _sortedList.end(); }

    // Throws an ArgumentException for one that is there already.
    void Add(std::shared_ptr<PerkPipoRecord> record);
    // Met, but not owned.
    void AddEncounteredPipo(PerkKey key) { _encounteredList.insert(key); }
    bool IsEncountered(PerkKey key) const { return Has(key) || _encounteredList.contains(key); }
    bool Has(PerkKey key) const { return TryGet(key) != nullptr; }

    // These throw a KeyNotFoundException when there is none.
    PerkPipoRecord& operator[](const PerkPipoGuid& guid) const;
    PerkPipoRecord& operator[](PerkKey key) const { return (*this)[PerkPipoGuid{_mid, key}]; }
    // Null when there is none.
    std::shared_ptr<PerkPipoRecord> TryGet(const PerkPipoGuid& guid) const;
    std::shared_ptr<PerkPipoRecord> TryGet(PerkKey key) const { return TryGet(PerkPipoGuid{_mid, key}); }

private:
    PerkPipoList::const_iterator FindPlace(const PerkPipoGuid& guid) const;

    Mid _mid;
    PerkPipoList _sortedList;
    std::unordered_set<PerkKey> _encounteredList;
};

// Idle Pipos first, then the higher grade, then the lower key.
class PerkPipoRecordByNotWorkingComparer {
public:
    explicit PerkPipoRecordByNotWorkingComparer(const PerkPipoDetailTable& details) : _details(details) {}
    // Whether the first one comes before the second.
    bool operator()(const PerkPipoRecord& x, const PerkPipoRecord& y) const;

private:
    const PerkPipoDetailTable& _details;
};

namespace PerkPipoRecordSetUtils {

// Categories without a Pipo of the player are left out.
Dictionary<PerkCategoryKey, PerkPipoList> GroupByPerkCategoryKey(const PerkPipoRecordSet& set,
                                                                 const PerkCategoryTable& categories,
                                                                 const PerkPipoDetailTable& details);

}

}
