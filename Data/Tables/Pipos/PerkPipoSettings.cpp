/*
 * Describes the settings for picking up Pipos, their stamina, their shop poses and their talk. The
 * weights of the situations are checked as a whole dictionary, because a single one may well be
 * zero as long as another is not.
 */
#include "Data/Tables/Pipos/PerkPipoSettings.h"

#include <algorithm>

namespace Nimb::Data {

void PerkPipoPickupPrice::Describe(Record<PerkPipoPickupPrice>& record) {
    using Self = PerkPipoPickupPrice;
    record.Field<&Self::Master>().With(TV::Required());
    record.Field<&Self::Expert>().With(TV::Required());
    record.Field<&Self::Citizen>().With(TV::Required());
}

void RunningStamina::Describe(Record<RunningStamina>& record) {
    using Self = RunningStamina;
    record.Field<&Self::Max>().With(TV::Required());
    record.Field<&Self::ConsumePerSecond>().With(TV::Required());
    record.Field<&Self::RecoverPerSecond>().With(TV::Required());
    record.Field<&Self::StaminaWarningRate>().With(TV::Required());
}

void PerkPipoSettings::Describe(Record<PerkPipoSettings>& record) {
    using Self = PerkPipoSettings;
    record.Fields<&Self::PipoPickupPrice, &Self::ShopPose, &Self::Stamina>();
    // The data calls this field Weight, unlike the member, so the name is given as text.
    record.Field("Weight", &Self::DialogueSituationWeights)
        .With(TV::FieldValidator<DialogueSituationWeightsTypeValidator>());
    record.Field<&Self::TutorialPerkPipo>().With(TV::Required(), TV::TableKeyRef<PerkPipoDetailTable>());
}

void DialogueSituationWeightsTypeValidator::ValidateTyped(const DialogueSituationWeights& value, ICachedLoader&,
                                                          std::string_view) const {
    // One weight above 0 is enough: 0 and 0.5 pass, while 0 and 0 fail. An empty dictionary fails
    // too, since any_of finds nothing in it.
    const bool hasWeight = std::ranges::any_of(value, [](const auto& entry) { return entry.second > 0; });
    if (!hasWeight) throw TableValidationException("필드가 비어있습니다.");
}

const RegisterSettingsRecord<PerkPipoSettings> registeredPerkPipoSettings("PerkPipo_Setting");

}
