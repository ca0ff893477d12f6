#pragma once

#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PoseInfo.h"
#include "Data/Tables/TableType.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

// What it costs to pick up a Pipo on a tour.
struct PerkPipoPickupPrice {
    int Master = 0, Expert = 0, Citizen = 0;

    static void Describe(Record<PerkPipoPickupPrice>& record);
};

// Of a Pipo that the player controls.
struct RunningStamina {
    int Max = 0, ConsumePerSecond = 0, RecoverPerSecond = 0;
    // Below this share of all, in 100,000ths, the gauge warns.
    int StaminaWarningRate = 0;

    static void Describe(Record<RunningStamina>& record);
};

using DialogueSituationWeights = Dictionary<RandomSituationDialogueType, float>;

struct PerkPipoSettings {
    PerkPipoPickupPrice PipoPickupPrice;
    // What any Pipo can do in a shop.
    std::vector<PoseInfo> ShopPose;
    RunningStamina Stamina;
    Data::DialogueSituationWeights DialogueSituationWeights;
    PerkKey TutorialPerkPipo;

    static void Describe(Record<PerkPipoSettings>& record);
};

class DialogueSituationWeightsTypeValidator : public TableTypeValidator<DialogueSituationWeights> {
public:
    std::string PassDesc() const override { return "필드 중 최소 하나에는 값이 존재합니다."; }
    void ValidateTyped(const DialogueSituationWeights& value, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
