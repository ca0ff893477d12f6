#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialPanelPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialItemCell.h"
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialStepDot.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

void UIBuildTutorialPanelPresenter::OnStart() {
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->OnDragOut = [this, i](const DragStream& drag) {
            _signalBus->Fire(BeginBlockDragSignal{drag, _progress->CurrentStepBlocks()[i]});
        };
    }
    _subscriptions += _progress->OnStepProceed.Subscribe([this] { HandleOnStepProceed(); });
    _subscriptions += _signalBus->Subscribe<BeginSkipBlueprintSignal>([this](const auto&) { _list->SetActive(false); });
    _preview->SetActive(false);
    SpawnDotsForEachSteps();
    HandleOnStepProceed();
}

void UIBuildTutorialPanelPresenter::OpenPreview() {
    _blockSelection->UndoUntilDeselect();
    const bool isOpen = _preview->IsActiveSelf();
    _content->SetActive(isOpen);
    _preview->SetActive(!isOpen);
}

void UIBuildTutorialPanelPresenter::HandleOnStepProceed() {
    SetProgress();
    UpdateItems();
    UpdateSkipPrice();
}

void UIBuildTutorialPanelPresenter::SetProgress() {
    const float ratio = _progress->CurrentProgressRatio();
    _stepText->Text = FormatText((*_textRepo)[BuildModeTextKeys::StepText], _progress->CalculateCurrentDisplayStep());
    _percentage->Text = FormatText((*_textRepo)[BuildModeTextKeys::TutorialProgress], static_cast<int>(ratio * 100));
    _progressBar->FillAmount = ratio;
    for (const auto& dot : _stepDots) dot->SetState(_progress->CurrentStepIndex());
}

void UIBuildTutorialPanelPresenter::SpawnDotsForEachSteps() {
    for (const auto& [ratio, step] : _progress->CalculateEachStepRatio()) {
        SceneObject& dot = Templates::Instantiate(*_stepDot, &*_progressBarArea, *_diContainer);
        dot.GetRectTransform().SetAnchorMin({ratio, 0.5f});
        dot.GetRectTransform().SetAnchorMax({ratio, 0.5f});
        _stepDots.emplace_back(*dot.GetComponent<UIBuildTutorialStepDot>());
        _stepDots.back()->StepIndex = step;
    }
}

int UIBuildTutorialPanelPresenter::CountLeft(BlockKey key) const {
    return static_cast<int>(std::ranges::count(_progress->BlocksToPlace(), key, &BlockNode::BlockKey));
}

void UIBuildTutorialPanelPresenter::UpdateItems() {
    // The game needs none.
    const std::size_t count = _progress->IsAutoPlaying() ? 0 : _progress->CurrentStepBlocks().size();
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->Owner().SetActive(i < count);
        if (i >= count) continue;
        const BlockKey key = _progress->CurrentStepBlocks()[i];
        _cells[i]->LoadContents(key, CountLeft(key), _progress->NextBlock() == BlockItem(key));
    }
}

void UIBuildTutorialPanelPresenter::UpdateSkipPrice() {
    _skipButtonRoot->SetActive(!_progress->IsComplete());
    const Crystal price = _resultApplier->CalculateSkipPrice(_progress->CalculateLeftSubstepCount());
    _skipPrice->Set(price > Crystal::Zero ? price.ToString() : (*_textRepo)[TermTextKeys::BuyFree],
                    Model::WalletRecordUtils::CheckPrice(*_walletRecord, price));
}

void UIBuildTutorialPanelPresenter::Describe(ComponentRecord<UIBuildTutorialPanelPresenter>& record) {
    using Self = UIBuildTutorialPanelPresenter;
    record.Field<&Self::_stepText>();
    record.Field<&Self::_percentage>();
    record.Field<&Self::_progressBar>();
    record.Field<&Self::_progressBarArea>();
    record.Field<&Self::_stepDot>();
    record.Field<&Self::_list>();
    record.Field<&Self::_cells>();
    record.Field<&Self::_content>();
    record.Field<&Self::_preview>();
    record.Field<&Self::_skipButtonRoot>();
    record.Field<&Self::_skipPrice>();
    record.Inject(&Self::_diContainer);
    record.Inject(&Self::_progress);
    record.Inject(&Self::_blockSelection);
    record.Inject(&Self::_resultApplier);
    record.Inject(&Self::_signalBus);
    record.Inject(&Self::_textRepo);
    record.Inject(&Self::_walletRecord);
    record.Operation("OpenPreview", &Self::OpenPreview);
}

namespace {
const RegisterComponent<UIBuildTutorialPanelPresenter> registeredUIBuildTutorialPanelPresenter;
}

}
