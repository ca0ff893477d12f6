/*
 * Describes the rows for the player's own Pipo, with the checks that their fields must pass, and
 * sorts the unlockable animations by where they are used. The sorting happens once, as the table
 * is built, so the getters only hand out finished lists.
 */
#include "Data/Tables/Pipos/MypoTables.h"

namespace Nimb::Data {

void MypoAnimationInfo::UsedInInfo::Describe(Record<UsedInInfo>& record) {
    using Self = UsedInInfo;
    record.Fields<&Self::MultiPlay, &Self::CityTour>();
}

void MypoAnimationInfo::Describe(Record<MypoAnimationInfo>& record) {
    using Self = MypoAnimationInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::Animation>().With(TV::PipoAnimationState(), TV::Required());
    record.Field<&Self::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Field<&Self::UsedIn>().With(TV::Required());
    record.Fields<&Self::Unlockable>();
}

MypoAnimationTable::MypoAnimationTable(std::vector<MypoAnimationInfo> rows) : DictionaryTable(std::move(rows)) {
    // The lists point into the table's own rows, so those must stay where they are. An unlockable
    // row with both uses goes into both lists; one that is not unlockable goes into neither.
    for (const MypoAnimationInfo& row : *this) {
        if (row.Unlockable && row.UsedIn.MultiPlay) _multiPlayAnimations.push_back(&row);
        if (row.Unlockable && row.UsedIn.CityTour) _cityTourAnimations.push_back(&row);
    }
}

MypoAnimationInfo MypoAnimationTable::CreateErrorInfo(MypoAnimationKey) {
    // The key is not copied in, and Unlockable and both uses stay false.
    MypoAnimationInfo info;
    info.Animation = "Error";
    info.Icon = "Error_Item";
    return info;
}

void MypoPresetInfo::Describe(Record<MypoPresetInfo>& record) {
    using Self = MypoPresetInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::Appearance>();
}

void MypoSettings::Describe(Record<MypoSettings>& record) {
    using Self = MypoSettings;
    record.Fields<&Self::DefaultAppearance, &Self::TourPose>();
    record.Field<&Self::DefaultCostumeSkinColorKey>().With(TV::TableKeyRef<PipoSkinColorTable>());
    record.Field<&Self::FirstMypoPresetAnimation>().With(TV::PipoAnimationState());
}

const RegisterTable<MypoPresetTable> registeredMypoPresetTable("Mypo_Preset");
const RegisterTable<MypoAnimationTable> registeredMypoAnimationTable("Mypo_Animation");
const RegisterSettingsRecord<MypoSettings> registeredMypoSettings("Mypo_Setting");

}
