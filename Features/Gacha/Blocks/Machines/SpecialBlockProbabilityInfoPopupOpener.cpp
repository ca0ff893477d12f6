/*
 * Opens the popup with the probabilities of a pool and fills it.
 */
#include "Features/Gacha/Blocks/Machines/SpecialBlockProbabilityInfoPopupOpener.h"

#include "Features/Gacha/Blocks/Machines/UISpecialBlockProbabilityInfoPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> SpecialBlockProbabilityInfoPopupOpener::OpenAsync(SpecialBlockGachaPoolKey pool) {
    const std::string address = "UISpecialBlockProbabilityInfoPopup";
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address, _container);
    // The contents need the open popup. The task ends once they are passed on, while the popup
    // stays open.
    PopupViews::Find<UISpecialBlockProbabilityInfoPopupPresenter>(popup, address).LoadContents(pool);
}

}
