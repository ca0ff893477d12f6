/*
 * Shows one Pipo in a cell that a list can use again and again. The cell is loaded either with a
 * bare key or with a record, and that choice also decides which of the two click callbacks is
 * called. Both ways pass through Show, which resets the picture and the marks; the record's way
 * then turns on what it needs.
 */
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"

#include "Base/Scenes/SceneObjectGroup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

void UIPipoCellPresenter::Show(Base::PerkKey perkKey) {
    _perkKey = perkKey;
    // What an earlier load built under this object is destroyed first, or a reused cell would keep
    // the former Pipo beside the new one.
    _pipelineSystemFactory->Destroy(_pipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefComponent).Add(SourceOption_PerkKey{perkKey}).Connect();
    SetActiveSelected(false);
    if (_levelIconsRoot) _levelIconsRoot->SetActive(false);
    if (_busyIcon) _busyIcon->SetActive(false);
}

// Dropping the old record matters for clicks too: HandleOnClick would otherwise report the record
// of the Pipo shown before.
void UIPipoCellPresenter::LoadContents(Base::PerkKey perkKey) {
    // Lists use their cells again.
    _perkPipoRecord = nullptr;
    Show(perkKey);
}

void UIPipoCellPresenter::LoadContents(Base::PerkKey perkKey, bool unlock) {
    // Show doesn't touch the lock state, so it can be set before loading. The other overloads
    // leave it as it was.
    SetUnlock(unlock);
    LoadContents(perkKey);
}

// The record must not be null, since its key is read at once.
void UIPipoCellPresenter::LoadContents(std::shared_ptr<Model::PerkPipoRecord> pipoRecord, bool withBusyState) {
    _perkPipoRecord = std::move(pipoRecord);
    Show(_perkPipoRecord->PerkKey());
    // Must follow Show, which hides the level icons and the busy icon.
    if (_levelIconsRoot) _levelIconsRoot->SetActive(_showLevelIconOnLoad);
    for (int i = 0; i < static_cast<int>(_levelIcons.size()); ++i) {
        // With five icons and level 3, icons 0, 1 and 2 are on and 3 and 4 are off. A level above
        // the number of icons turns them all on.
        _levelIcons[static_cast<std::size_t>(i)]->SetActive(i < _perkPipoRecord->Level.GetValue());
    }
    if (_busyIcon) _busyIcon->SetActive(withBusyState && _perkPipoRecord->IsBusy());
}

void UIPipoCellPresenter::SetActiveSelected(bool selected) {
    if (_selectedEffect) _selectedEffect->SetActive(selected);
}
void UIPipoCellPresenter::SetActiveNewDot(bool val) { _newDot->SetActive(val); }
void UIPipoCellPresenter::SetUnlock(bool unlock) {
    if (_unlockFSMController) _unlockFSMController->TransitionToState(unlock ? 0 : 1);
}

// A cell with a record never falls back to the key's callback, even when no callback for records
// was set.
void UIPipoCellPresenter::HandleOnClick() {
    if (_perkPipoRecord) {
        if (_onClick_perkPipoRecord) _onClick_perkPipoRecord(*_perkPipoRecord);
    } else if (_onClick_perkKey) {
        _onClick_perkKey(_perkKey);
    }
}

void UIPipoCellPresenter::Describe(ComponentRecord<UIPipoCellPresenter>& record) {
    using Self = UIPipoCellPresenter;
    record.Fields<&Self::_selectedEffect, &Self::_pipelineDefComponent, &Self::_newDot, &Self::_levelIconsRoot,
                  &Self::_levelIcons, &Self::_busyIcon, &Self::_unlockFSMController, &Self::_showLevelIconOnLoad>();
    record.Injects<&Self::_pipelineSystemFactory>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIPipoCellPresenter> registeredUIPipoCellPresenter;
}

}
