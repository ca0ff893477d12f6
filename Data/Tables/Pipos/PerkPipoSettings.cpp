#include "Data/Tables/Pipos/PerkPipoSettings.h"

#include <algorithm>

namespace Nimb::Data {

void PerkPipoPickupPrice::Describe(Record<PerkPipoPickupPrice>& record) {
    record.Field<&PerkPipoPickupPrice::Master>().With(TV::Required());
    record.Field<&PerkPipoPickupPrice::Expert>().With(TV::Required());
    record.Field<&PerkPipoPickupPrice::Citizen>().With(TV::Required());
}

void RunningStamina::Describe(Record<RunningStamina>& record) {
    record.Field<&RunningStamina::Max>().With(TV::Required());
    record.Field<&RunningStamina::ConsumePerSecond>().With(TV::Required());
    record.Field<&RunningStamina::RecoverPerSecond>().With(TV::Required());
    record.Field<&RunningStamina::StaminaWarningRate>().With(TV::Required());
}

void PerkPipoSettings::Describe(Record<PerkPipoSettings>& record) {
    record.Field<&PerkPipoSettings::PipoPickupPrice>();
    record.Field<&PerkPipoSettings::ShopPose>();
    record.Field<&PerkPipoSettings::Stamina>();
    record.Field("Weight", &PerkPipoSettings::DialogueSituationWeights)
        .With(TV::FieldValidator<DialogueSituationWeightsTypeValidator>());
    record.Field<&PerkPipoSettings::TutorialPerkPipo>().With(TV::Required(), TV::TableKeyRef<PerkPipoDetailTable>());
}

void DialogueSituationWeightsTypeValidator::ValidateTyped(const DialogueSituationWeights& value, ICachedLoader&,
                                                          std::string_view) const {
    const bool hasWeight = std::ranges::any_of(value, [](const auto& entry) { return entry.second > 0; });
    if (!hasWeight) throw TableValidationException("필드가 비어있습니다.");
}

const RegisterSettingsRecord<PerkPipoSettings> registeredPerkPipoSettings("PerkPipo_Setting");

}
