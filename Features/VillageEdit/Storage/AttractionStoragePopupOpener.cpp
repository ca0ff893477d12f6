/*
 * Opens the popup of the attraction storage and tells the edit when it opens and closes. The
 * action runs the opener, which makes sure that records are asked for before the popup appears,
 * and then reports to the event bus. The button beside it keeps a badge in step with the number of
 * stored attractions.
 */
#include "Features/VillageEdit/Storage/AttractionStoragePopupOpener.h"

#include "Base/Scenes/Triggers.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/Storage/UIAttractionStoragePopupPresenter.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<SceneObject*> AttractionStoragePopupOpener::OpenAsync() {
    constexpr auto first = AttractionStorageSortType::ArchivedTimeMilliSec;
    constexpr auto address = "UIAttractionStoragePopup";
    // Waits for a first page only when nothing is known in this order yet. Otherwise the popup
    // opens with the records at hand.
    if (_storage.GetRecords(first).empty()) co_await _storage.RequestAdditionalRecordsAsync(first);
    SceneObject* popup = co_await _popupOpener.OpenAsync(address, _container);
    PopupViews::Find<UIAttractionStoragePopupPresenter>(popup, address).LoadContents(first);
    co_return popup;
}

void OpenAttractionStoragePopupActionBehaviour::Execute() {
    if (_opener) _opening.Run([this] { return OpenAsync(); });
}

Task<> OpenAttractionStoragePopupActionBehaviour::OpenAsync() {
    SceneObject* popup = co_await IfAlive(*this, _opener->OpenAsync());
    // Without an event bus the popup still opens, but nobody is told.
    if (!_eventBus) co_return;
    _eventBus->OnOpenAttractionStorage();
    // Closing is tied to the destruction of the popup, so it is reported whichever way the popup
    // goes. The lambda holds a handle to the bus instead of this, because the action or the bus
    // may be gone by then.
    popup->AddComponent<OnDestroyTriggerBehaviour>().AddAction([events = Handle(&*_eventBus)] {
        if (events) events->OnCloseAttractionStorage();
    });
}

void OpenAttractionStoragePopupActionBehaviour::Describe(
    ComponentRecord<OpenAttractionStoragePopupActionBehaviour>& record) {
    using Self = OpenAttractionStoragePopupActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_opener, &Self::_eventBus>();
}

void UIAttractionStorageButtonBehaviour::OnStart() {
    const auto refresh = [this](int) { _fullBadge->SetActive(_storage->IsFullFilledStorage()); };
    // The subscription tells of later changes only, so the badge is set once by hand. The 0 has no
    // meaning, as refresh ignores its argument and asks the storage.
    refresh(0);
    _counting = _storage->OnChangedArchivedAttractionCount.Subscribe(refresh);
}

void UIAttractionStorageButtonBehaviour::Describe(ComponentRecord<UIAttractionStorageButtonBehaviour>& record) {
    using Self = UIAttractionStorageButtonBehaviour;
    record.Fields<&Self::_fullBadge>();
    record.Injects<&Self::_storage>();
}

namespace {
const RegisterComponent<OpenAttractionStoragePopupActionBehaviour> registeredOpenAttractionStoragePopupActionBehaviour;
const RegisterComponent<UIAttractionStorageButtonBehaviour> registeredUIAttractionStorageButtonBehaviour;
}

}
