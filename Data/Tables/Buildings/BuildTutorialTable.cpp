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

const RegisterTable<BuildTutorialTable> registeredBuildTutorialTable("BlockEdit_Tutorial");

}
