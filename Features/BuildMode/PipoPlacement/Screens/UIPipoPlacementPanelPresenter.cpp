/*
 * Runs the step between finding a place for a mannequin and keeping it. A confirm signal starts a
 * flow that takes the selected group, shows its representative close up while a Pipo is chosen,
 * and then either confirms the selection or opens the edit wheel again. What the close-up changes
 * is held by scoped subscriptions, so it is undone before either ending runs.
 */
#include "Features/BuildMode/PipoPlacement/Screens/UIPipoPlacementPanelPresenter.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/PipoPlacement/Camera/UIFocusBlockCameraController.h"
#include "Features/BuildMode/PipoPlacement/Screens/UIPipoAppearanceSelect.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

namespace {

// The values serve as state numbers of _fsmController, 0 for placement and 1 for appearance, so
// their order must match the states set up there.
enum PanelPart { PlacementPart, AppearancePart };

}

void UIPipoPlacementPanelPresenter::OnStart() {
    _buildingTitle->LoadContents(*_segmentRecord);
    _fsmController->SetStateWithoutTransition(PlacementPart);
    _confirmation = _signalBus->Subscribe<BlockPlacementConfirmSignal>(
        [this](const auto&) { _choosing.Run([this] { return ChooseAppearanceAsync(); }); });
}

Subscription UIPipoPlacementPanelPresenter::ShowCloseUp(Entity mannequin) {
    _editWheelWidgetProvider->Get()->CloseWithoutCallback();
    _signalBus->Fire(MagnetRenderModeChangedSignal{MagnetRenderMode::None});
    _fsmController->TransitionToState(AppearancePart);
    _cameraController->Link(mannequin);
    // Goes by a Handle and not by this, since the subscription can end after the panel is gone.
    // Then there is nothing left to put back.
    return Subscription([panel = Handle(this)] {
        if (!panel) return;
        panel->_fsmController->TransitionToState(PlacementPart);
        panel->_cameraController->Unlink();
        panel->_signalBus->Fire(MagnetRenderModeChangedSignal{MagnetRenderMode::Deco});
    });
}

Task<> UIPipoPlacementPanelPresenter::ChooseAppearanceAsync() {
    const BlockGroup::Pointer group = _blockGroupSystem->Selected();
    // A confirm signal may come with nothing selected or with the group at an invalid place. The
    // flow ends before anything on the screen has changed.
    if (!group || !_blockSelection->IsValidPlacement()) co_return;
    const Entity mannequin = group->Representative();
    bool isConfirmed = false;
    {
        // Both end at the closing brace in reverse order: first the close-up is undone, then taps
        // on the world count again.
        const Subscription taps = HoldFlag(_flagCollection->IgnoreWorldTap, *this);
        const Subscription closeUp = ShowCloseUp(mannequin);
        const EditedBlockId id = _blockPropertyGetter->GetBlockComponent(mannequin).BlockId;
        isConfirmed = co_await IfAlive(*this, _appearanceSelect->OpenAsync(id));
    }
    if (isConfirmed) {
        _blockSelection->ConfirmAndDeselect();
    } else {
        // ShowCloseUp has closed the wheel, and ending the close-up doesn't reopen it. A choice
        // that was called off therefore has to bring it back here.
        _editWheelWidgetProvider->Get()->OpenWithTarget(group);
    }
}

void UIPipoPlacementPanelPresenter::Describe(ComponentRecord<UIPipoPlacementPanelPresenter>& record) {
    using Self = UIPipoPlacementPanelPresenter;
    record.Fields<&Self::_buildingTitle, &Self::_fsmController, &Self::_appearanceSelect, &Self::_cameraController>();
    record.Injects<&Self::_segmentRecord, &Self::_blockSelection, &Self::_blockGroupSystem, &Self::_blockPropertyGetter,
                   &Self::_signalBus, &Self::_flagCollection, &Self::_editWheelWidgetProvider>();
}

namespace {
const RegisterComponent<UIPipoPlacementPanelPresenter> registeredUIPipoPlacementPanelPresenter;
}

}
