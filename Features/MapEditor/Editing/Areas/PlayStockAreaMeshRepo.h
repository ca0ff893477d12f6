#pragma once

#include <unordered_map>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// Gives each kind of area a colour of its own, which it keeps.
class PlayStockAreaMeshRepo : public Object {
public:
    struct Looks {
        Mesh& Sides;
        Mesh& Edges;
        Engine::Material& Material;
        Engine::Material& EdgeMaterial;
    };

    PlayStockAreaMeshRepo(const PlayMapEditorAsset& asset, const PlaySceneEditedModel& scenes)
        : _asset(asset), _scenes(scenes) {}

    // Throws an InvalidOperationException unless the present scene has such an area.
    Looks Get(PlayStockKey key);

private:
    struct Meshes {
        Owned<Mesh> Sides, Edges;
    };

    int IndexOf(PlayStockKey key) const;

    const PlayMapEditorAsset& _asset;
    const PlaySceneEditedModel& _scenes;
    // Scenes number their stocks alike, and may show them in the same colours.
    std::unordered_map<PlayStockKey, Meshes> _meshes;
};

}
