#pragma once

#include <array>

#include "Base/Collections/DescriptiveDictionary.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The buildings of a village, in the order in which they came. What an index asks for and does not find throws a
// KeyNotFoundException; what may be missing is null then.
class SegmentRecordSet {
public:
    // One of them, once it stands.
    std::shared_ptr<SegmentRecord> Home;

    SegmentRecordSet() = default;
    // The signature building stands for the village. Throws an ArgumentException for a GUID that comes twice.
    explicit SegmentRecordSet(const SegmentList& segments, std::optional<SegmentGuid> signature = std::nullopt);
    SegmentRecordSet(const ProtoList<Protocol::ProtoSegment>& segments, const GCell2& cell,
                     std::optional<SegmentGuid> signature);
    // Others refer to it for as long as it lives.
    SegmentRecordSet(SegmentRecordSet&&) = default;
    SegmentRecordSet& operator=(SegmentRecordSet&&) = default;

    int Count() const { return _segments.Count(); }
    auto begin() const { return _segments.Values().begin(); }
    auto end() const { return _segments.Values().end(); }

    SegmentRecord& operator[](SegmentGuid guid) const { return *_segments[guid]; }
    std::shared_ptr<SegmentRecord> TryGet(SegmentGuid guid) const;
    bool Has(SegmentGuid guid) const { return _segments.ContainsKey(guid); }

    // The oldest of all with that key.
    SegmentRecord& First(BuildingKey key) const { return *_firstOfKey[key]; }
    std::shared_ptr<SegmentRecord> TryGetFirst(BuildingKey key) const;
    bool Has(BuildingKey key) const { return _firstOfKey.ContainsKey(key); }
    int CountBuildingKey(BuildingKey key) const;

    std::shared_ptr<SegmentRecord> TryGet(BuildingKey key, const SegmentPlacement& placement) const;
    SegmentRecord& Get(BuildingKey key, const SegmentPlacement& placement) const;
    SegmentRecord& GetResidence(SegmentGuid guid) const;

    // Copy the list before a commit that adds or removes buildings.
    const SegmentList& operator[](BuildingType type) const;
    const SegmentList& Specials() const { return (*this)[BuildingType::Special]; }
    const SegmentList& Residences() const { return (*this)[BuildingType::Residence]; }
    const SegmentList& Shops() const { return (*this)[BuildingType::Shop]; }
    const SegmentList& Attractions() const { return (*this)[BuildingType::Attraction]; }

    int CountUnderConstruction() const { return static_cast<int>(SelectUnderConstruction().size()); }
    // Those under renovation are among them.
    SegmentList SelectUnderConstruction() const;

    // The home when the player has chosen no other.
    std::shared_ptr<SegmentRecord> Signature() const { return _signature ? _segments[*_signature] : Home; }
    bool IsSignatureSegmentNotHome() const { return _signature && (!Home || Home->Guid != *_signature); }
    void UpdateSignatureSegment(SegmentGuid guid) { _signature = guid; }

    // Throws an ArgumentException for a GUID that is there already.
    void Add(std::shared_ptr<SegmentRecord> segment);
    void Remove(SegmentGuid guid);

private:
    void Index(const std::shared_ptr<SegmentRecord>& segment);

    DescriptiveDictionary<SegmentGuid, std::shared_ptr<SegmentRecord>> _segments{0};
    DescriptiveDictionary<BuildingKey, std::shared_ptr<SegmentRecord>> _firstOfKey{0};
    // Made when they are first asked for.
    mutable std::array<std::optional<SegmentList>, BuildingTypeUtils::All.size()> _listsByType;
    std::optional<SegmentGuid> _signature;
};

}
