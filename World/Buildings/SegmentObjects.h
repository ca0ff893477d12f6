#pragma once

#include "Base/Geometry/RotationCW4.h"
#include "Engine/Injection/Container.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/SegmentSceneObject.h"

namespace Nimb::Game {

// Makes the scene objects of buildings, below one root.
class SegmentObjects : public Object {
public:
    SegmentObjects(Named<World, "WorldRoaming"> world, Named<Transform, "WorldRoaming"> root,
                   const GlobalMaterialCatalog& materials, const BuildingTemplateLoader& templates,
                   const ConstructionBoxCatalog& boxes, WorldAnimationPauseFlag& animationPauseFlag);
    ~SegmentObjects() override;

    SegmentSceneObject& Create(Entity entity, std::string name, const FChunk2& origin, RotationCW4 rotation);
    // The size is that before any turn.
    void AddConstructionBox(SegmentSceneObject& segment, const UChunk2& size);
    SceneObject& AddSceneTemplate(SegmentSceneObject& segment, const UChunk2& size, const std::string& templateName);

private:
    GlobalShaderCatalog _shaders;
    SegmentSceneObjectServiceProvider _services;
    Handle<Transform> _root;
    const BuildingTemplateLoader& _templates;
    const ConstructionBoxCatalog& _boxes;
    WorldAnimationPauseFlag& _animationPauseFlag;
    Handle<SceneObject> _original;
};

}
