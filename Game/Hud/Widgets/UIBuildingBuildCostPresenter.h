#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Hud/Fwd.h"
#include "Game/Rules/Construction/BuildingConstructionChecker.h"

namespace Nimb::Game {

// What a building costs, and why it cannot be built.
class UIBuildingBuildCostPresenter : public Component {
public:
    void LoadContents(const BuildingConstructionSummary& buildingConstructionSummary);
    // True when it cannot be built for a reason that the player has heard of now.
    bool AlertIfNotBuildable() const;
    static void Describe(ComponentRecord<UIBuildingBuildCostPresenter>& record);

private:
    Handle<UIText> _text;
    Handle<Framework::UIElementPrice> _buildCost;
    Handle<SceneObject> _buildCostRoot;
    Optional<TextRepo> _textRepo;
    Optional<Alert> _alert;
    Optional<INotEnoughOpener> _notEnoughOpener;
    BuildingConstructionSummary _constructionSummary;
};

}
