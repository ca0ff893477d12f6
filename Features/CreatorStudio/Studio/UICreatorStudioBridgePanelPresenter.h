#pragma once

#include "Features/CreatorStudio/Grades/UICreatorRewardButtonPresenter.h"
#include "Features/CreatorStudio/Studio/UICreatorBlueprintBestScorePresenter.h"
#include "Features/CreatorStudio/Studio/UIStudioButtons.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"

namespace Nimb::Game {

// The player as a creator: his licence and what it brings next, his best blueprints, and the ways to old ones and to a
// new one.
class UICreatorStudioBridgePanelPresenter : public Component, public Framework::IPanelRefresh {
public:
    void LoadContents();
    void Refresh() override;
    static void Describe(ComponentRecord<UICreatorStudioBridgePanelPresenter>& record);

private:
    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<UICreatorBlueprintBestScorePresenter> _bestScorePresenter;
    Handle<UIBlueprintManageButtonPresenter> _blueprintManageButton;
    Handle<UIBuildNewAttractionButtonPresenter> _newAttractionButton;
    Handle<UICreatorRewardButtonPresenter> _creatorRewardButton;
    const RecordCollection* _recordCollection = nullptr;
    const CreatorBlueprintSummaryRecord* _summary = nullptr;
};

}
