#pragma once

#include "Base/Geometry/Continent.h"
#include "Data/Structures/Fwd.h"
#include "World/Catalogs/TerrainMap.h"

namespace Nimb::Game {

// Reads what covers an island from the downloaded data.
class TerrainMapLoader : public Object {
public:
    TerrainMapLoader(const PathTranslator& pathTranslator, ContinentRepo& continentRepo)
        : _pathTranslator(&pathTranslator), _continentRepo(&continentRepo) {}
    // For worlds without data: every island is endless land.
    static Owned<TerrainMapLoader> CreateInfinite() { return Owned<TerrainMapLoader>(new TerrainMapLoader); }

    // Throws a FileNotFoundException when one of the island's files is missing, and a KeyNotFoundException when its
    // continent does not have it.
    Owned<TerrainMap> Load(WorldId worldId, const IslandTitle& islandTitle,
                           Allocator allocator = Allocator::Persistent) const;

private:
    TerrainMapLoader() = default;

    const PathTranslator* _pathTranslator = nullptr;
    ContinentRepo* _continentRepo = nullptr;
};

}
