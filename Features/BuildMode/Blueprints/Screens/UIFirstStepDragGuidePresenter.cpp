/*
 * Shows a hand that drags the first block to its place, for a player who has not placed one yet.
 * RunAsync waits for the player's turn, checks that the first step is untouched, dresses the guide
 * and then listens for moves. The first move that ends in a valid placement hides the hand and
 * stops the listening.
 */
#include "Features/BuildMode/Blueprints/Screens/UIFirstStepDragGuidePresenter.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Framework/Widgets/WorldAnchored/Following.h"
#include "Game/Previews/Widgets/UIDragGuidePresenter.h"

namespace Nimb::Game {

Task<> UIFirstStepDragGuidePresenter::RunAsync() {
    if (!*_useGuide) co_return;
    // The lambda holds a Handle, so the wait also ends when this component is gone.
    co_await IfAlive(*this, WaitWhile([guide = Handle(this)] { return guide && !guide->IsPlayersTurn(); }));
    if (!CheckFirstStepCondition()) co_return;
    // It can be dressed only in sight.
    _dragGuide->Owner().SetActive(true);
    SetGuideUI();
    _moves = _signalBus->Subscribe<AfterBlockMoveSignal>([this](const auto&) { HandleOnAfterBlockMove(); });
}

// The game puts up its own part first.
bool UIFirstStepDragGuidePresenter::IsPlayersTurn() const {
    const BuildTutorialProgress& progress = *_buildTutorialProgress;
    return IsActiveAndEnabled() &&
           (progress.IsComplete() || (!progress.IsAutoPlaying() && !progress.BlocksToPlace().empty()));
}

bool UIFirstStepDragGuidePresenter::CheckFirstStepCondition() const {
    const auto& steps = _buildingBlueprint->Steps;
    const auto first = std::ranges::find(steps, false, &BuildingBlueprint::Step::AutoPlay);
    // The first step that the player builds must be the current one with nothing of it placed. If
    // step 0 is laid by the game and step 1 has 4 blocks, this needs index 1 and 4 blocks left;
    // after one is placed, 3 no longer match. A plan of auto steps alone gives false.
    return first != steps.end() && _buildTutorialProgress->CurrentStepIndex() == first - steps.begin() &&
           _buildTutorialProgress->BlocksToPlace().size() == first->BlockNodes.size();
}

void UIFirstStepDragGuidePresenter::SetGuideUI() {
    // Needs at least one block to place, so it runs after the checks in RunAsync.
    const BlockNode& first = _buildTutorialProgress->BlocksToPlace().front();
    _uiFirstBlockMesh->LoadContents(first.BlockKey);
    // The placement is relative to the structure's root, so the root's matrix brings it into the
    // world.
    const Matrix4x4 place = _rootProvider->Get().LocalToWorldMatrix() * first.Placement.CreateTRS();
    _toWorldPos->Init(_toWorldPos->GetTransform(), place.Position());
    _dragGuide->SetPath(*_fromUIPos, _toWorldPos->GetTransform());
}

void UIFirstStepDragGuidePresenter::HandleOnAfterBlockMove() {
    // A move to a spot that is not valid leaves the hand on.
    if (!_collisionStateSystem->IsPlacementValid()) return;
    _dragGuide->Owner().SetActive(false);
    _moves.Dispose();
}

void UIFirstStepDragGuidePresenter::Describe(ComponentRecord<UIFirstStepDragGuidePresenter>& record) {
    using Self = UIFirstStepDragGuidePresenter;
    record.Fields<&Self::_dragGuide, &Self::_uiFirstBlockMesh, &Self::_fromUIPos, &Self::_toWorldPos>();
    record.Injects<&Self::_signalBus, &Self::_buildTutorialProgress, &Self::_rootProvider, &Self::_buildingBlueprint,
                   &Self::_collisionStateSystem, &Self::_useGuide>();
}

namespace {
const RegisterComponent<UIFirstStepDragGuidePresenter> registeredUIFirstStepDragGuidePresenter;
}

}
