#pragma once

#include <memory>
#include <vector>

#include "Base/Geometry/CellAddress.h"
#include "Protocol/Fwd.h"

namespace Nimb::Protocol {

// What the world map shows of a cell.
struct CellSimple {
    Base::CellAddress CellAddress;
    // Null for a cell without a village, and a village without an owner.
    std::shared_ptr<const ProtoSimpleUser> Owner;
    std::shared_ptr<const ProtoVillageBase> Village;

    const Base::GCell2& Coord() const { return CellAddress.Coord; }

    // Appends the cells of an answer. Throws an InvalidOperationException when it lacks a village or an owner that it
    // speaks of, and what CellIdParser throws.
    static void FromCellList(const ProtoGetCellsRes& response, Base::WorldId worldId, std::vector<CellSimple>& result);
};

}
