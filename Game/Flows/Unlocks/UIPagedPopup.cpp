/*
 * Keeps the page index and the closed state for popups that show one thing at a time, and leaves
 * the contents to the derived class through Show and OnClose.
 */
#include "Game/Flows/Unlocks/UIPagedPopup.h"

#include <fmt/format.h>

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

void UIPagedPopup::ShowPages(int count) {
    _count = count;
    SetGOActive(*_paginationText, count > 1);
    if (_skipButton) SetGOActive(*_skipButton, count > 1);
    // With no pages Show is not called, and the next tap closes the popup, as index 0 is past the
    // last page, -1.
    if (count > 0) ShowPage(0);
}

void UIPagedPopup::ShowPage(int index) {
    _index = index;
    _paginationText->Text = fmt::format("{} / {}", index + 1, _count);
    Show(index);
}

void UIPagedPopup::HandleClickClose(bool forceClose) {
    // It takes taps until it is out of sight.
    if (_isClosed) return;
    const bool isLast = _index >= _count - 1;
    forceClose || isLast ? Close() : ShowPage(_index + 1);
}

void UIPagedPopup::Close() {
    // The flag is set before leaving starts, so a second call does nothing and OnClose runs once.
    if (std::exchange(_isClosed, true)) return;
    Framework::PopupUtils::ExitNearestPopupAsync(Owner());
    OnClose();
}

void UIPagedPopup::ShowAmount(SceneObject& place, UIText& text, int amount) {
    // An amount of 1 hides the place, 2 shows it with x2.
    place.SetActive(amount > 1);
    text.Text = fmt::format("x{}", amount);
}

void UIPagedPopup::Describe(ComponentRecord<UIPagedPopup>& record) {
    using Self = UIPagedPopup;
    record.Fields<&Self::_paginationText, &Self::_skipButton>();
    record.Operations<&Self::HandleClickClose, &Self::HandleClickSkip>();
}

}
