#include "Framework/Assets/WorldAssetCatalogs.h"

#include "Base/Geometry/CameraConfig.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Shader.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Framework {

namespace {
const RegisterSettings<ConstructionBoxCatalog> registeredConstructionBoxCatalog;
const RegisterSettings<GlobalMaterialCatalog> registeredGlobalMaterialCatalog;
const RegisterSettings<WorldEffectRepo> registeredWorldEffectRepo;
const RegisterSettings<CameraDistanceCurve> registeredCameraDistanceCurve;
const RegisterSettings<SiteGroupMeshCatalog> registeredSiteGroupMeshCatalog;
const RegisterSettings<WorldEffectSettings> registeredWorldEffectSettings;
const RegisterSettings<CameraDistanceLimitConfig> registeredCameraDistanceLimitConfig;
}

Shader* GlobalShaderCatalog::Find(const char* name) { return Shader::Find(name); }

void ConstructionBoxCatalog::Describe(Record<ConstructionBoxCatalog>& record) {
    record.Field("ConstructionBoxTemplate", &ConstructionBoxCatalog::ConstructionBoxTemplate);
    record.Field("SimpleConstructionBoxTemplate", &ConstructionBoxCatalog::SimpleConstructionBoxTemplate);
    record.Field("EarthRestoreCenterConstructionBoxTemplate",
                 &ConstructionBoxCatalog::EarthRestoreCenterConstructionBoxTemplate);
    record.Field("EarthRestoreCenterConstructionBoxStructureChangeTemplate",
                 &ConstructionBoxCatalog::EarthRestoreCenterConstructionBoxStructureChangeTemplate);
}

void GlobalMaterialCatalog::Describe(Record<GlobalMaterialCatalog>& record) {
    record.Field("NimbPaletteShared", &GlobalMaterialCatalog::NimbPaletteShared);
    record.Field("NimbPaletteTransparentShared", &GlobalMaterialCatalog::NimbPaletteTransparentShared);
    record.Field("NimbBuildingShared", &GlobalMaterialCatalog::NimbBuildingShared);
    record.Field("NimbBuildingTransparentShared", &GlobalMaterialCatalog::NimbBuildingTransparentShared);
    record.Field("NimbTofuShared", &GlobalMaterialCatalog::NimbTofuShared);
    record.Field("NimbBuildingEffectOriginal", &GlobalMaterialCatalog::NimbBuildingEffectOriginal);
    record.Field("NimbBuildingFade", &GlobalMaterialCatalog::NimbBuildingFade);
}

void WorldEffectRepo::Describe(Record<WorldEffectRepo>& record) {
    record.Field("ShopProductActivationEffect", &WorldEffectRepo::ShopProductActivationEffect);
    record.Field("BuildingActivationEffect", &WorldEffectRepo::BuildingActivationEffect);
}

void CameraDistanceCurve::Describe(Record<CameraDistanceCurve>& record) {
    record.Field("_curve", &CameraDistanceCurve::_curve);
}

void SiteGroupMeshCatalog::Describe(Record<SiteGroupMeshCatalog>& record) {
    record.Field("AreaMesh", &SiteGroupMeshCatalog::AreaMesh);
    record.Field("HorizontalOutlineMesh", &SiteGroupMeshCatalog::HorizontalOutlineMesh);
    record.Field("VerticalOutlineMesh", &SiteGroupMeshCatalog::VerticalOutlineMesh);
}

void WorldEffectSettings::Describe(Record<WorldEffectSettings>& record) {
    record.Field("TransparencyFinalAlpha", &WorldEffectSettings::TransparencyFinalAlpha);
    record.Field("TransparencyIntroDuration", &WorldEffectSettings::TransparencyIntroDuration);
    record.Field("TransparencyIntroEaseType", &WorldEffectSettings::TransparencyIntroEaseType);
    record.Field("TransparencyOutroDuration", &WorldEffectSettings::TransparencyOutroDuration);
    record.Field("TransparencyOutroEaseType", &WorldEffectSettings::TransparencyOutroEaseType);
    record.Field("TransparencyMaxShadow", &WorldEffectSettings::TransparencyMaxShadow);
    record.Field("BuildingFadeThreshold", &WorldEffectSettings::BuildingFadeThreshold);
    record.Field("ClickIgnoreThreshold", &WorldEffectSettings::ClickIgnoreThreshold);
    record.Field("ShadowFinalAlpha", &WorldEffectSettings::ShadowFinalAlpha);
}

}
