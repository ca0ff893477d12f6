/*
 * Spreads one call over the parts of the studio panel. LoadContents selects the given tab and
 * fills all parts, while Refresh updates them and leaves the tab alone. Tab choices reach the main
 * state machine through the subscription made in OnAwake, with the tab's index as the state, and
 * OnDestroy ends that subscription.
 */
#include "Features/CreatorStudio/Studio/UICreatorStudioBridgePanelPresenter.h"

#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorStudioBridgePanelPresenter> registeredUICreatorStudioBridgePanelPresenter;
}

void UICreatorStudioBridgePanelPresenter::OnAwake() {
    _tabs =
        _tabButtonGroup->OnSelectTab.Subscribe([this](int tab) { _mainFSMController->SetStateWithoutTransition(tab); });
}

void UICreatorStudioBridgePanelPresenter::LoadContents(CreatorStudioTab tab) {
    _tabButtonGroup->SelectTab(static_cast<int>(tab), Framework::Reselection::Forced);
    _bestScorePresenter->LoadContents();
    _blueprintManageButton->Refresh();
    _newAttractionButton->Refresh();
    _creatorRewardButton->LoadContents();
    _creatorLicensePresenter->LoadContents(_recordCollection->ToUserInfoRecord(), *_summary);
}

// Calls Refresh on the best scores, not LoadContents, so the grade counters keep what they show.
// The licence likewise gets the user info without the summary.
void UICreatorStudioBridgePanelPresenter::Refresh() {
    _bestScorePresenter->Refresh();
    _blueprintManageButton->Refresh();
    _newAttractionButton->Refresh();
    _creatorRewardButton->LoadContents();
    _creatorLicensePresenter->LoadContents(_recordCollection->ToUserInfoRecord());
}

void UICreatorStudioBridgePanelPresenter::Describe(ComponentRecord<UICreatorStudioBridgePanelPresenter>& record) {
    using Self = UICreatorStudioBridgePanelPresenter;
    record.Fields<&Self::_tabButtonGroup, &Self::_mainFSMController, &Self::_creatorLicensePresenter,
                  &Self::_bestScorePresenter, &Self::_blueprintManageButton, &Self::_newAttractionButton,
                  &Self::_creatorRewardButton>();
    record.Injects<&Self::_recordCollection, &Self::_summary>();
}

}
