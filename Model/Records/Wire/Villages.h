/*
 * Declares free functions that read single values out of home address and village messages, so
 * that callers work with the model's own key types and not with raw message fields. The messages
 * are taken by const reference.
 */
#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

WorldId GetWorldId(const Protocol::ProtoHomeAddress& address);
VillageGuid GetGuid(const Protocol::ProtoHomeAddress& address);
VillageGuid GetGuid(const Protocol::ProtoVillageBase& village);

// Both throw what CellIdParser throws.
CellId GetCellId(const Protocol::ProtoVillageBase& village);
GCell2 GetCoord(const Protocol::ProtoVillageBase& village);
// The result can be empty, so test it before using it as a Mid.
std::optional<Mid> GetOwner(const Protocol::ProtoVillageBase& village);
VillageLayoutName GetLayoutName(const Protocol::ProtoVillageBase& village);
// Toward zero to a whole metre.
CMeter2 GetCenterMeter(const Protocol::ProtoVillageBase& village);
std::optional<SegmentGuid> GetSignatureSegmentGuid(const Protocol::ProtoVillageBase& village);

}
