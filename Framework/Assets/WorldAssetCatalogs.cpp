/*
 * Registers asset types of the drawn world and tells the record system which fields they have.
 * Each Describe pairs a field's name with a pointer to the member, so that a record can reach that
 * member in whichever object it handles. Apart from that, the only work done here is the lookup of
 * shaders, which the members of GlobalShaderCatalog call for as they are initialised.
 */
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
// Nothing refers to these objects by name: constructing them is their whole use, and it happens
// with the other statics of the program.
const RegisterSettings<ConstructionBoxCatalog> registeredConstructionBoxCatalog;
const RegisterSettings<GlobalMaterialCatalog> registeredGlobalMaterialCatalog;
const RegisterSettings<WorldEffectRepo> registeredWorldEffectRepo;
const RegisterSettings<CameraDistanceCurve> registeredCameraDistanceCurve;
const RegisterSettings<SiteGroupMeshCatalog> registeredSiteGroupMeshCatalog;
const RegisterSettings<WorldEffectSettings> registeredWorldEffectSettings;
const RegisterSettings<CameraDistanceLimitConfig> registeredCameraDistanceLimitConfig;
}

// Runs once for each member when a GlobalShaderCatalog is constructed, so all the lookups happen
// then, in the order of the declarations, and later use only reads the pointers. Constructing a
// second catalog repeats them.
Shader* GlobalShaderCatalog::Find(const char* name) { return Shader::Find(name); }

void ConstructionBoxCatalog::Describe(Record<ConstructionBoxCatalog>& record) {
    using Self = ConstructionBoxCatalog;
    record.Field("ConstructionBoxTemplate", &Self::ConstructionBoxTemplate);
    record.Field("SimpleConstructionBoxTemplate", &Self::SimpleConstructionBoxTemplate);
    record.Field("EarthRestoreCenterConstructionBoxTemplate", &Self::EarthRestoreCenterConstructionBoxTemplate);
    record.Field("EarthRestoreCenterConstructionBoxStructureChangeTemplate",
                 &Self::EarthRestoreCenterConstructionBoxStructureChangeTemplate);
}

void GlobalMaterialCatalog::Describe(Record<GlobalMaterialCatalog>& record) {
    using Self = GlobalMaterialCatalog;
    record.Field("NimbPaletteShared", &Self::NimbPaletteShared);
    record.Field("NimbPaletteTransparentShared", &Self::NimbPaletteTransparentShared);
    record.Field("NimbBuildingShared", &Self::NimbBuildingShared);
    record.Field("NimbBuildingTransparentShared", &Self::NimbBuildingTransparentShared);
    record.Field("NimbTofuShared", &Self::NimbTofuShared);
    record.Field("NimbBuildingEffectOriginal", &Self::NimbBuildingEffectOriginal);
    record.Field("NimbBuildingFade", &Self::NimbBuildingFade);
}

void WorldEffectRepo::Describe(Record<WorldEffectRepo>& record) {
    using Self = WorldEffectRepo;
    record.Field("ShopProductActivationEffect", &Self::ShopProductActivationEffect);
    record.Field("BuildingActivationEffect", &Self::BuildingActivationEffect);
}

void CameraDistanceCurve::Describe(Record<CameraDistanceCurve>& record) {
    // The curve is private, and a pointer to it can be taken here because Describe is a member of
    // the class.
    record.Field("_curve", &CameraDistanceCurve::_curve);
}

void SiteGroupMeshCatalog::Describe(Record<SiteGroupMeshCatalog>& record) {
    using Self = SiteGroupMeshCatalog;
    record.Field("AreaMesh", &Self::AreaMesh);
    record.Field("HorizontalOutlineMesh", &Self::HorizontalOutlineMesh);
    record.Field("VerticalOutlineMesh", &Self::VerticalOutlineMesh);
}

// The names are strings, so renaming a member does not rename its field. Members start with the
// values in their declarations, such as a final alpha of 0.125, an intro of 0.38 seconds and an
// outro of 0.2.
void WorldEffectSettings::Describe(Record<WorldEffectSettings>& record) {
    using Self = WorldEffectSettings;
    record.Field("TransparencyFinalAlpha", &Self::TransparencyFinalAlpha);
    record.Field("TransparencyIntroDuration", &Self::TransparencyIntroDuration);
    record.Field("TransparencyIntroEaseType", &Self::TransparencyIntroEaseType);
    record.Field("TransparencyOutroDuration", &Self::TransparencyOutroDuration);
    record.Field("TransparencyOutroEaseType", &Self::TransparencyOutroEaseType);
    record.Field("TransparencyMaxShadow", &Self::TransparencyMaxShadow);
    record.Field("BuildingFadeThreshold", &Self::BuildingFadeThreshold);
    record.Field("ClickIgnoreThreshold", &Self::ClickIgnoreThreshold);
    record.Field("ShadowFinalAlpha", &Self::ShadowFinalAlpha);
}

}
