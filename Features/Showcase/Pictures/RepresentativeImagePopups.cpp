/*
 * Fills two popups that show village pictures by slot: one shows pictures it is given, the other
 * gets the player's own and waits for a choice. Both leave the display to the same base presenter.
 * The choice travels through a completion source, which is filled by the click or by the end of
 * the popup.
 */
#include "Features/Showcase/Pictures/RepresentativeImagePopups.h"

#include "Features/Showcase/Pictures/RepresentativeImageFlowServant.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIRepresentativeImageListPopupPresenter> registeredUIRepresentativeImageListPopupPresenter;
const RegisterComponent<UIRepresentativeImageSelectionPopupPresenter>
    registeredUIRepresentativeImageSelectionPopupPresenter;
}

void UIRepresentativeImageListPopupPresenter::Describe(
    ComponentRecord<UIRepresentativeImageListPopupPresenter>& record) {
    record.Fields<&UIRepresentativeImageListPopupPresenter::_base>();
}

Task<SceneObject*> RepresentativeImageListOpener::OpenAsync(
    RepresentativeImageSlotType start, std::map<RepresentativeImageSlotType, Handle<Texture>> images) const {
    auto* view = co_await PopupViews::OpenAsync<UIRepresentativeImageListPopupPresenter>(
        _popupOpener, "UIRepresentativeImageListPopup");
    // The view exists once the popup is open, so it is filled after the await.
    view->LoadContents(start, images);
    co_return &view->Owner();
}

void UIRepresentativeImageSelectionPopupPresenter::LoadContents(RepresentativeImageSlotType start) {
    // Tasks go in here instead of finished pictures, so this returns before they have loaded.
    _base->LoadContents(start, _servant->BuildGetMyImageTasks());
}

void UIRepresentativeImageSelectionPopupPresenter::HandleClickTakeRepresentativeImageButton() {
    // Must come before the exit: OnDestroy also sets a result, and the first one set stays.
    _result.TrySetResult(_base->CurrentSlot);
    _popupExit->ExitAsync();
}

void UIRepresentativeImageSelectionPopupPresenter::Describe(
    ComponentRecord<UIRepresentativeImageSelectionPopupPresenter>& record) {
    using Self = UIRepresentativeImageSelectionPopupPresenter;
    record.Fields<&Self::_base>();
    record.Injects<&Self::_servant, &Self::_popupExit>();
    record.Operations<&Self::HandleClickTakeRepresentativeImageButton>();
}

}
