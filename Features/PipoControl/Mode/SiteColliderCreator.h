#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Lays a floor under the village of the walk, and walls around the land that belongs to it.
class SiteColliderCreator : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<SiteColliderCreator>& record);

private:
    void CreateWalls(const VillageLayout& layout, const FChunk2& cellMin);
    void CreateFloors(const VillageLayout& layout, const FChunk2& cellMin);

    Named<Transform, "WorldRoaming"> _worldRoot;
    VillageLayoutRepo* _layouts = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    Handle<SceneObject> _siteColliders, _siteGroupFloors;
};

}
