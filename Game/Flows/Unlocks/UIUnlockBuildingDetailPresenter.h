#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Game/Flows/Unlocks/UIPagedPopup.h"
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"

namespace Nimb::Game {

struct IBuildingUnlockConditionChecker;

class UIUnlockBuildingDetailPresenter : public UIPagedPopup {
public:
    void LoadContents(std::vector<UnlockBuildingDetailPopupOpener::Building> buildings);
    // Leads to where the building is built.
    void ClickBuildButton();
    static void Describe(ComponentRecord<UIUnlockBuildingDetailPresenter>& record);

private:
    void Show(int index) override;
    // Some kinds of buildings are shown before the player may build any.
    bool CanBuild(const BuildingKey& building) const;

    // What it says of the building is up to the template.
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Handle<Framework::SimpleFSMController> _badgeFSMController;
    Handle<Framework::SimpleFSMController> _unlockTypeSimpleFSMController;
    // One of them is seen.
    Handle<SceneObject> _buildButton, _notYet;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    Optional<IBuildingCatalogOpener> _buildingCatalogOpener;
    Optional<const IBuildingUnlockConditionChecker> _unlockConditions;
    Framework::Alert* _alert = nullptr;
    std::vector<UnlockBuildingDetailPopupOpener::Building> _buildings;
};

}
