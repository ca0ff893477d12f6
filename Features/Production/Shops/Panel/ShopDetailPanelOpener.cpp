/*
 * Opens the shop panel from the pool, refuses a second opening while one is shown or on its way,
 * and swaps the shop in a panel that is already there. A flag and a subscription to the close
 * event span the time from the start of OpenAsync to the closing or a failure.
 */
#include "Features/Production/Shops/Panel/ShopDetailPanelOpener.h"

#include "Base/Types/DebugLogger.h"
#include "Features/Production/Shops/Panel/UIShopDetailPanelPresenter.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger shopPanelLogger("ShopDetailPanelOpener");
constexpr const char* panelAddress = "UIShopDetailPanel";
}

Task<> ShopDetailPanelOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    if (_isPresenting) {
        shopPanelLogger.Error("이미 생산시설 패널이 열린 상태입니다: " + segmentRecord->BuildingKey.ToString());
        co_return;
    }
    // Set before the first wait, so that a second tap during loading is refused too.
    _isPresenting = true;
    _closing = _events.OnPanelClose.Subscribe([this](const std::string& panelName) {
        if (panelName == panelAddress) EndPresenting();
    });
    Handle<UIShopDetailPanelPresenter> panel;
    try {
        panel = co_await _panelOpener.PushAsync<UIShopDetailPanelPresenter>(panelAddress);
        panel->LoadContents(std::move(segmentRecord));
    } catch (...) {
        // The next tap tries again.
        if (IsAlive()) EndPresenting();
        // The handle is filled once the push has succeeded. It therefore tells a panel that failed
        // in LoadContents, and is on the stack, from one that never came.
        if (panel) _panelStack.RemoveImmediate(panel->Owner());
        throw;
    }
}

Task<> ShopDetailPanelOpener::ReloadContentsAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // With no active panel, or another kind on top, the request is dropped without an error.
    const SceneObject* panel = _panelStack.GetActivePanel();
    if (auto* shop = panel ? panel->GetComponent<UIShopDetailPanelPresenter>() : nullptr) {
        shop->Reload(std::move(segmentRecord));
    }
    return {};
}

void ShopDetailPanelOpener::EndPresenting() {
    _isPresenting = false;
    _closing.Dispose();
}

}
