/*
 * Declares the opener that guards the shop panel against being opened twice and can be disposed
 * with its container.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Features/Production/Shops/IShopDetailPanelOpener.h"

namespace Nimb::Game {

// One panel at a time.
class ShopDetailPanelOpener : public Object, public IShopDetailPanelOpener, public IDisposable {
public:
    using Interfaces = Types<IShopDetailPanelOpener, IDisposable>;

    ShopDetailPanelOpener(Framework::PooledPanelOpener& panelOpener, Framework::PanelStack& panelStack,
                          Framework::GlobalEventBus& events)
        : _panelOpener(panelOpener), _panelStack(panelStack), _events(events) {}

    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;
    Task<> ReloadContentsAsync(std::shared_ptr<SegmentRecord> segmentRecord) override;
    // Stops listening for the close event and leaves _isPresenting as it is.
    void Dispose() override { _closing.Dispose(); }

private:
    void EndPresenting();

    Framework::PooledPanelOpener& _panelOpener;
    Framework::PanelStack& _panelStack;
    Framework::GlobalEventBus& _events;
    // True from the start of OpenAsync, before the panel is there, until it closes or fails to
    // open.
    bool _isPresenting = false;
    // Filled for as long as _isPresenting is true, unless Dispose comes first.
    Subscription _closing;
};

}
