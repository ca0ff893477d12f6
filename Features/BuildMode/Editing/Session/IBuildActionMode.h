#pragma once

#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

// What taps on the world do. Whoever leaves a mode asks it first.
struct IBuildActionMode {
    virtual ~IBuildActionMode() = default;
    virtual BuildActionType ActionType() const = 0;
    virtual MagnetRenderMode RenderMode() const = 0;
    // Whether a ring shows how long a block is held.
    virtual bool ShowLongHold() const { return false; }
    virtual bool CanEnter() { return true; }
    virtual void Enter() {}
    virtual bool CanExit() { return true; }
    virtual void Exit() {}

    virtual void HandleBlockClickedSignal(const BlockClickedSignal&) {}
    virtual void HandleBlockLongPressedSignal(const BlockLongPressedSignal&) {}
    virtual void HandleBackgroundTapSignal(const BackgroundTapSignal&) {}
    virtual void HandleConfirmPlacement() {}
};

}
