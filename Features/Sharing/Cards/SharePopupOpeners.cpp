/*
 * Opens the sharing popups by the names of their views and fills each one as soon as it is there.
 * Every OpenAsync waits for the popup opener first and calls LoadContents on the presenter
 * afterwards. Whatever LoadContents needs must therefore last through the wait, in parameters
 * taken by value or in locals of the coroutine.
 */
#include "Features/Sharing/Cards/SharePopupOpeners.h"

#include "Features/Sharing/Cards/ShareAttractionPopupPresenter.h"
#include "Features/Sharing/Cards/ShareBlueprintPopupPresenter.h"
#include "Features/Sharing/Cards/ShareHelpSpecialBlockPopupPresenter.h"
#include "Features/Sharing/Cards/SharePlayMapPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

Task<> ShareAttractionPopupOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                             std::function<void()> showTimelapse) {
    auto* popup = co_await PopupViews::OpenAsync<ShareAttractionPopupPresenter>(_popupOpener, "UIShareAttractionPopup");
    popup->LoadContents(std::move(segmentRecord), std::move(showTimelapse));
}

// Both references are read before the wait only; after it the popup gets the copies in contents.
Task<> ShareBlueprintPopupOpener::OpenAsync(const BlueprintRecord& blueprint, const UserInfoRecord& maker) {
    // Both belong to a screen that may go meanwhile.
    const ShareBlueprintPopupPresenter::Contents contents{blueprint.Guid, blueprint.Name, blueprint.BuildingKey, maker};
    auto* popup = co_await PopupViews::OpenAsync<ShareBlueprintPopupPresenter>(_popupOpener, "UIShareBlueprintPopup");
    popup->LoadContents(contents);
}

Task<> ShareHelpSpecialBlockPopupOpener::OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord, Container& container) {
    // Needed twice, to open the view and then to look up the presenter in it.
    const std::string address = "UIShareHelpSpecialBlockPopup";
    const SceneObject* popup = co_await _popupOpener.OpenAsync(address, container);
    PopupViews::Find<ShareHelpSpecialBlockPopupPresenter>(popup, address).LoadContents(*segmentRecord);
}

// The owner is taken by value because it is read only after the wait, when a reference might lead
// nowhere.
Task<> SharePlayMapPopupOpener::OpenAsync(std::shared_ptr<PlayMapInfoRecord> playMapInfoRecord,
                                          UserInfoRecord ownerUserInfo) {
    auto* popup = co_await PopupViews::OpenAsync<SharePlayMapPopupPresenter>(_popupOpener, "UISharePlayMapPopup");
    popup->LoadContents(std::move(playMapInfoRecord), ownerUserInfo);
}

}
