#pragma once

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Props/Fwd.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Data {
class PlayPropAppearanceTable;
struct PlayPropAppearanceInfo;
}
namespace Nimb::Base {
struct PlayPropStockPacked;
}

namespace Nimb::Game {

// Makes areas and props as they are in a room.
class StockAppearanceFactory : public Object {
public:
    StockAppearanceFactory(const PlayMapRuntimeAsset& playMapRuntimeAsset, BlockTemplateLoader& blockTemplateLoader,
                           PlayMapInstanceColliderFactory& colliderFactory,
                           const PlayPropAppearanceTable& propAppearanceTable, Container& container)
        : _playMapRuntimeAsset(playMapRuntimeAsset),
          _blockTemplateLoader(blockTemplateLoader),
          _colliderFactory(colliderFactory),
          _propAppearanceTable(propAppearanceTable),
          _container(container) {}

    // Areas and blocks are there at once, and blocks can be stood on when the task is complete. Their behaviours have
    // the same names in all processes of the room. Null, and logged, for a type of stock that is not known.
    Task<SceneObject*> Create(const PlayPropStockPacked& stock, int instanceId, Transform& parent,
                              CancellationToken token);

private:
    Task<SceneObject*> CreateProp(PlayPropStockPacked stock, int instanceId, Transform& parent,
                                  CancellationToken token);
    Task<SceneObject*> CreateLooks(const PlayPropAppearanceInfo& looks, Transform& parent, CancellationToken token);
    void NameBehaviours(const SceneObject& object, const PlayPropStockPacked& stock, int instanceId,
                        Transform& parent) const;

    const PlayMapRuntimeAsset& _playMapRuntimeAsset;
    BlockTemplateLoader& _blockTemplateLoader;
    PlayMapInstanceColliderFactory& _colliderFactory;
    const PlayPropAppearanceTable& _propAppearanceTable;
    Container& _container;
};

}
