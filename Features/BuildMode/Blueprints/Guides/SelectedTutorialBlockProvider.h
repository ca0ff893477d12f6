#pragma once

#include <optional>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Core/Event.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

struct BlockDragSignal;

// Knows the kind of block that the player has in hand: the one that he drags out of the list, or else the selected one.
class SelectedTutorialBlockProvider : public Object {
public:
    SelectedTutorialBlockProvider(const BuildTutorialProgress& progress, const BlockGroupSystem& groups,
                                  const BlockPropertyGetter& getter, SignalBus& signalBus);

    const std::optional<BlockKey>& CurrentSelectedBlock() const { return _selectedBlock; }
    // Where it goes. With nothing in hand, where the next blocks of the plan go.
    std::vector<BlockNode> GetGuidedBlocks() const;

    Event<> OnSelectedBlockChanged;

private:
    void HandleDrag(const BlockDragSignal& signal);
    void HandleSelection();
    void Select(std::optional<BlockKey> block);

    const BuildTutorialProgress& _progress;
    const BlockGroupSystem& _groups;
    const BlockPropertyGetter& _getter;
    std::optional<BlockKey> _selectedBlock;
    Subscriptions _subscriptions;
    Subscription _drag;
};

}
