/*
 * Opens the popup of one machine and waits until it is closed. The background is loaded first,
 * under a loading flag, so that the popup can be filled as soon as it is open.
 */
#include "Features/Gacha/Blocks/Machines/SpecialBlockGachaMachineDetailPopupOpener.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Sprite.h"
#include "Features/Gacha/Blocks/Machines/UISpecialBlockGachaMachineDetailPopupPresenter.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger detailPopupLogger("SpecialBlockGachaMachineDetailPopupOpener");
}

// Takes the address by value, so that the coroutine owns the string while it is suspended.
Task<Sprite*> SpecialBlockGachaMachineDetailPopupOpener::LoadBackgroundAsync(std::string address) {
    if (address.empty()) co_return nullptr;
    // Lasts through the wait below and ends on each way out, also by an exception.
    const Framework::LoadingFlagScope loading(_loadingFlag);
    try {
        co_return co_await AssetCatalog::Instance().LoadAsync<Sprite>(address);
    } catch (const OperationCancelledException&) {
        // A cancelled load must stop PromptAsync too. Other failures are logged and give null, and
        // the popup opens without a background.
        throw;
    } catch (...) {
        detailPopupLogger.Exception(std::current_exception());
        co_return nullptr;
    }
}

Task<> SpecialBlockGachaMachineDetailPopupOpener::PromptAsync(SpecialBlockMachineKey machine) {
    const std::string address = "UISpecialBlockGachaMachineDetailPopup";
    const SpecialBlockGachaMachineInfo& info = _machines[machine];
    Sprite* background = co_await LoadBackgroundAsync(info.DetailPopupImage);
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address, _container);
    PopupViews::Find<UISpecialBlockGachaMachineDetailPopupPresenter>(popup, address).LoadContents(info, background);
    // The task ends with the popup, not with its opening.
    co_await PopupViews::WaitUntilClosedAsync(*popup);
}

}
