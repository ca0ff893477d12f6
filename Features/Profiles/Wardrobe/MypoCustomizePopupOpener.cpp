/*
 * Opens the wardrobe popup after a save that is still running has ended, then has it load its
 * contents and focus on the given costume, if there is one.
 */
#include "Features/Profiles/Wardrobe/MypoCustomizePopupOpener.h"

#include "Features/Profiles/Wardrobe/MypoAppearanceSaver.h"
#include "Features/Profiles/Wardrobe/UIMypoCustomizePopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> MypoCustomizePopupOpener::OpenAsync(std::optional<CostumeItemKey> focusedItem) {
    // The key is captured by value, so the lambda needs nothing of this call's stack.
    return _opening.Run([this, focusedItem] { return ShowAsync(focusedItem); });
}

Task<> MypoCustomizePopupOpener::WaitForSaveAsync() { return _saver.WaitAsync(); }

Task<> MypoCustomizePopupOpener::ShowAsync(std::optional<CostumeItemKey> focusedItem) {
    // It begins with what is saved.
    co_await _saver.WaitAsync();
    using View = UIMypoCustomizePopupPresenter;
    View* view = co_await PopupViews::OpenAsync<View>(_popupOpener, "UIMypoCustomizePopup");
    view->LoadContents(focusedItem);
}

}
