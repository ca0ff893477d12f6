/*
 * Shows a ring and a text with how many blocks of one kind are placed in the current step. A new
 * step or another block in hand leads to Refresh, which picks the kind, counts it in the whole
 * step and among the blocks left, and passes the difference to SetProgress. Without a kind the
 * whole widget is switched off.
 */
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockCounter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tweens/Ease.h"
#include "Engine/Tweens/Tween.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"

namespace Nimb::Game {

void SelectedTutorialBlockCounter::OnStart() {
    _subscriptions += _tutorialProgress->OnStepProceed.Subscribe([this] { Refresh(); });
    _subscriptions += _selectedTutorialBlockProvider->OnSelectedBlockChanged.Subscribe([this] { Refresh(); });
    // The events only tell of changes, so the first state has to be drawn here.
    Refresh();
}

// Gives nothing when the step has no blocks left or while the game plays by itself. The first
// check also keeps front() valid.
std::optional<BlockKey> SelectedTutorialBlockCounter::FindKind() const {
    const std::vector<BlockNode>& left = _tutorialProgress->BlocksToPlace();
    if (left.empty() || _tutorialProgress->IsAutoPlaying()) return {};
    return _selectedTutorialBlockProvider->CurrentSelectedBlock().value_or(left.front().BlockKey);
}

void SelectedTutorialBlockCounter::Refresh() {
    const std::optional<BlockKey> kind = FindKind();
    Owner().SetActive(kind.has_value());
    // A new kind starts its ring from empty. For the same kind the ring moves on from where it
    // stands.
    if (kind && kind != _current) {
        _blockMesh->LoadContents(*kind);
        _progress->FillAmount = 0;
    }
    // Also cleared when there is no kind, so the mesh is loaded again when one comes back.
    _current = kind;
    if (!kind) return;
    const auto count = [&](const auto& blocks) {
        return static_cast<int>(std::ranges::count(blocks, *kind, &BlockNode::BlockKey));
    };
    const int all = count(_tutorialProgress->CurrentStep());
    // With 10 of the kind in the step and 4 left, this shows 6 / 10.
    SetProgress(all - count(_tutorialProgress->BlocksToPlace()), all);
}

void SelectedTutorialBlockCounter::SetProgress(int placed, int all) {
    _completeRatio->Text = fmt::format("{} / {}", placed, all);
    // A kind in hand that the step doesn't use gives 0 / 0, which must not be divided.
    const float part = all == 0 ? 0 : static_cast<float>(placed) / static_cast<float>(all);
    // The earlier tween would otherwise go on writing to the same ring.
    Tweens::Kill(*_progress);
    TweenValue<float>([ring = _progress] { return ring->FillAmount; },
                      [ring = _progress](float amount) { ring->FillAmount = amount; }, part, _progressDelay)
        .SetTarget(*_progress)
        .SetEase(Ease::OutCubic);
}

void SelectedTutorialBlockCounter::Describe(ComponentRecord<SelectedTutorialBlockCounter>& record) {
    using Self = SelectedTutorialBlockCounter;
    record.Fields<&Self::_progressDelay, &Self::_progress, &Self::_completeRatio, &Self::_blockMesh>();
    record.Injects<&Self::_selectedTutorialBlockProvider, &Self::_tutorialProgress>();
}

namespace {
const RegisterComponent<SelectedTutorialBlockCounter> registeredSelectedTutorialBlockCounter;
}

}
