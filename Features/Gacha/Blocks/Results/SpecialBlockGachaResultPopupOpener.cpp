/*
 * Picks the popup that fits the size of a draw, opens it and hands it the result.
 */
#include "Features/Gacha/Blocks/Results/SpecialBlockGachaResultPopupOpener.h"

#include "Features/Gacha/Blocks/Results/UISpecialBlockGachaResultPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<UISpecialBlockGachaResultPopupPresenter*> SpecialBlockGachaResultPopupOpener::PromptAsync(
    SpecialBlockGachaResult result, SpecialBlockGachaDraw draw) {
    // With as many blocks as SpecialBlockGachaCount::One the address ends in 1Cell; with any other
    // number it ends in 5Cells.
    const bool isSingle = std::ssize(result.ReceivedBlocks) == static_cast<int>(SpecialBlockGachaCount::One);
    const std::string address = std::string("UISpecialBlockGachaResultPopup_") + (isSingle ? "1Cell" : "5Cells");
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address, _container);
    auto& view = PopupViews::Find<UISpecialBlockGachaResultPopupPresenter>(popup, address);
    view.LoadContents(std::move(result), draw);
    co_return &view;
}

}
