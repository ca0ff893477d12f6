/*
 * Shows the conditions of the challenge as rows with a name, a number and a state. OnStart fills
 * the rows and subscribes, after which progress events refresh the states and highlight signals
 * animate the matching rows. A tap starts the guide, whose signals come back to this panel.
 */
#include "Features/BuildMode/CreatorChallenge/UICreatorChallengeBuildModePanelPresenter.h"

#include "Data/Tables/Creators/CreatorChallengeTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildModeConditionBlockGuideProcessor.h"
#include "Features/BuildMode/CreatorChallenge/CreatorChallengeBuildProgress.h"
#include "Features/BuildMode/Editing/Lists/Highlight.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UICreatorChallengeBuildModePanelPresenter::OnStart() {
    const auto& conditions = _progress->Conditions();
    // Rows beyond the conditions are hidden: with 3 rows and 2 conditions the last one goes.
    // Controllers and texts share the index, so both lists have to be in the same order.
    for (std::size_t i = 0; i < _conditionControllers.size(); ++i) {
        _conditionControllers[i]->Owner().SetActive(i < conditions.size());
        if (i >= conditions.size()) continue;
        const std::string name = (*_textRepo)[(*_blockLists)[conditions[i].BlockListKey].Name];
        // For a count of 5 the row reads as the name followed by ×5.
        _conditionTexts[i]->Text = name + " ×" + std::to_string(conditions[i].Count);
    }
    _subscriptions += _progress->OnUpdateComplete.Subscribe([this](bool) { UpdateProgressUI(); });
    _subscriptions += _signalBus->Subscribe<BlockHighlightSignal>(
        [this](const BlockHighlightSignal& signal) { Highlight(signal.Blocks); });
    // Shows the state reached so far, since blocks counted earlier raise no event here.
    UpdateProgressUI();
}

void UICreatorChallengeBuildModePanelPresenter::UpdateProgressUI() {
    const auto& conditions = _progress->Conditions();
    for (std::size_t i = 0; i < std::min(conditions.size(), _conditionControllers.size()); ++i) {
        // State 1 stands for a condition that is met, 0 for one that is not.
        _conditionControllers[i]->SetStateWithoutTransition(_progress->CheckComplete(conditions[i]) ? 1 : 0);
    }
}

void UICreatorChallengeBuildModePanelPresenter::Highlight(const std::vector<BlockKey>& blocks) const {
    const auto& conditions = _progress->Conditions();
    for (std::size_t i = 0; i < std::min(conditions.size(), _conditionControllers.size()); ++i) {
        // The signal carries blocks and no condition, so a row is found by comparing whole lists,
        // order included. Blocks that match no condition highlight nothing.
        const bool isMeant = (*_blockLists)[conditions[i].BlockListKey].BlockKeys == blocks;
        if (isMeant) PlayHighlight(_conditionControllers[i]->GetTransform());
    }
}

void UICreatorChallengeBuildModePanelPresenter::HandleOnClickProgressUI() { _guideProcessor->Start(); }

void UICreatorChallengeBuildModePanelPresenter::Describe(
    ComponentRecord<UICreatorChallengeBuildModePanelPresenter>& record) {
    using Self = UICreatorChallengeBuildModePanelPresenter;
    record.Fields<&Self::_conditionControllers, &Self::_conditionTexts>();
    // These are the pointers that OnStart and the handlers use without a check, so they have to be
    // injected before.
    record.Injects<&Self::_progress, &Self::_guideProcessor, &Self::_blockLists, &Self::_textRepo, &Self::_signalBus>();
    record.Operations<&Self::HandleOnClickProgressUI>();
}

namespace {
const RegisterComponent<UICreatorChallengeBuildModePanelPresenter> registeredUICreatorChallengeBuildModePanelPresenter;
}

}
