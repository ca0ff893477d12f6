/*
 * Plain data in three shapes: single amounts, lists of keys, and lists that pair a key with an
 * amount. Describe, defined in the source file, binds the members to the record and sets their
 * rules.
 */
#pragma once

#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/TableType.h"

namespace Nimb::Data {

// What the server gives to a new account.
struct AddOnAccountCreationSettings {
    std::string StartingContinent;
    std::vector<VillageLayoutName> DefaultVillageLayout;
    std::vector<AbilityGroupKey> UserAbilityKey;
    int DefaultProfileImage = 0;
    // The default of 0 lies below the range that Describe sets, so a valid value has to come from
    // the data.
    int AddCleanRobot = 0;
    GreenEssence AddGreenEssence;
    Crystal AddCrystal;
    BlockPiece AddBlockPiece;
    TourToken AddTourToken;
    BlockMileage AddBlockMileage;
    std::vector<PerkKey> AddPipo;
    std::vector<MailPresetKey> SendMail;
    std::vector<BlockKey> UnlockBlock;
    std::vector<BlueprintPresetKey> AddBlueprintPreset;
    std::vector<FunctionalItemKeyAndAmount> AddFunctionalItem;
    std::vector<CostumeItemKeyAndAmount> AddCostumeItem;
    // Both lists share one element type, so mixing them up still compiles.
    std::vector<BlockKeyAndAmount> AddSpecialBlock, AddMannequin;
    std::vector<ProfileCardBackgroundKeyAndAmount> AddProfileCardBackground;

    static void Describe(Record<AddOnAccountCreationSettings>& record);
};

}
