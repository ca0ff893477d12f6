#pragma once

#include "Features/CreatorStudio/Grades/UICreatorRewardButtonPresenter.h"
#include "Features/CreatorStudio/Studio/UICreatorBlueprintBestScorePresenter.h"
#include "Features/CreatorStudio/Studio/UIStudioButtons.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"

namespace Nimb::Game {

enum class CreatorStudioTab;

// The player as a creator: his licence and what it brings next, his best blueprints, and the ways to old ones and to a
// new one. Beside all that stand the games that he makes, of which some other feature knows.
class UICreatorStudioBridgePanelPresenter : public Component, public Framework::IPanelRefresh {
public:
    void LoadContents(CreatorStudioTab tab);
    void Refresh() override;
    void OnAwake() override;
    void OnDestroy() override { _tabs.Dispose(); }
    static void Describe(ComponentRecord<UICreatorStudioBridgePanelPresenter>& record);

private:
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _mainFSMController;
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<UICreatorBlueprintBestScorePresenter> _bestScorePresenter;
    Handle<UIBlueprintManageButtonPresenter> _blueprintManageButton;
    Handle<UIBuildNewAttractionButtonPresenter> _newAttractionButton;
    Handle<UICreatorRewardButtonPresenter> _creatorRewardButton;
    const RecordCollection* _recordCollection = nullptr;
    const CreatorBlueprintSummaryRecord* _summary = nullptr;
    Subscription _tabs;
};

}
