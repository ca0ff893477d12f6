/*
 * Opens the popup with the looks of props, hands it the last choice and passes the player's
 * answer, or the cancellation, on to the caller.
 */
#include "Features/MapEditor/Rules/Looks/StockSelectionPopupOpener.h"

#include "Engine/Core/Errors.h"
#include "Features/MapEditor/Rules/Looks/UIStockAppearanceSelectPopupPresenter.h"
#include "Framework/Screens/Popups/PopupOpener.h"

namespace Nimb::Game {

Task<PlayPropAppearanceKey> StockSelectionPopupOpener::SelectPropAppearanceAsync(
    std::optional<PlayPropAppearanceKey> lastSelected) {
    SceneObject* popup = co_await _popupOpener.OpenAsync("UIStockAppearanceSelectPopup");
    // Without this, the next line would go through a null pointer.
    if (!popup) throw InvalidOperationException("The popup could not be opened.");
    co_return co_await popup->GetComponent<UIStockAppearanceSelectPopupPresenter>()->PromptAsync(lastSelected);
}

}
