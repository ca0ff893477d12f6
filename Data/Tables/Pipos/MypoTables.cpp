#include "Data/Tables/Pipos/MypoTables.h"

namespace Nimb::Data {

void MypoAnimationInfo::UsedInInfo::Describe(Record<UsedInInfo>& record) {
    record.Field<&UsedInInfo::MultiPlay>();
    record.Field<&UsedInInfo::CityTour>();
}

void MypoAnimationInfo::Describe(Record<MypoAnimationInfo>& record) {
    record.Field<&MypoAnimationInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&MypoAnimationInfo::Animation>().With(TV::PipoAnimationState(), TV::Required());
    record.Field<&MypoAnimationInfo::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Field<&MypoAnimationInfo::UsedIn>().With(TV::Required());
    record.Field<&MypoAnimationInfo::Unlockable>();
}

MypoAnimationTable::MypoAnimationTable(std::vector<MypoAnimationInfo> rows) : DictionaryTable(std::move(rows)) {
    for (const MypoAnimationInfo& row : *this) {
        if (row.Unlockable && row.UsedIn.MultiPlay) _multiPlayAnimations.push_back(&row);
        if (row.Unlockable && row.UsedIn.CityTour) _cityTourAnimations.push_back(&row);
    }
}

MypoAnimationInfo MypoAnimationTable::CreateErrorInfo(MypoAnimationKey) {
    MypoAnimationInfo info;
    info.Animation = "Error";
    info.Icon = "Error_Item";
    return info;
}

void MypoPresetInfo::Describe(Record<MypoPresetInfo>& record) {
    record.Field<&MypoPresetInfo::Key>().With(TV::Key());
    record.Field<&MypoPresetInfo::Appearance>();
}

void MypoSettings::Describe(Record<MypoSettings>& record) {
    record.Field<&MypoSettings::DefaultAppearance>();
    record.Field<&MypoSettings::TourPose>();
    record.Field<&MypoSettings::DefaultCostumeSkinColorKey>().With(TV::TableKeyRef<PipoSkinColorTable>());
    record.Field<&MypoSettings::FirstMypoPresetAnimation>().With(TV::PipoAnimationState());
}

const RegisterTable<MypoPresetTable> registeredMypoPresetTable("Mypo_Preset");
const RegisterTable<MypoAnimationTable> registeredMypoAnimationTable("Mypo_Animation");
const RegisterSettingsRecord<MypoSettings> registeredMypoSettings("Mypo_Setting");

}
