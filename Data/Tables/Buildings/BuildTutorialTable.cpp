#include "Data/Tables/Buildings/BuildTutorialTable.h"

namespace Nimb::Data {

void BuildTutorialInfo::Step::Describe(Record<Step>& record) {
    record.Field<&Step::Automatic>();
    record.Field<&Step::Description>();
}

void BuildTutorialInfo::Describe(Record<BuildTutorialInfo>& record) {
    record.Field<&BuildTutorialInfo::TutorialTemplate>().With(TV::PatchDataBuildingBlueprint());
    record.Field<&BuildTutorialInfo::Steps>();
    record.Field<&BuildTutorialInfo::RewardItems>();
}

bool BuildTutorialInfo::TryDirect(BuildingBlueprint& blueprint) const {
    if (Steps.size() < blueprint.Steps.size()) return false;
    for (std::size_t i = 0; i < blueprint.Steps.size(); ++i) blueprint.Steps[i].AutoPlay = Steps[i].Automatic;
    return true;
}

const RegisterTable<BuildTutorialTable> registeredBuildTutorialTable("BlockEdit_Tutorial");

}
