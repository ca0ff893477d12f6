/*
 * Describes and registers the levels of the player's home and finds the building template that
 * holds for a level.
 */
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"

namespace Nimb::Data {

void PlayerHomeLevelInfo::Describe(Record<PlayerHomeLevelInfo>& record) {
    using Self = PlayerHomeLevelInfo;
    record.Field<&Self::Level>().With(TV::Required());
    record.Fields<&Self::RewardItems, &Self::GreenEssencePurchasePerCrystal, &Self::MajorLevel>();
    record.Field<&Self::UserCondition>().With(TV::ArrayCount(5));
    record.Field<&Self::CollectingCondition>().With(TV::ArrayCount(4));
    record.Field<&Self::BuildTimeSec>().With(TV::Required());
    record.Field<&Self::BuildingTemplate>().With(TV::PatchDataBuildingTemplate());
}

// Goes down from the level to the nearest row that names a template: if only levels 1 and 3 name
// one, level 5 gets that of level 3. When no row on the way has one, it logs an error and returns
// whatever the first row holds.
const std::string& PlayerHomeLevelTable::GetCurrentBuildingTemplate(Level level) const {
    for (int index = level.ToIndex(); index >= 0; --index) {
        const std::string& found = RowList::operator[](index).BuildingTemplate;
        if (!found.empty()) return found;
    }
    DebugLogger("PlayerHomeLevelTable")
        .Error(level.ToString() + "에 맞는 빌딩 템플릿을 찾을 수 없습니다. 가장 낮은 레벨의 템플릿을 사용합니다.");
    return RowList::operator[](0).BuildingTemplate;
}

const RegisterTable<PlayerHomeLevelTable> registeredPlayerHomeLevelTable("Player_HomeLevel");

}
