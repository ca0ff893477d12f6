#pragma once

#include <optional>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// The land of the island that is shown.
class TerrainMapProvider : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    // Begins with the island on which the player lives.
    TerrainMapProvider(const TerrainMapLoader& loader, const IslandAddress& address, const IslandTitle& title);
    ~TerrainMapProvider() override;

    // Throws a FileNotFoundException for an island without terrain.
    void ReloadIfNecessary(const IslandAddress& address, const IslandTitle& title);
    const TerrainMap& Get();
    bool IsVillage(const GCell2& cell);
    void Dispose() override;

private:
    const TerrainMapLoader& _loader;
    IslandAddress _address;
    IslandTitle _title;
    Engine::Owned<TerrainMap> _map;
};

}
