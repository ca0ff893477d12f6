/*
 * Opens the popup of a block group and fills it as soon as it exists, so the task ends with its
 * contents already asked for.
 */
#include "Features/Collections/Books/CollectingBookDetailPopupOpener.h"

#include "Features/Collections/Books/UICollectingBookDetailPopup.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> CollectingBookDetailPopupOpener::OpenAsync(BlockGroupKey blockGroupKey, std::optional<BlockKey> blockKey) {
    using View = UICollectingBookDetailPopup;
    auto* popup = co_await PopupViews::OpenAsync<View>(_popupOpener, "UICollectingBookDetailPopup");
    popup->LoadContents(blockGroupKey, blockKey);
}

}
