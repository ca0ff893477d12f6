/*
 * Declares the way to present one block or several in a single popup.
 */
#pragma once

#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Engine/Tasks/Task.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Presents special blocks that the player has never had before.
class UnlockBlockPopupOpener : public Object {
public:
    explicit UnlockBlockPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}

    // Wraps the block in a list of one, which gives a popup with a single page.
    Task<> PromptAsync(BlockKeyAndAmount blockKeyAndAmount) { return PromptAsync(std::vector{blockKeyAndAmount}); }
    Task<> PromptAsync(std::vector<BlockKeyAndAmount> blockKeyAndAmounts);

private:
    // Not owned, so it must outlive this object.
    Framework::PopupOpener& _popupOpener;
};

}
