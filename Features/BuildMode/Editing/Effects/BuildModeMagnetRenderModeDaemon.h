#pragma once

#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

// Finds out which guides help the player: those for the tool in use, else for what he has selected or drags.
class BuildModeMagnetRenderModeDaemon : public Object {
public:
    BuildModeMagnetRenderModeDaemon(const BlockRichTable& blocks, const BlockGroupSystem& groups, SignalBus& signalBus);

private:
    void HandleDrag(const BlockDragSignal& signal);
    void Refresh();

    const BlockRichTable& _blocks;
    const BlockGroupSystem& _groups;
    SignalBus& _signalBus;
    MagnetRenderMode _overrideRenderMode = MagnetRenderMode::Selected;
    MagnetRenderMode _fallbackRenderMode = MagnetRenderMode::None;
    MagnetRenderMode _currentRenderMode = MagnetRenderMode::None;
    Subscription _drag;
    Subscriptions _subscriptions;
};

}
