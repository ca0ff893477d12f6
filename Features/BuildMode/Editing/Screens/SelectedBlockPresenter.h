#pragma once

#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
class BlockDetailTable;
}

namespace Nimb::Game {

class UIBlockItemCell;

// The block of which each tap places one more. Whoever has no more of it stops adding.
class SelectedBlockPresenter : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void StopAdding();
    static void Describe(ComponentRecord<SelectedBlockPresenter>& record);

private:
    void Refresh();

    Handle<UIBlockItemCell> _blockItemCell;
    SignalBus* _signalBus = nullptr;
    IBuildModeBlockInventory* _inventory = nullptr;
    const Data::BlockDetailTable* _blockDetailTable = nullptr;
    std::optional<BlockKey> _blockKey;
    bool _hasRunOut = false;
    Subscriptions _subscriptions;
};

}
