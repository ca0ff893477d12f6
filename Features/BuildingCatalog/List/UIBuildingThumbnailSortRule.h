#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Game {

// The order of the player's blueprints, which he chooses from a list. The newest come first until he does.
class UIBuildingThumbnailSortRule : public Component {
public:
    Event<BlueprintItemSortType> OnRuleChanged;

    // The entries of the list stand for the orders.
    void SelectRule(int index);
    void OnAwake() override;
    static void Describe(ComponentRecord<UIBuildingThumbnailSortRule>& record);

private:
    Handle<Framework::UIDropdown> _dropdown;
};

}
