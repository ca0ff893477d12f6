/*
 * Looks up the islands of a continent by title, and continents by world. The repository maps the
 * world to a file name, lets its reader load that file once and answers from its map afterwards.
 */
#include "Base/Geometry/Continent.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Base/Types/Value.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

void IslandPlacement::Describe(Record<IslandPlacement>& record) {
    using Self = IslandPlacement;
    record
        .Fields<&Self::MapKey, &Self::MinX, &Self::MinZ, &Self::Width, &Self::Length, &Self::Title, &Self::DataPath>();
}

const IslandPlacement* ContinentInfo::operator[](const IslandTitle& title) const {
    // A linear search, where the first of several islands with the same title wins. The pointer
    // returned leads into the list.
    const auto island = std::ranges::find(Islands, title, &IslandPlacement::Title);
    if (island != Islands.end()) return &*island;
    DebugLogger("ContinentInfo").KeyNotFound(title);
    return nullptr;
}

void ContinentInfo::Describe(Record<ContinentInfo>& record) {
    using Self = ContinentInfo;
    record.Fields<&Self::WorldId, &Self::Title, &Self::Islands>();
}

const ContinentInfo* ContinentRepo::operator[](WorldId worldId) {
    const auto known = _data.find(worldId);
    if (known != _data.end()) return known->second.get();
    const std::string path = "Continents/" + std::string(MapWorldIdToHardcodedContinentName(worldId));
    // A null result is kept too and not read again, whereas a reader that throws leaves no entry.
    return _data.emplace(worldId, _read(path)).first->second.get();
}

std::string_view ContinentRepo::MapWorldIdToHardcodedContinentName(WorldId worldId) {
    if (worldId == WorldId(0)) return "ContinentTutorial";
    if (worldId == WorldId(1)) return "Continent0518";
    ThrowOutOfRange("worldId", worldId.GetValue());
}

}
