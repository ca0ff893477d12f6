/*
 * Runs the building tools, of which one is in use at a time. Signals for taps and confirmation go
 * to the current tool unless input is ignored, while those for choosing a tool or a block item
 * lead to TryChangeBuildActionMode, the one place where the current tool is replaced. The edit and
 * remove tools are made once and used again; a tool for adding is made anew for the block chosen.
 */
#include "Features/BuildMode/Editing/Session/BuildMode.h"

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Core/Errors.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Editing/Session/RemoveActionMode.h"
#include "Features/BuildMode/Editing/Session/SelectionActionMode.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Signals/GlobalSignals.h"

namespace Nimb::Game {

void BuildMode::OnStart() {
    _editActionMode = _diContainer->Instantiate<EditActionMode>();
    _removeActionMode = _diContainer->Instantiate<RemoveActionMode>();
    if (_inputModel) _buildModeModel->Initialize(_inputModel->Structure);
    Subscribe();
    _buildModeModel->Groups().Deselect();
    // The handlers set up above use _currentActionMode without asking whether it is set, so a tool
    // must be in use before the first tap arrives. The draft is looked for only after that.
    TryChangeBuildActionMode(_editActionMode);
    if (_inputModel) {
        _diContainer->Resolve<IStructureAutoSaveService>().TryLoadAutoSavedStructure(_inputModel->Structure);
    }
}

void BuildMode::Subscribe() {
    _subscriptions += _signalBus->Subscribe<BlockAddCellSelectedSignal>(
        [this](const auto& signal) { SelectBlockItemToAdd(signal.BlockItem); });
    _subscriptions += _signalBus->Subscribe<BuildActionTypeSelectSignal>(
        [this](const auto& signal) { SelectBuildActionType(signal.BuildActionType); });
    PassOn(&IBuildActionMode::HandleBlockClickedSignal);
    PassOn(&IBuildActionMode::HandleBlockLongPressedSignal);
    PassOn(&IBuildActionMode::HandleBackgroundTapSignal);
    _subscriptions += _signalBus->Subscribe<BlockPlacementConfirmSignal>([this](const auto&) {
        if (!_flagCollection->IgnoreInput) _currentActionMode->HandleConfirmPlacement();
    });
    // From now on the server has this.
    _subscriptions += _signalBus->Subscribe<SuccessSaveSegmentSignal>([this](const auto& signal) {
        _signalBus->Fire(BlockPurchaseClearSignal());
        if (_inputModel) _inputModel->Structure = signal.StructureModel;
    });
}

template <class Signal>
void BuildMode::PassOn(void (IBuildActionMode::*handle)(const Signal& signal)) {
    // Both the flag and the tool are read when a signal arrives, so one subscription serves
    // whichever tool is then in use.
    _subscriptions += _signalBus->Subscribe<Signal>([this, handle](const Signal& signal) {
        if (!_flagCollection->IgnoreInput) (*_currentActionMode.*handle)(signal);
    });
}

bool BuildMode::TryChangeBuildActionMode(std::shared_ptr<IBuildActionMode> mode, std::optional<BlockItem> selected) {
    // Both tools are asked before either is touched, so a refusal leaves the old one running. At
    // the start there is no old one to ask.
    if ((_currentActionMode && !_currentActionMode->CanExit()) || !mode->CanEnter()) return false;
    if (_currentActionMode) _currentActionMode->Exit();
    _currentActionMode = std::move(mode);
    _currentActionMode->Enter();
    _signalBus->Fire(BuildActionChangedSignal{_currentActionMode->ActionType(), _currentActionMode->RenderMode(),
                                              _currentActionMode->ShowLongHold(), selected});
    return true;
}

void BuildMode::SelectBuildActionType(BuildActionType type) {
    if (type != BuildActionType::Edit && type != BuildActionType::Remove) {
        throw ArgumentOutOfRangeException("No button chooses this tool.");
    }
    // A second press on the eraser puts it down.
    const bool isErasing = _currentActionMode == _removeActionMode;
    if (type == BuildActionType::Edit || isErasing) {
        // Edit pressed during edit does nothing, so the tool is not left and entered again. Edit
        // during another tool, or Remove during Remove, leads back to edit.
        if (_currentActionMode != _editActionMode) TryChangeBuildActionMode(_editActionMode);
    } else if (TryChangeBuildActionMode(_removeActionMode)) {
        _alert->Pop(BuildModeTextKeys::RemoveActionModeIntro);
    }
}

void BuildMode::SelectBlockItemToAdd(const BlockItem& item) {
    if (!item.IsSingleBlock()) return;
    const auto& services = _diContainer->Resolve<AddBlockActionMode::Services>();
    // The tool is made for one block key, so another item means a new tool, even when blocks are
    // being added already. The item goes along in the change signal.
    if (TryChangeBuildActionMode(std::make_shared<AddBlockActionMode>(services, item.BlockKey()), item)) {
        _alert->Pop(BuildModeTextKeys::CopyActionModeIntro);
    }
}

void BuildMode::Describe(ComponentRecord<BuildMode>& record) {
    using Self = BuildMode;
    record.Injects<&Self::_diContainer, &Self::_signalBus, &Self::_buildModeModel, &Self::_flagCollection,
                   &Self::_alert, &Self::_inputModel>();
}

namespace {
const RegisterComponent<BuildMode> registeredBuildMode;
}

}
