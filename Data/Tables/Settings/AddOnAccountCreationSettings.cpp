#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

void AddOnAccountCreationSettings::Describe(Record<AddOnAccountCreationSettings>& record) {
    record.Field("StartingContinent", &AddOnAccountCreationSettings::StartingContinent);
    record.Field("DefaultVillageLayout", &AddOnAccountCreationSettings::DefaultVillageLayout)
        .With(TV::PatchDataVillageLayout());
    record.Field("UserAbilityKey", &AddOnAccountCreationSettings::UserAbilityKey)
        .With(TV::TableKeyRef<AbilityGroupTable>());
    record.Field("DefaultProfileImage", &AddOnAccountCreationSettings::DefaultProfileImage);
    record.Field("AddCleanRobot", &AddOnAccountCreationSettings::AddCleanRobot)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("AddGreenEssence", &AddOnAccountCreationSettings::AddGreenEssence)
        .With(TV::Required(), TV::Range(0, INT32_MAX));
    record.Field("AddCrystal", &AddOnAccountCreationSettings::AddCrystal).With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("AddBlockPiece", &AddOnAccountCreationSettings::AddBlockPiece)
        .With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field("AddTourToken", &AddOnAccountCreationSettings::AddTourToken)
        .With(TV::Range(0, INT32_MAX), TV::Required());
    record.Field("AddBlockMileage", &AddOnAccountCreationSettings::AddBlockMileage)
        .With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field("AddPipo", &AddOnAccountCreationSettings::AddPipo).With(TV::TableKeyRef<PerkPipoDetailTable>());
    record.Field("SendMail", &AddOnAccountCreationSettings::SendMail).With(TV::TableKeyRef<MailPresetTable>());
    record.Field("UnlockBlock", &AddOnAccountCreationSettings::UnlockBlock).With(TV::TableKeyRef<BlockDetailTable>());
    record.Field("AddBlueprintPreset", &AddOnAccountCreationSettings::AddBlueprintPreset)
        .With(TV::TableKeyRef<BlueprintPresetTable>());
    record.Field("AddFunctionalItem", &AddOnAccountCreationSettings::AddFunctionalItem);
    record.Field("AddCostumeItem", &AddOnAccountCreationSettings::AddCostumeItem);
    record.Field("AddSpecialBlock", &AddOnAccountCreationSettings::AddSpecialBlock);
    record.Field("AddMannequin", &AddOnAccountCreationSettings::AddMannequin);
    record.Field("AddProfileCardBackground", &AddOnAccountCreationSettings::AddProfileCardBackground);
}

const RegisterSettingsRecord<AddOnAccountCreationSettings> registeredAddOnAccountCreationSettings(
    2, "GeneralSetting_AddOnAccountCreation");

}
