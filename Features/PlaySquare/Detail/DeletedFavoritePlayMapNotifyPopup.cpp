/*
 * Shows the player a list of favourite maps that are gone. OpenAsync has PopupViews open the popup
 * and gives it a callback, through which LoadContents writes the names.
 */
#include "Features/PlaySquare/Detail/DeletedFavoritePlayMapNotifyPopup.h"

#include <fmt/ranges.h>

#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

void UIDeletedFavoritePlayMapNotifyPopupPresenter::LoadContents(const std::vector<std::string>& names) {
    // Two names give two lines, without a break after the last; an empty list gives an empty text.
    _playMapNameText->Text = fmt::format("{}", fmt::join(names, "\n"));
    _scrollRect->SetNormalizedPosition({0, 1});
}

void UIDeletedFavoritePlayMapNotifyPopupPresenter::Describe(
    ComponentRecord<UIDeletedFavoritePlayMapNotifyPopupPresenter>& record) {
    using Self = UIDeletedFavoritePlayMapNotifyPopupPresenter;
    record.Fields<&Self::_scrollRect, &Self::_playMapNameText>();
}

// The list is taken by value and moved into the callback, so the caller's vector need not last
// until the popup is loaded.
Task<> DeletedFavoritePlayMapNotifyPopupOpener::OpenAsync(std::vector<std::string> removedPlayMapNameList) {
    co_await PopupViews::ShowAsync<UIDeletedFavoritePlayMapNotifyPopupPresenter>(
        _popupOpener, "UIDeletedFavoritePlayMapNotifyPopup",
        [names = std::move(removedPlayMapNameList)](auto& popup) { popup.LoadContents(names); });
}

namespace {
const RegisterComponent<UIDeletedFavoritePlayMapNotifyPopupPresenter>
    registeredUIDeletedFavoritePlayMapNotifyPopupPresenter;
}

}
