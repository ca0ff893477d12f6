#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaResult.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Opens the boxes of a draw before the player.
class SpecialBlockGachaResultPopupOpener : public Object {
public:
    SpecialBlockGachaResultPopupOpener(Framework::PopupOpener& popupOpener, Container& container)
        : _popupOpener(popupOpener), _container(container) {}

    // Ends when the popup is there.
    Task<UISpecialBlockGachaResultPopupPresenter*> PromptAsync(SpecialBlockGachaResult result,
                                                               SpecialBlockGachaDraw draw);

private:
    Framework::PopupOpener& _popupOpener;
    Container& _container;
};

}
