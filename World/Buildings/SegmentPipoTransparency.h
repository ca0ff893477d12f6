#pragma once

#include <optional>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Entities/EntityQuery.h"
#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Material.h"
#include "World/Buildings/Fwd.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

// Lets the player see through those who stand in buildings.
class SegmentPipoTransparencyService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    SegmentPipoTransparencyService(Named<World, "WorldRoaming"> world, const PipoStreetCatalog& catalog);

    // Those of one building may stay as they are. Returns false when it is active already.
    bool Activate(std::optional<SegmentGuid> exceptSegment);
    void SetAlpha(float alpha);
    void Deactivate();
    void Dispose() override;

private:
    struct Target {
        Handle<Engine::Material> Material;
        Handle<Shader> OriginalShader;
        int OriginalRenderQueue = 0;
        Shader* TransparentShader = nullptr;
    };

    void AddMaterials(PipoBaseSkeleton& skeleton);

    EntityQuery _pipos;
    const PipoStreetCatalog& _catalog;
    std::vector<Target> _targets;
    bool _isActive = false;
    bool _isDisposed = false;
};

}
