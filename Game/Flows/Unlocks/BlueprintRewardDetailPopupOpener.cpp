/*
 * Opens the blueprint popup, fills it and returns its scene object, so that the caller can follow
 * the popup's life itself.
 */
#include "Game/Flows/Unlocks/BlueprintRewardDetailPopupOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UIBlueprintRewardDetailPopupPresenter.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

Task<SceneObject*> BlueprintRewardDetailPopupOpener::OpenAsync(std::vector<Item> items) {
    auto* view = co_await PopupViews::OpenAsync<UIBlueprintRewardDetailPopupPresenter>(_popupOpener,
                                                                                       "UIBlueprintRewardDetailPopup");
    // The view exists once the opening has been awaited, so the contents can't be loaded earlier.
    view->LoadContents(items);
    co_return &view->Owner();
}

}
