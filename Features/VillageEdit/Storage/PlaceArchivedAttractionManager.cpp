/*
 * Runs the panel in which the player places an attraction from the storage. Place puts the segment
 * into the hand, and from then on the panel waits for the player to confirm. Confirming changes
 * the village, the storage and the history in one step, then plays the drop and leaves the panel.
 * Until that moment nothing has been taken out of the storage.
 */
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionManager.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/VillageEdit/Editing/Effects/SegmentPutDownVfxManager.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"
#include "Features/VillageEdit/Editing/Held/UIEditingSegmentInfoPresenter.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Placing/SegmentPutDownStep.h"
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionResultApplier.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Interruptions/InterruptionLock.h"

namespace Nimb::Game {

void PlaceArchivedAttractionManager::OnAwake() {
    _confirmed = _held->OnConfirm.Subscribe([this] { _placing.Run([this] { return PlaceSegmentAsync(); }); });
}

// The name comes already localized from the starter.
void PlaceArchivedAttractionManager::Place(std::shared_ptr<SegmentProxy> segment, const std::string& name) {
    _held->Hold(std::move(segment));
    _held->Info().LoadContentsAsArchivedAttraction(name);
}

Task<> PlaceArchivedAttractionManager::PlaceSegmentAsync() {
    // A local of the coroutine, so input stays ignored through the delay and the exit of the
    // panel, until the flow ends.
    const Subscription flow = _interruptionLock->BeginFlowWithInputIgnoreScope(*this);
    // An own shared_ptr, as the proxy is still needed for the effect and the event after the hand
    // has released it.
    const std::shared_ptr<SegmentProxy> segment = _held->Segment();
    _putDownStep->PutDown(*segment, _held->Placement(), [&] {
        PlaceArchivedAttractionEditCommand command;
        command.Segment = segment;
        // Takes the record out of the storage. The command keeps it together with the proxy, so
        // the history still has both afterwards.
        command.ArchivedAttractionRecord = _resultApplier->Apply(segment);
        _editHistory->Add(std::move(command));
    });
    // Only after the put down step, which still reads the placement from the hand.
    SegmentHandle& handle = _held->Release();
    handle.RemoveOutline();
    _putDownVfxManager->Play(*segment, handle.GetTransform());
    _hiddenOnDrop->SetActive(false);
    // The component may be destroyed during the delay, and the lines below use its fields.
    co_await IfAlive(*this, Delay(_dropDelay));
    _eventBus->OnEndEditSegment(segment);
    co_await _panelExit->ExitAsync();
}

void PlaceArchivedAttractionManager::Describe(ComponentRecord<PlaceArchivedAttractionManager>& record) {
    using Self = PlaceArchivedAttractionManager;
    record.Fields<&Self::_held, &Self::_hiddenOnDrop, &Self::_dropDelay>();
    record.Injects<&Self::_putDownVfxManager, &Self::_putDownStep, &Self::_resultApplier, &Self::_editHistory,
                   &Self::_eventBus, &Self::_interruptionLock, &Self::_panelExit>();
}

namespace {
const RegisterComponent<PlaceArchivedAttractionManager> registeredPlaceArchivedAttractionManager;
}

}
