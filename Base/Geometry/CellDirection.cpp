/*
 * Steps from a cell to its neighbours, for cells of the island and of the scene alike. Both forms
 * of Translate share the sum on plain vectors, and GetNeighbors walks the set of all directions
 * through it.
 */
#include "Base/Geometry/CellDirection.h"

namespace Nimb::Base {

Vector2Int CellDirectionUtils::CalculateTranslation(Vector2Int cell, CellDirection direction) {
    // Odd columns lie half a cell further forward.
    const int shift = cell.x & 1;
    // The side columns depend on the parity: ForwardRight leads from (2, 5) to (3, 5), but from
    // (3, 5) to (4, 6).
    switch (direction) {
        case CellDirection::Forward: return cell + Vector2Int{0, 1};
        case CellDirection::ForwardRight: return cell + Vector2Int{1, shift};
        case CellDirection::BackwardRight: return cell + Vector2Int{1, shift - 1};
        case CellDirection::Backward: return cell + Vector2Int{0, -1};
        case CellDirection::BackwardLeft: return cell + Vector2Int{-1, shift - 1};
        case CellDirection::ForwardLeft: return cell + Vector2Int{-1, shift};
    }
    // Reached only by a value outside 1 to 6, as every case above returns.
    ThrowOutOfRange("cellDirection", static_cast<int>(direction));
}

GCell2 CellDirectionUtils::Translate(const GCell2& cell, CellDirection direction) {
    return GCell2(CalculateTranslation(cell.Untype(), direction));
}
FCell2 CellDirectionUtils::Translate(const FCell2& cell, CellDirection direction) {
    return FCell2(CalculateTranslation(cell.Untype(), direction));
}

std::vector<GCell2> GetNeighbors(const GCell2& cell) {
    std::vector<GCell2> neighbors;
    neighbors.reserve(6);
    GetNeighbors(cell, neighbors);
    return neighbors;
}
void GetNeighbors(const GCell2& cell, std::vector<GCell2>& resultBuffer) {
    for (const CellDirection direction : CellDirectionArray::All) {
        resultBuffer.push_back(CellDirectionUtils::Translate(cell, direction));
    }
}

}
