/*
 * Describes the build tutorials and carries their automatic steps over to a blueprint, pairing the
 * steps by position.
 */
#include "Data/Tables/Buildings/BuildTutorialTable.h"

namespace Nimb::Data {

void BuildTutorialInfo::Step::Describe(Record<Step>& record) {
    using Self = Step;
    record.Fields<&Self::Automatic, &Self::Description>();
}

void BuildTutorialInfo::Describe(Record<BuildTutorialInfo>& record) {
    using Self = BuildTutorialInfo;
    record.Field<&Self::TutorialTemplate>().With(TV::PatchDataBuildingBlueprint());
    record.Fields<&Self::Steps, &Self::RewardItems>();
}

bool BuildTutorialInfo::TryDirect(BuildingBlueprint& blueprint) const {
    // Checked before anything is written, so a blueprint is never changed halfway. Spare tutorial
    // steps are ignored: with 5 for a blueprint of 3, the first 3 count.
    if (Steps.size() < blueprint.Steps.size()) return false;
    for (std::size_t i = 0; i < blueprint.Steps.size(); ++i) blueprint.Steps[i].AutoPlay = Steps[i].Automatic;
    return true;
}

const RegisterTable<BuildTutorialTable> registeredBuildTutorialTable("BlockEdit_Tutorial");

}
