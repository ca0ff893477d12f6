/*
 * Fills the blueprint list panel from a heading and a decorator, and takes the player out of it
 * when the heading's time is up. LoadContents comes first: it keeps the heading for the detail
 * popup, hands the list view to the decorator and sets the timer. When the timer fires, an active
 * panel leaves at once, while a hidden one leaves in its next OnEnable. A second component moves
 * the header along with the sideways scroll of the list.
 */
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelPresenter.h"

#include <algorithm>

#include "Data/Preferences/SeenMarks.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BlueprintCatalog/Lists/UIHeadAdditionalInfoPresenter.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/Labels/TitledViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintListPanelPresenter> registeredUIBlueprintListPanelPresenter;
const RegisterComponent<BlueprintListHeaderMovementBehaviour> registeredBlueprintListHeaderMovementBehaviour;
}

void UIBlueprintListPanelPresenter::LoadContents(BlueprintListHeading heading, Owned<BlueprintListDecorator> decorator,
                                                 const Guid& category) {
    _heading = std::move(heading);
    _title->SetTitle(_heading.CategoryTitle);
    _headAdditionalInfo->LoadContents(_heading);
    _decorator = std::move(decorator);
    _decorator->Initialize(*_listView);
    // A heading without an EndTime sets no timer.
    if (_heading.EndTime) _expiry.Set(*_scheduler, *_heading.EndTime, [this] { HandleCategoryExpired(); });
    // A default GUID stands for no category, so nothing opens by itself. The GUID is noted before
    // the popup is opened, so loading the same category again opens no second one, even while the
    // first is on its way.
    if (category == Guid() || _seenHeadTexts->Contains(category)) return;
    _seenHeadTexts->Add(category);
    OpenCategoryDetailAsync();
}

void UIBlueprintListPanelPresenter::HandleOnClickCategoryDetail() { OpenCategoryDetailAsync(); }

Task<> UIBlueprintListPanelPresenter::OpenCategoryDetailAsync() {
    // The wait is tied to this component because _heading is read after it.
    auto* detail = co_await IfAlive(
        *this, PopupViews::OpenAsync<UIHeadAdditionalInfoPresenter>(*_popupOpener, "UIBlueprintCategoryDetailPopup"));
    detail->LoadContents(_heading);
}

void UIBlueprintListPanelPresenter::HandleCategoryExpired() {
    // Set before the check below, since OnEnable relies on it when the panel is hidden now.
    _isExpired = true;
    // Whatever lies over the list may stay.
    if (Owner().IsActiveInHierarchy()) LeaveAsync();
}

void UIBlueprintListPanelPresenter::OnEnable() {
    if (_isExpired) LeaveAsync();
}

Task<> UIBlueprintListPanelPresenter::LeaveAsync() {
    // Those that were hidden with the list would come back in front of the notice.
    GetComponent<Framework::PanelContextBehaviour>()->Context.DiscardPopups();
    // This has to come before the notice is opened, or the notice would be closed as well.
    _popupOpener->PopupStack().CloseAll();
    co_await IfAlive(*this, _commonPopupOpener->Open(BlueprintMagazineTextKeys::CategoryExpiredTitle)
                                .ShowDescription(BlueprintMagazineTextKeys::CategoryExpiredDesc)
                                .ShowCloseButton(TermTextKeys::OK)
                                .WaitAsync());
    // Reached after the wait for the notice, so the list stays behind it until then.
    _panelExit->ExitAsync();
}

Task<SceneObject*> UIBlueprintListPanelPresenter::GetAsync(std::optional<std::string> argument) {
    const auto index = ParseInt(argument.value_or(""));
    // Tests whether a number was parsed, not its value, so row 0 is found too. Without a number,
    // or before LoadContents has set a decorator, the answer is null.
    co_return index&& _decorator ? _decorator->GetCell(*index) : nullptr;
}

void UIBlueprintListPanelPresenter::Describe(ComponentRecord<UIBlueprintListPanelPresenter>& record) {
    using Self = UIBlueprintListPanelPresenter;
    record.Fields<&Self::_listView, &Self::_title, &Self::_headAdditionalInfo>();
    record.Operations<&Self::HandleOnClickCategoryDetail>();
    record.Injects<&Self::_scheduler, &Self::_popupOpener, &Self::_commonPopupOpener, &Self::_panelExit,
                   &Self::_seenHeadTexts>();
}

void BlueprintListHeaderMovementBehaviour::OnLateUpdate() {
    const float way = _scrollRect->Content->AnchoredPosition().x;
    // The shift is added to the starting place, not to the current one, so it doesn't pile up from
    // frame to frame. With _maxDist at -300, a content x of -120 moves the header by -120, -500
    // stops at -300, and 40 gives 0. _maxDist must not be above 0, because std::clamp needs its
    // lower bound first.
    GetTransform().SetLocalPosition(_origin + Vector3{std::clamp(way, _maxDist, 0.0f), 0, 0});
}

void BlueprintListHeaderMovementBehaviour::Describe(ComponentRecord<BlueprintListHeaderMovementBehaviour>& record) {
    using Self = BlueprintListHeaderMovementBehaviour;
    record.Fields<&Self::_scrollRect, &Self::_maxDist>();
}

}
