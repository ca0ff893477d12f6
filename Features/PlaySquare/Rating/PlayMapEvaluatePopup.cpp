/*
 * Asks for a like or a dislike of one map and sends the answer. The opener shows the popup, and a
 * click hands the guid and the choice back to the opener, whose ReviewAsync waits for the server
 * while the popup is already closing.
 */
#include "Features/PlaySquare/Rating/PlayMapEvaluatePopup.h"

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Features/PlaySquare/Rating/PlayMapReviewer.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"

namespace Nimb::Game {

void UIPlayMapEvaluatePopupPresenter::LoadContents(std::shared_ptr<PlayMapInfoRecord> map) {
    _mapCellPresenter->LoadContents(std::move(map));
}

void UIPlayMapEvaluatePopupPresenter::HandleOnClickLike(bool isLike) {
    // The exchange returns the old value: the first click finds false and goes on, a second one
    // finds true and stops. Otherwise a click during the exit would send a second verdict.
    if (std::exchange(_isAnswered, true)) return;
    // Started while the cell still holds the map, and not awaited, so the popup closes without
    // waiting for the server.
    _opener->ReviewAsync(_mapCellPresenter->MapInfo()->PlayMapGuid, isLike);
    _popupExit->ExitAsync();
}

void UIPlayMapEvaluatePopupPresenter::Describe(ComponentRecord<UIPlayMapEvaluatePopupPresenter>& record) {
    using Self = UIPlayMapEvaluatePopupPresenter;
    record.Fields<&Self::_mapCellPresenter>();
    record.Injects<&Self::_opener, &Self::_popupExit>();
    record.Operations<&Self::HandleOnClickLike>();
}

Task<> PlayMapEvaluatePopupOpener::OpenAsync(PlayMapInfoRecord map) {
    // The presenter takes a shared record, and the copy of the pointer in the function below keeps
    // it alive until the popup loads it.
    const auto shown = std::make_shared<PlayMapInfoRecord>(std::move(map));
    co_await PopupViews::ShowAsync<UIPlayMapEvaluatePopupPresenter>(
        _popupOpener, "UIPlayMapEvaluatePopup",
        [=](UIPlayMapEvaluatePopupPresenter& popup) { popup.LoadContents(shown); });
}

Task<> PlayMapEvaluatePopupOpener::ReviewAsync(PlayMapGuid map, bool isLike) {
    // Ends without a word, because the reviewer has already told the player the reason.
    if (!co_await _reviewer.ReviewAsync(map, isLike)) co_return;
    _alert.Pop(Data::PlaySquareTextKeys::EvaluatePlayMapFinishAlertText);
    // Raised for a dislike as well as for a like, but only when the server has taken it.
    _globalEventBus.InvokePlayEvent(PlayEventType::EnterPlaySquareFeed);
}

namespace {
const RegisterComponent<UIPlayMapEvaluatePopupPresenter> registeredUIPlayMapEvaluatePopupPresenter;
const RegisterSign thumbUpSign("Glyph_ThumbUp", 0xF513);
const RegisterSign thumbDownSign("Glyph_ThumbDown", 0xF511);
}

}
