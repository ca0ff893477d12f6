/*
 * Binds the starting grants of a new account to a settings record and attaches the rules for their
 * values. Most amounts get numeric ranges, while key lists such as UserAbilityKey and SendMail are
 * checked as references into other tables.
 */
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"

#include "Data/Tables/TableRules.h"

namespace Nimb::Data {

void AddOnAccountCreationSettings::Describe(Record<AddOnAccountCreationSettings>& record) {
    using Self = AddOnAccountCreationSettings;
    record.Fields<&Self::StartingContinent>();
    record.Field<&Self::DefaultVillageLayout>().With(TV::PatchDataVillageLayout());
    record.Field<&Self::UserAbilityKey>().With(TV::TableKeyRef<AbilityGroupTable>());
    record.Fields<&Self::DefaultProfileImage>();
    // A lower bound of 1 rules out a grant of zero here. Green essence and tour tokens have a
    // lower bound of 0 instead, so the data can leave those two at nothing.
    record.Field<&Self::AddCleanRobot>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::AddGreenEssence>().With(TV::Required(), TV::Range(0, INT32_MAX));
    record.Field<&Self::AddCrystal>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::AddBlockPiece>().With(TV::Range(1, INT32_MAX), TV::Required());
    record.Field<&Self::AddTourToken>().With(TV::Range(0, INT32_MAX), TV::Required());
    record.Field<&Self::AddBlockMileage>().With(TV::Required(), TV::Range(1, INT32_MAX));
    record.Field<&Self::AddPipo>().With(TV::TableKeyRef<PerkPipoDetailTable>());
    record.Field<&Self::SendMail>().With(TV::TableKeyRef<MailPresetTable>());
    record.Field<&Self::UnlockBlock>().With(TV::TableKeyRef<BlockDetailTable>());
    record.Field<&Self::AddBlueprintPreset>().With(TV::TableKeyRef<BlueprintPresetTable>());
    record.Fields<&Self::AddFunctionalItem, &Self::AddCostumeItem, &Self::AddSpecialBlock, &Self::AddMannequin,
                  &Self::AddProfileCardBackground>();
}

// The constructor runs during static initialization, so no caller has to name this type to
// register it.
const RegisterSettingsRecord<AddOnAccountCreationSettings> registeredAddOnAccountCreationSettings(
    "GeneralSetting_AddOnAccountCreation");

}
