/*
 * Runs the time a building spends in the player's hand, from BeginEditSegment to one of the two
 * methods that end it. The beginning opens a history group and a placement record, marks the
 * ground as invalid and hides the building in the scene. Each ending has to settle all of these
 * again, and FinishEdit closes the group last. Undo, saving, leaving the editor and opening the
 * storage first end a hold that is under way.
 */
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Base/Scenes/SceneObjectGroup.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageEdit/Editing/Buildings/SegmentEditReplay.h"
#include "Features/VillageEdit/Editing/Buildings/SegmentProxyRaycaster.h"
#include "Features/VillageEdit/Editing/Effects/SegmentPutDownVfxManager.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"
#include "Features/VillageEdit/Editing/Held/UIEditingSegmentInfoPresenter.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/Editing/ISegmentRenderSystem.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void VillageSegmentEditor::OnAwake() {
    Subscribe();
    // Puts a held building back before history is replayed, so that no group or record is open by
    // then.
    _history->BeforeUndoRedo.Add(*this, &VillageSegmentEditor::TryCancelEditSegment);
}

void VillageSegmentEditor::Subscribe() {
    _subscriptions += _held->OnConfirm.Subscribe([this] { EndEditSegment(End::PutDown); });
    _subscriptions += _held->Widget().OnTap.Subscribe([this](const Ray& ray) { HandleTap(ray); });
    _subscriptions += _eventBus->OnOpenAttractionStorage.Subscribe([this] {
        TryDropEditSegment();
        _storageHiddenGroup->SetActive(false);
    });
    _subscriptions += _eventBus->OnCloseAttractionStorage.Subscribe([this] {
        // The storage may close with the editor.
        if (_storageHiddenGroup) _storageHiddenGroup->SetActive(true);
    });
}

void VillageSegmentEditor::OnEnter() {
    _taps->Add(*this, 1, [this](const Ray& ray) { return HandleTap(ray); });
    _held->Owner().SetActive(true);
    // Once the fade has brought the alpha to 0, the hint stays off on later entries.
    _hint->Owner().SetActive(_hint->Alpha > 0);
}

void VillageSegmentEditor::OnExit() {
    _taps->Remove(*this);
    TryDropEditSegment();
    _held->Owner().SetActive(false);
    _hint->Owner().SetActive(false);
}

void VillageSegmentEditor::BeginEditSegment(SegmentGuid segmentGuid, Hints hints) {
    BeginEditSegment(SegmentProxyProviderUtils::First(*_segments, segmentGuid));
    // Turns the hint off at once, without waiting for the fade that the call above has started.
    if (hints == Hints::Disabled) _hint->Owner().SetActive(false);
}

// Expects an empty hand. HandleTap sees to that by cancelling the current hold first.
void VillageSegmentEditor::BeginEditSegment(Segment segment) {
    _effects->ForceDestroySegmentHandle(segment->Guid());
    _history->StartGroupCommand();
    _recorder->BeginRecord(segment);
    _occupancyModel->MarkAsInvalid(segment->AABB());
    _renderSystem->SetHide(segment->Guid());
    const bool isAttraction = BuildingKeyUtils::IsAttraction(segment->BuildingKey());
    _held->Widget().SetActiveArchiveAttractionButton(isAttraction && segment->State() == SegmentState::Running);
    _held->Info().LoadContents(*segment);
    const auto landmark = _village->SegmentRecordSet.Signature();
    _held->Info().SetActiveSignatureBuilding(landmark && landmark->Guid == segment->Guid());
    // Comes after the other uses of the pointer, which is null once it has been moved from.
    _held->Hold(std::move(segment));
    // The callback holds the hint itself and not the editor, so it does not depend on the editor
    // being alive.
    DOFadeOut(*_hint, 0.6f).OnComplete([hint = _hint] { hint->Owner().SetActive(false); });
}

void VillageSegmentEditor::EndEditSegment(End end) {
    // Segment and target are read before Release empties the hand.
    const Segment segment = _held->Segment();
    const ScenePlacement target = end == End::PutBack ? segment->Placement() : _held->Placement();
    SegmentHandle& handle = _held->Release();
    _renderSystem->UnsetHide(segment->Guid());
    // True for every PutBack, and for a building put down exactly where it stood. The hidden
    // original is shown again, and only the handle has to go.
    if (target == segment->Placement()) {
        Destroy(&handle.Owner());
    } else {
        segment->SetPlacement(target);
        PutDown(segment, handle, end);
    }
    // Follows SetPlacement, so this is the ground where the building ends up. Taken at A and put
    // down at B, it is B; put back, it is A.
    _occupancyModel->ChangeInvalidTo(segment->AABB());
    end == End::PutBack ? static_cast<void>(_recorder->CancelRecord()) : static_cast<void>(_recorder->EndRecord());
    _results->SetChange(segment->Guid(), segment->Placement());
    FinishEdit(segment);
}

void VillageSegmentEditor::PutDown(const Segment& segment, SegmentHandle& handle, End end) {
    handle.RemoveOutline();
    _replay->ShowAtPlacement(*segment);
    // With PutDown the handle is left to the effect, and a later ForceDestroySegmentHandle can
    // still clear it away. PutDownAtOnce destroys it here.
    end == End::PutDown ? _effects->Play(*segment, handle.GetTransform()) : Destroy(&handle.Owner());
}

void VillageSegmentEditor::FinishEdit(const Segment& segment) {
    // Listeners are told while the group is still open, so commands they add now belong to the
    // same step.
    _eventBus->OnEndEditSegment(segment);
    _eventBus->AfterAnyChange();
    _history->EndGroupCommand();
}

void VillageSegmentEditor::EndEditSegmentWithArchive() {
    const Segment segment = _held->Segment();
    // What stood in the village stays hidden.
    Destroy(&_held->Release().Owner());
    // Settles the invalid mark from BeginEditSegment first, and then frees the ground.
    _occupancyModel->ChangeInvalidTo(segment->AABB());
    _occupancyModel->TryRemoveOccupied(segment->AABB());
    _recorder->CancelRecord();
    FinishEdit(segment);
}

void VillageSegmentEditor::TryCancelEditSegment() {
    if (_held->Segment()) EndEditSegment(End::PutBack);
}

void VillageSegmentEditor::TryDropEditSegment() {
    if (_held->Segment()) EndEditSegment(_held->IsOccupied() ? End::PutBack : End::PutDownAtOnce);
}

bool VillageSegmentEditor::HandleTap(const Ray& ray) {
    const Segment touched = _raycaster->Raycast(ray);
    if (touched && touched != _held->Segment()) {
        // A held building that was moved but not confirmed returns to its old place when another
        // one is tapped. A tap on the held building itself, or on none, moves it instead.
        TryCancelEditSegment();
        BeginEditSegment(touched);
    } else if (_held->Segment()) {
        _held->MoveTo(ray);
    }
    return true;
}

void VillageSegmentEditor::OnDestroy() {
    // The bus is null until it has been injected.
    if (_gameEventBus) _gameEventBus->OnFireCreateTrainNode();
}

void VillageSegmentEditor::Describe(ComponentRecord<VillageSegmentEditor>& record) {
    using Self = VillageSegmentEditor;
    record.Fields<&Self::_held, &Self::_effects, &Self::_storageHiddenGroup, &Self::_hint>();
    record.Injects<&Self::_raycaster, &Self::_renderSystem, &Self::_replay, &Self::_eventBus, &Self::_results,
                   &Self::_segments, &Self::_occupancyModel, &Self::_history, &Self::_recorder, &Self::_taps,
                   &Self::_gameEventBus, &Self::_village>();
}

namespace {
const RegisterComponent<VillageSegmentEditor> registeredVillageSegmentEditor;
}

}
