/*
 * Writes the block count of a structure as text and leaves the ground size to the size presenter.
 */
#include "Features/Profiles/Visits/Attractions/UIBlueprintSimpleInfoPresenter.h"

#include "Base/Records/StructureModel.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"

namespace Nimb::Game {

void UIBlueprintSimpleInfoPresenter::LoadContents(const BuildingKey& buildingKey, const StructureModel& structure) {
    // An attraction without a structure arrives as a default StructureModel and takes the same
    // path.
    _totalBlockCountText->Text = std::to_string(structure.Count());
    // The size follows from the building key alone, not from the structure.
    _size->LoadContents(buildingKey, UIBuildingSizePresenter::Tooltip::Hidden);
}

void UIBlueprintSimpleInfoPresenter::Describe(ComponentRecord<UIBlueprintSimpleInfoPresenter>& record) {
    using Self = UIBlueprintSimpleInfoPresenter;
    record.Fields<&Self::_totalBlockCountText, &Self::_size>();
}

namespace {
const RegisterComponent<UIBlueprintSimpleInfoPresenter> registeredUIBlueprintSimpleInfoPresenter;
}

}
