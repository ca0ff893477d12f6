#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

void AddOnAccountCreationSettings::Describe(Record<AddOnAccountCreationSettings>& record) {
    record.Field<&AddOnAccountCreationSettings::StartingContinent>();
    record.Field<&AddOnAccountCreationSettings::DefaultVillageLayout>().With(TV::PatchDataVillageLayout());
    record.Field<&AddOnAccountCreationSettings::UserAbilityKey>().With(TV::TableKeyRef<AbilityGroupTable>());
    record.Field<&AddOnAccountCreationSettings::DefaultProfileImage>();
    record.Field<&AddOnAccountCreationSettings::AddCleanRobot>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&AddOnAccountCreationSettings::AddGreenEssence>().With(TV::Required(), TV::Range(0, INT32_MAX));
    record.Field<&AddOnAccountCreationSettings::AddCrystal>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&AddOnAccountCreationSettings::AddBlockPiece>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&AddOnAccountCreationSettings::AddTourToken>().With(TV::Range(0, INT32_MAX), TV::Required());
    record.Field<&AddOnAccountCreationSettings::AddBlockMileage>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&AddOnAccountCreationSettings::AddPipo>().With(TV::TableKeyRef<PerkPipoDetailTable>());
    record.Field<&AddOnAccountCreationSettings::SendMail>().With(TV::TableKeyRef<MailPresetTable>());
    record.Field<&AddOnAccountCreationSettings::UnlockBlock>().With(TV::TableKeyRef<BlockDetailTable>());
    record.Field<&AddOnAccountCreationSettings::AddBlueprintPreset>().With(TV::TableKeyRef<BlueprintPresetTable>());
    record.Field<&AddOnAccountCreationSettings::AddFunctionalItem>();
    record.Field<&AddOnAccountCreationSettings::AddCostumeItem>();
    record.Field<&AddOnAccountCreationSettings::AddSpecialBlock>();
    record.Field<&AddOnAccountCreationSettings::AddMannequin>();
    record.Field<&AddOnAccountCreationSettings::AddProfileCardBackground>();
}

const RegisterSettingsRecord<AddOnAccountCreationSettings> registeredAddOnAccountCreationSettings(
    "GeneralSetting_AddOnAccountCreation");

}
