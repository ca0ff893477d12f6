/*
 * Shows the progress bar with its dots, the step's number and a row of cells for the blocks that
 * the step uses. A step that proceeds moves the bar and rebuilds _blocks in UpdateItems, and
 * RefreshItems then copies _blocks into the cells by index. A change of the selected block needs
 * only the second half, since it alters how cells look but not what is left. Dragging a special
 * block that the player lacks brings up a warning while the finger is over the list.
 */
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialProcessPresenter.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tweens/Tween.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialItemCell.h"
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialStepDot.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"

namespace Nimb::Game {

void UIBuildTutorialProcessPresenter::OnStart() {
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        // Captures the index and reads _blocks when the drag begins, so the cell needs no new
        // handler when its block changes. The signal carries the plan's own key, even where the
        // cell shows a replacement.
        _cells[i]->OnDragOut = [this, i](const DragStream& drag) {
            _signalBus->Fire(BeginBlockDragSignal{drag, _blocks[i].BlockKey});
        };
    }
    _warningTooltip->SetActive(false);
    _subscriptions += _progress->OnStepProceed.Subscribe([this] { HandleOnStepProceed(); });
    _subscriptions += _selectedTutorialBlockProvider->OnSelectedBlockChanged.Subscribe([this] { RefreshItems(); });
    _subscriptions +=
        _signalBus->Subscribe<BlockDragSignal>([this](const BlockDragSignal& signal) { HandleBlockDrag(signal); });
    // The dots must exist before ShowStep, which sets their state. The bar starts at its value
    // without a tween.
    SpawnDotsForEachSteps();
    ShowStep();
    SetProgress(_progress->CurrentProgressRatio());
    UpdateItems();
}

void UIBuildTutorialProcessPresenter::HandleOnStepProceed() {
    constexpr float progressDelay = 0.3f;
    ShowStep();
    // Ends a tween that is still running, or two would write the same bar. The new one starts from
    // the fill reached so far, and SetTarget ties it to the bar so that this call can find it.
    Tweens::Kill(*_progressBar);
    TweenValue<float>([bar = _progressBar] { return bar->FillAmount; }, [this](float ratio) { SetProgress(ratio); },
                      _progress->CurrentProgressRatio(), progressDelay)
        .SetTarget(*_progressBar);
    UpdateItems();
}

void UIBuildTutorialProcessPresenter::SpawnDotsForEachSteps() {
    for (const auto& [ratio, step] : _progress->CalculateEachStepRatio()) {
        SceneObject& dot = Templates::Instantiate(*_stepDot, &*_progressBarArea, *_diContainer);
        // Both anchors at the same point tie the dot to a share of the area's width: a ratio of
        // 0.25 puts it a quarter of the way along, however wide the area is.
        dot.GetRectTransform().SetAnchorMin({ratio, 0.5f});
        dot.GetRectTransform().SetAnchorMax({ratio, 0.5f});
        _stepDots.emplace_back(*dot.GetComponent<UIBuildTutorialStepDot>());
        _stepDots.back()->StepIndex = step;
    }
}

void UIBuildTutorialProcessPresenter::ShowStep() {
    _stepText->Text = FormatText((*_textRepo)[BuildModeTextKeys::StepText], _progress->CalculateCurrentDisplayStep());
    for (const auto& dot : _stepDots) dot->SetState(_progress->CurrentStepIndex());
}

void UIBuildTutorialProcessPresenter::SetProgress(float progressRatio) {
    _progressBar->FillAmount = progressRatio;
    // The cast cuts off the fraction: 2 of 6 blocks give 33, and 0.995 gives 99.
    _text->Text = FormatText((*_textRepo)[BuildModeTextKeys::TutorialProgress], static_cast<int>(progressRatio * 100));
}

void UIBuildTutorialProcessPresenter::UpdateItems() {
    if (_progress->IsAutoPlaying()) {
        // The player has done his part.
        for (Item& item : _blocks) item.Left = 0;
    } else {
        _blocks.clear();
        for (const Base::BlockKey key : _progress->CurrentStepBlocks(_cells.size())) {
            // A block that is done stays in the list with 0. If two cubes and a lamp are still to
            // be placed, the entries are 2 and 1.
            const auto left = std::ranges::count(_progress->BlocksToPlace(), key, &BlockNode::BlockKey);
            _blocks.push_back({key, static_cast<int>(left)});
        }
    }
    RefreshItems();
}

void UIBuildTutorialProcessPresenter::RefreshItems() {
    _listRectTransform->Owner().SetActive(!_blocks.empty());
    // Runs over the cells, so blocks beyond the last cell are not shown and cells beyond the last
    // block are hidden.
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->Owner().SetActive(i < _blocks.size());
        if (i < _blocks.size()) ShowItem(*_cells[i], _blocks[i]);
    }
}

void UIBuildTutorialProcessPresenter::ShowItem(UIBuildTutorialItemCell& cell, const Item& item) const {
    const bool isHeld = _selectedTutorialBlockProvider->CurrentSelectedBlock() == item.BlockKey;
    const bool isReplacement = IsMissing(item.BlockKey);
    cell.LoadContents(isReplacement ? (*_blockDetailTable)[item.BlockKey].AltBlockKey : item.BlockKey,
                      {.IsSelected = _progress->NextBlock() == BlockItem(item.BlockKey),
                       .IsReplacement = isReplacement,
                       .IsComplete = item.Left == 0,
                       .HoldingCount = std::max(item.Left - isHeld, 0)});
}

bool UIBuildTutorialProcessPresenter::IsMissing(Base::BlockKey block) const {
    // An ordinary block never counts as missing, whatever the inventory says.
    return (*_blockDetailTable)[block].IsSpecialBlock() && !Has(*_blockInventory, block);
}

void UIBuildTutorialProcessPresenter::HandleBlockDrag(const BlockDragSignal& signal) {
    if (!IsMissing(signal.BlockItem.BlockKey())) return;
    // The second function runs when the drag ends and hides the tooltip, even if the finger was
    // still over the list. Storing the subscription replaces that of the drag before.
    _drag = signal.DragObservable->Subscribe(
        {[this](PointerEventData* finger) { _warningTooltip->SetActive(IsHover(*finger)); },
         [this] { _warningTooltip->SetActive(false); }});
}

bool UIBuildTutorialProcessPresenter::IsHover(const PointerEventData& finger) const {
    // The rect is in the list's own coordinates, so the finger goes from screen to world and then
    // into the list's space. Depth plays no part in the test.
    const Vector3 place = _listRectTransform->InverseTransformPoint(
        finger.PressCamera()->ScreenToWorldPoint({finger.Position.x, finger.Position.y, 0}));
    return _listRectTransform->GetRect().Contains({place.x, place.y});
}

void UIBuildTutorialProcessPresenter::Describe(ComponentRecord<UIBuildTutorialProcessPresenter>& record) {
    using Self = UIBuildTutorialProcessPresenter;
    record.Fields<&Self::_stepText, &Self::_text, &Self::_progressBar, &Self::_progressBarArea, &Self::_stepDot,
                  &Self::_warningTooltip, &Self::_listRectTransform, &Self::_cells>();
    record.Injects<&Self::_diContainer, &Self::_progress, &Self::_selectedTutorialBlockProvider, &Self::_blockInventory,
                   &Self::_blockDetailTable, &Self::_textRepo, &Self::_signalBus>();
}

namespace {
const RegisterComponent<UIBuildTutorialProcessPresenter> registeredUIBuildTutorialProcessPresenter;
}

}
