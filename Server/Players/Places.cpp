/*
 * Chooses cells for villages from the island's list and tells them as cell ids. What is free comes
 * from the PlayerStore's places. Nothing is reserved here: a cell counts as taken only once the
 * store has saved a player whose village lies there.
 */
#include "Server/Players/Places.h"

#include <algorithm>

#include "Base/Geometry/CellAddress.h"
#include "Base/Geometry/CubeCoord.h"
#include "Engine/Core/Log.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/Island.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Places {

namespace {

constexpr IslandId onlyIsland(1);

std::vector<GCell2> FreeCells(PlayerStore& players) {
    std::vector<GCell2> cells = Island::VillageCells();
    std::erase_if(cells, [&](const GCell2& cell) { return players.IsTaken(CellIdParser::ToCellId(cell, onlyIsland)); });
    // Callers take an element without a check, so an empty list must end here.
    if (cells.empty()) {
        Log::Warning("[Server] The island is full.");
        throw Refusal();
    }
    return cells;
}

}

std::string ForNumber(PlayerStore& players, int number) {
    const auto& cells = Island::VillageCells();
    // Number 1 gives index 0. A number of 0 wraps round to a huge index, fails the bound below and
    // gets the first free cell.
    const auto index = static_cast<std::size_t>(number - 1);
    if (index < cells.size()) {
        std::string own = CellIdParser::ToCellId(cells[index], onlyIsland);
        if (!players.IsTaken(own)) return own;
    }
    return CellIdParser::ToCellId(FreeCells(players).front(), onlyIsland);
}

std::string NearestTo(PlayerStore& players, const GCell2& cell) {
    if (std::ranges::find(Island::VillageCells(), cell) == Island::VillageCells().end()) throw Refusal();
    const std::vector<GCell2> free = FreeCells(players);
    // Of several places at the same distance, the one listed first wins.
    const auto nearest = std::ranges::min_element(
        free, {}, [&](const GCell2& place) { return HexCalculator::HexDistanceBetween(cell, place); });
    return CellIdParser::ToCellId(*nearest, onlyIsland);
}

}
