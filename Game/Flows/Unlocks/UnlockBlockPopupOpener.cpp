/*
 * Opens the block popup and gives a task for its showing, with the blocks loaded through a
 * callback.
 */
#include "Game/Flows/Unlocks/UnlockBlockPopupOpener.h"

#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UIUnlockBlockDetailPopupPresenter.h"

namespace Nimb::Game {

Task<> UnlockBlockPopupOpener::PromptAsync(std::vector<BlockKeyAndAmount> blockKeyAndAmounts) {
    using View = UIUnlockBlockDetailPopupPresenter;
    // The callback owns the blocks, as the argument is gone once this function returns.
    return PopupViews::ShowAsync<View>(
        _popupOpener, "UIUnlockBlockDetailPopup",
        [blocks = std::move(blockKeyAndAmounts)](View& view) { view.LoadContents(blocks); });
}

}
