#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Base {

struct MannequinNodeSerde;

}

// Pipos that stand in attractions, each on a mannequin block.
namespace Nimb::Model {

struct PipoMannequinState {
    // Nothing while the mannequin is empty.
    std::optional<Base::PerkKey> PerkKey;
    Base::BlockKey BlockKey;
    BlockPlacement Placement;
    int Pose = 0;

    PipoMannequinState() = default;
    explicit PipoMannequinState(const MannequinNodeSerde& node, std::optional<Base::PerkKey> perkKey = std::nullopt);
    explicit PipoMannequinState(const Protocol::ProtoMannequinPlaceInfo& info);
    bool operator==(const PipoMannequinState&) const = default;
};

// The form of its file, which does not name the Pipo.
MannequinNodeSerde Marshal(const PipoMannequinState& state);

struct PipoMannequinRecord {
    Base::SegmentGuid SegmentGuid;
    std::vector<PipoMannequinState> Placements;
};

class PipoMannequinRecordSet {
public:
    // After the mannequins of an attraction have changed.
    Event<> OnUpdate;

    PipoMannequinRecordSet() = default;
    // Throws an ArgumentException for an attraction that comes twice.
    explicit PipoMannequinRecordSet(const ProtoList<Protocol::ProtoAttractionMannequinInfo>& attractions);

    auto begin() const { return _records.begin(); }
    auto end() const { return _records.end(); }
    // Without placements for an attraction that is not there.
    PipoMannequinRecord operator[](SegmentGuid guid) const;
    // Null when there is none.
    const PipoMannequinRecord* TryGetValue(SegmentGuid guid) const { return _records.Find(guid); }

    int PipoUsedCount() const;
    bool IsPipoUsed(PerkKey key) const;

    void Update(SegmentGuid guid, std::vector<PipoMannequinState> states);
    // Returns the attractions that they stood in, and leaves the call of OnUpdate to the caller.
    std::vector<SegmentGuid> RemoveAllPipo(std::span<const PerkKey> keys);

private:
    Dictionary<SegmentGuid, PipoMannequinRecord> _records;
};

}
