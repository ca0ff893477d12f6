#include "Data/Tables/Buildings/BuildTutorialTable.h"

namespace Nimb::Data {

void BuildTutorialInfo::Step::Describe(Record<Step>& record) {
    record.Field("Automatic", &Step::Automatic);
    record.Field("Description", &Step::Description);
}

void BuildTutorialInfo::Describe(Record<BuildTutorialInfo>& record) {
    record.Field("TutorialTemplate", &BuildTutorialInfo::TutorialTemplate).With(TV::PatchDataBuildingBlueprint());
    record.Field("Steps", &BuildTutorialInfo::Steps);
    record.Field("RewardItems", &BuildTutorialInfo::RewardItems);
}

const RegisterTable<BuildTutorialTable> registeredBuildTutorialTable(59, "BlockEdit_Tutorial");

}
