/*
 * Carries an archive request from the widget of the held building through to the end of the edit.
 * The request starts ArchiveAsync, which asks the prepare service whether the building may be
 * stored. A refusal ends in an alert, a consent in ArchiveAllowedAsync. That one waits for the
 * preparation with input ignored, lets the editor end the hold and plays the gain effect where the
 * widget was.
 */
#include "Features/VillageEdit/Editing/Buildings/HeldAttractionArchiver.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/VillageEdit/Editing/Buildings/VillageSegmentEditor.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/Held/UISegmentEditWidget.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Storage/AttractionArchivePrepareService.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

void HeldAttractionArchiver::OnStart() {
    _wanted =
        _held->Widget().DoArchive.Subscribe([this] { _flow.Run([this] { return ArchiveAsync(_held->Segment()); }); });
}

// Takes the pointer by value, so the coroutine keeps the building alive while it waits. With an
// empty hand it ends at once.
Task<> HeldAttractionArchiver::ArchiveAsync(std::shared_ptr<SegmentProxy> segment) {
    if (!segment) co_return;
    const auto answer = co_await IfAlive(*this, _archivePrepareService->Check(segment->Guid()));
    if (!answer.IsPossible) {
        AlertImpossible(answer.Reason);
    } else if (_held->Segment() == segment) {
        // The hand may have changed during the check. An answer about a building that is no longer
        // held is dropped without an alert.
        co_await ArchiveAllowedAsync(segment);
    }
}

Task<> HeldAttractionArchiver::ArchiveAllowedAsync(std::shared_ptr<SegmentProxy> segment) {
    // Both scopes last until the coroutine returns, so they also end when the preparation fails.
    const InputIgnoreFlagScope ignored(*_inputIgnoreFlag, *this);
    const LoadingFlagScope loading(*_loadingFlag);
    const bool isArchived = co_await IfAlive(*this, _archivePrepareService->PrepareAsync(segment->Guid()));
    if (!isArchived) co_return;
    // Read before the edit ends, since ending it releases and destroys the held handle.
    const Vector3 place = _held->Widget().GetTransform().Position();
    _editor->EndEditSegmentWithArchive();
    _gainEffectPlayer->Play(GainEffectType::ArchiveAttraction, {place.x, place.y}, 1, 1);
}

// All other reasons are known to the player.
void HeldAttractionArchiver::AlertImpossible(ImpossibleReason reason) const {
    using Keys = VillageEditModeTextKeys;
    if (reason == ImpossibleReason::StorageIsFull) _alert->Pop(Keys::AlertArchivedAttractionStorageFull);
    if (reason == ImpossibleReason::SignatureSegment) _alert->Pop(Keys::AlertUnsetSignatureBuildingForArchive);
}

void HeldAttractionArchiver::Describe(ComponentRecord<HeldAttractionArchiver>& record) {
    using Self = HeldAttractionArchiver;
    record.Fields<&Self::_held, &Self::_editor>();
    record.Injects<&Self::_archivePrepareService, &Self::_inputIgnoreFlag, &Self::_loadingFlag, &Self::_alert,
                   &Self::_gainEffectPlayer>();
}

namespace {
const RegisterComponent<HeldAttractionArchiver> registeredHeldAttractionArchiver;
}

}
