/*
 * Turns blocks into scene objects below one building and keeps their transforms, so that one call
 * can destroy them together. The components in a new object are given their services first, and
 * those with the identifier interface then get a companion that ties them to building, placement
 * and index.
 */
#include "World/Buildings/Combining/TemplateBlocks.h"

#include "Engine/Objects/SceneObject.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Core/Components/Blocks.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/Meshes/BlockMarkers.h"
#include "World/Meshes/BlockServices.h"

namespace Nimb::Game {

void TemplateBlocks::Add(SegmentGuid building, const BlockBufferElement& block) {
    SceneObject& object = _loader.Instantiate(block.Key, block.Placement, _building, _mode);
    object.Name = block.Key.ToString();
    _blocks.push_back(&object.GetTransform());
    // Rises only for components that pass the cast below. If the first and third of three pass,
    // they get 0 and 1.
    int index = 0;
    for (Component* component : object.GetComponentsInChildren<Component>(Inactive::Included)) {
        Prepare(*component);
        if (!dynamic_cast<IBlockComponentIdentifier*>(component)) continue;
        component->Owner().AddComponent<BlockComponentIdentifier>().Init(building, block.Placement, *component,
                                                                         index++);
    }
}

void TemplateBlocks::Prepare(Component& component) {
    GiveServices(component, _container);
    if (dynamic_cast<INonCullingRenderable*>(&component)) _nonCulling.push_back(&component.GetTransform());
}

void TemplateBlocks::Destroy() {
    for (Transform* block : _blocks) Engine::Destroy(&block->Owner());
    _blocks.clear();
}

}
