#pragma once

#include <unordered_map>

#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Component.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game {

// Names a behaviour of a block the same way on the devices of all players. Lies beside it.
class BlockComponentIdentifier : public Component {
public:
    // By the place of the block in its building. The index counts the behaviours of the block.
    void Init(SegmentGuid segmentGuid, const BlockPlacement& placement, Component& component, int index);
    // For a prop of a play map.
    void Init(const PlayPropStockPacked& stock, Component& component, int instanceId, int index);
    // For what a player wears.
    void Init(const Mid& player, Component& component, int index);

    const TemplateBlockId& Id() const { return _id; }
    Component* GetNamed() const { return _component.Get(); }
    void OnDestroy() override;

private:
    void Register(std::string id, Component& component);

    TemplateBlockId _id;
    Handle<Component> _component;
};

// Finds the behaviours of blocks that messages of other players name.
class BlockComponentRepo : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    static void Register(const BlockComponentIdentifier& identifier);
    static void UnRegister(const BlockComponentIdentifier& identifier);
    // Null when it is gone.
    static Component* Get(const TemplateBlockId& id);
    void Dispose() override;
};

}
