#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base {

// An island's rectangle on its continent.
struct IslandPlacement {
    int MapKey = 0;
    int MinX = 0;
    int MinZ = 0;
    int Width = 0;
    int Length = 0;
    IslandTitle Title;
    // The file of its terrain.
    std::string DataPath;

    Vector2Int Min() const { return {MinX, MinZ}; }
    Vector2Int Size() const { return {Width, Length}; }
    static void Describe(Record<IslandPlacement>& record);
};

struct ContinentInfo {
    int WorldId = 0;
    std::string Title;
    std::vector<IslandPlacement> Islands;

    // Null, and an error in the log, when there is none.
    const IslandPlacement* operator[](const IslandTitle& title) const;
    static void Describe(Record<ContinentInfo>& record);
};

// The continents of all worlds, each read when it is first asked for.
class ContinentRepo {
public:
    // Gets the path of a file below the downloaded data, without its extension. May return null for an empty file.
    using ReadContinent = std::function<std::shared_ptr<const ContinentInfo>(const std::string& relativePath)>;

    explicit ContinentRepo(ReadContinent read) : _read(std::move(read)) {}

    // Throws an ArgumentOutOfRangeException for a world that has none, and what the reader throws.
    const ContinentInfo* operator[](WorldId worldId);
    static std::string_view MapWorldIdToHardcodedContinentName(WorldId worldId);

private:
    ReadContinent _read;
    std::unordered_map<WorldId, std::shared_ptr<const ContinentInfo>> _data;
};

}
