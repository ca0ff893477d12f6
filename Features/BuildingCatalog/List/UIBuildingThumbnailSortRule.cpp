/*
 * Turns the player's choice in a dropdown into an order of blueprints and passes it on through
 * OnRuleChanged.
 */
#include "Features/BuildingCatalog/List/UIBuildingThumbnailSortRule.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Selection/UIDropdown.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBuildingThumbnailSortRule> registeredUIBuildingThumbnailSortRule;
}

void UIBuildingThumbnailSortRule::OnAwake() {
    _dropdown->OnValueChanged.AddListener(*this, &UIBuildingThumbnailSortRule::SelectRule);
}
// The index is cast unchecked, so the dropdown's entries must stand in the order of the
// BlueprintItemSortType values.
void UIBuildingThumbnailSortRule::SelectRule(int index) { OnRuleChanged(static_cast<BlueprintItemSortType>(index)); }
void UIBuildingThumbnailSortRule::Describe(ComponentRecord<UIBuildingThumbnailSortRule>& record) {
    record.Fields<&UIBuildingThumbnailSortRule::_dropdown>();
}

}
