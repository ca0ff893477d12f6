/*
 * Registers the settings for costume pictures and describes their fields for records. The body of
 * the template's Describe stands here and not in the header, which is why the key types are
 * instantiated explicitly.
 */
#include "Base/Scenes/CostumeMeshRenderSetting.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

namespace {
const RegisterSettings<CostumeMeshRenderSetting> registeredCostumeMeshRenderSetting;
const RegisterSettings<CostumeMeshRenderPresetSettingCatalog> registeredCostumeMeshRenderPresetSettingCatalog;
}

void CostumeMeshRenderSetting::Describe(Record<CostumeMeshRenderSetting>& record) {
    using Self = CostumeMeshRenderSetting;
    record.Fields<&Self::Position, &Self::EulerAngle, &Self::ViewAngle, &Self::Scale>();
}

template <class Key>
void CostumeMeshRenderSettings<Key>::Describe(Record<CostumeMeshRenderSettings>& record) {
    record.Field("_settings", &CostumeMeshRenderSettings::_settings);
}

// A further key type needs its own line here, or its Describe will be missing at link time.
template class CostumeMeshRenderSettings<PipoFashionPartType>;
template class CostumeMeshRenderSettings<std::string>;

void CostumeMeshRenderPresetSettingCatalog::Describe(Record<CostumeMeshRenderPresetSettingCatalog>& record) {
    // The catalog adds no fields of its own; this brings in "_settings" from the base.
    record.Extends<CostumeMeshRenderSettings>();
}

}
