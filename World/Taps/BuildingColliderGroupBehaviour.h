#pragma once

#include "Engine/Entities/World.h"
#include "Engine/Objects/Component.h"
#include "World/Core/IBuildingEntityPostprocessor.h"
#include "World/Taps/Fwd.h"

namespace Nimb::Game {

// On the template of a building that has no blocks: the children of one of its objects stand for the boxes that can be
// tapped. At the scale 1 each is a block of four metres, and its pivot the middle of the bottom.
class BuildingColliderGroupBehaviour : public Component, public IBuildingEntityPostprocessor {
public:
    void OnCreateSceneObject(SegmentGuid segment, const FCell2& cell, EntityManager& entities) override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<BuildingColliderGroupBehaviour>& record);

private:
    Handle<Transform> _colliderRoot;
    EntityManager* _entities = nullptr;
    Entity _entity;
};

}
