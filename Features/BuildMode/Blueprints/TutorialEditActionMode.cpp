/*
 * Confirms the block in hand once it stands in a valid place, then moves the lesson on. Move and
 * rotate signals and the confirm button all lead to TryPrepareAnotherBlock, which snaps and
 * confirms the block, awaits the flow that follows and lets the progress advance. A drag only
 * fires an interrupt signal when the place is valid. The subscriptions last from Enter to Exit.
 */
#include "Features/BuildMode/Blueprints/TutorialEditActionMode.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAfterBlockConfirmFlow.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/BuildTutorialValidityChecker.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"

namespace Nimb::Game {

void TutorialEditActionMode::Enter() {
    SignalBus& signals = _services.Signals;
    _subscriptions += signals.Subscribe<AfterBlockMoveSignal>([this](const auto&) { TryPrepareAnotherBlock(); });
    _subscriptions += signals.Subscribe<AfterBlockRotateSignal>([this](const auto&) { TryPrepareAnotherBlock(); });
    _subscriptions += signals.Subscribe<AfterBlockMoveByDragSignal>([this](const auto&) {
        if (_services.CollisionState.IsPlacementValid()) _services.Signals.Fire(BlockDragInterruptSignal());
    });
}

// Callers do not await this task, so the mode can go away while it runs. Each wait is therefore
// tied to this object by IfAlive.
Task<> TutorialEditActionMode::TryPrepareAnotherBlock() {
    const std::optional<BlockKey> placed = TryConfirmAndDeselect();
    if (!placed) co_return;
    BuildTutorialProgress& progress = _services.Progress;
    BuildTutorialAfterBlockConfirmFlow& flow = _services.AfterBlockConfirmFlow;
    co_await IfAlive(*this, flow.AfterBlockConfirmAsync(*placed));
    co_await IfAlive(*this, progress.TryProceedStep());
    // Hidden blocks are placed one round after another, and each round may finish a step. The loop
    // ends when no block is next or when a round reports false. The check for a next block comes
    // first, so the flow is not asked without one.
    while (progress.NextBlock() && co_await IfAlive(*this, flow.PlaceHiddenBlocksAsync())) {
        co_await IfAlive(*this, progress.TryProceedStep());
    }
}

std::optional<BlockKey> TutorialEditActionMode::TryConfirmAndDeselect() {
    const BlockGroup::Pointer group = _services.Model.Groups().Selected();
    // Without a selection, or in an invalid place, nothing changes and the caller stops.
    if (!group || !_services.CollisionState.IsPlacementValid()) return {};
    // Lives until the return, so the snap and the confirmation fall into the same scope.
    const BuildCommandScope record(_services.Recorder);
    const Entity block = group->Representative();
    const BlockKey key = _services.Getter.GetBlockComponent(block).Key;
    // Has to come before the confirmation, while the block is still selected.
    Snap(block);
    _services.Selection.ConfirmAndDeselect();
    // The node is read again here, so the effect appears where the block stands after the snap.
    ShowSpending(NodeOf(_services.Getter, block));
    return key;
}

void TutorialEditActionMode::ShowSpending(const BlockNode& block) const {
    const BlockDetailInfo& detail = _services.Blocks[block.BlockKey];
    if (!detail.IsSpecialBlock()) return;
    // The position in the structure is turned into a world position first, and then into one on
    // the screen.
    const Vector3 place = _services.Root.Get().TransformPoint(block.Placement.Pos.ToUnit());
    _services.SpendSpecialBlockEffectPlayer.Play(detail, 1,
                                                 _services.CameraTranslator.WorldPositionToUIPosition(place));
}

void TutorialEditActionMode::Snap(Entity block) {
    const BlockNode node = NodeOf(_services.Getter, block);
    const std::optional<BlockNode> exact = _services.Progress.TryGetExactPlacement(node);
    // A block that matches nothing in the plan stays where it is, and one that already stands
    // exactly is not moved again.
    if (!exact || *exact == node) return;
    _services.Model.ForceMove(
        _services.Getter.GetBlockComponent(block).BlockId,
        BlockTransform::FromPlacement(exact->Placement, ToGeometry(_services.Getter.GetBlockGeometry(block))));
}

}
