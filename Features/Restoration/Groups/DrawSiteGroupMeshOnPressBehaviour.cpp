/*
 * While a finger rests on clouded land, one reused mesh is laid over that group and faded in, and
 * it is hidden when the press ends. OnEnable hands two handlers to the press manager, which calls
 * them with the group that was hit and again when the finger leaves. The mesh and its two material
 * copies are made at the first press and kept until the component is destroyed. Which copy is
 * shown depends on whether the home has reached the level of the group.
 */
#include "Features/Restoration/Groups/DrawSiteGroupMeshOnPressBehaviour.h"

#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/MeshUtils.h"
#include "Base/Types/KeySets.h"
#include "Features/Restoration/Groups/SiteGroupUnlockConditionChecker.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Game/Modes/ModeParts.h"
#include "World/Catalogs/SiteCatalogs.h"

namespace Nimb::Game {

namespace ShaderPropertyIds = Framework::ShaderPropertyIds;

namespace {

constexpr int overClouds = Engine::TransparentQueue + 500;
// In metres, above all that stands there.
constexpr float overlayHeight = 13;
const RegisterModePart<DrawSiteGroupMeshOnPressBehaviour> registeredDrawSiteGroupMesh(GameModeKeys::MyVillage);

}

// The handlers hold this component by pointer, so they must be given back in OnDisable before it
// goes away.
void DrawSiteGroupMeshOnPressBehaviour::OnEnable() {
    _pressManager->Start([this](SiteGroupIndex group) { HandleStartPress(group); }, [this] { HandleEndPress(); });
}

void DrawSiteGroupMeshOnPressBehaviour::OnDisable() {
    // Stop forgets a running press without telling the end handler, so the overlay has to be
    // hidden by hand afterwards.
    _pressManager->Stop();
    HandleEndPress();
}

void DrawSiteGroupMeshOnPressBehaviour::OnDestroy() {
    // The overlay hangs under the village root and not under this component, so it would stay
    // behind if it were not destroyed here.
    if (_overlay) Destroy(&_overlay->Owner());
}

void DrawSiteGroupMeshOnPressBehaviour::HandleStartPress(SiteGroupIndex group) {
    // This has to come first, as it also makes the two materials chosen from below.
    if (!_overlay) CreateOverlay();
    Material& material = *(_conditions->HasUnlockLevel(group) ? _unlockableMaterial : _lockedMaterial);
    _overlay->SetSharedMaterial(&material);
    _overlay->GetTransform().SetLocalPosition((*_layout)[group].Center().ToUnit3F(overlayHeight));
    _overlay->Owner().SetActive(true);
    FadeIn(material);
}

void DrawSiteGroupMeshOnPressBehaviour::HandleEndPress() {
    // A fade still under way would go on changing the material of a hidden overlay.
    _fade.Kill();
    if (_overlay) _overlay->Owner().SetActive(false);
}

void DrawSiteGroupMeshOnPressBehaviour::CreateOverlay() {
    const SiteGroupMaterialCatalog& materials = *_materials->SiteGroupMaterialCatalog;
    _lockedMaterial = MakeOwned<Material>(*materials.PressLocked);
    _unlockableMaterial = MakeOwned<Material>(*materials.PressUnlockable);
    // Those that cover the land would hide it.
    for (Material* material : {_lockedMaterial.get(), _unlockableMaterial.get()}) material->SetRenderQueue(overClouds);
    _overlay =
        MeshUtils::CreateSceneObject(*_meshes->AreaMesh, *_lockedMaterial, ShadowCastingMode::Off, "PressedLand");
    _overlay->GetTransform().SetParent(&*_villageRoot);
}

void DrawSiteGroupMeshOnPressBehaviour::FadeIn(Material& material) {
    _fade.Kill();
    // The goal is read from the catalog's material, since the copy holds whatever alpha the last
    // fade reached. With 0.6 in the catalog and a fade cut off at 0.2, reading the copy would make
    // the next press end at 0.2.
    const float full = (&material == _lockedMaterial.get() ? _materials->SiteGroupMaterialCatalog->PressLocked
                                                           : _materials->SiteGroupMaterialCatalog->PressUnlockable)
                           ->GetColor(ShaderPropertyIds::Color)
                           .a;
    const auto setAlpha = [&material](float alpha) {
        material.SetColor(ShaderPropertyIds::Color, material.GetColor(ShaderPropertyIds::Color).WithAlpha(alpha));
    };
    // Set at once, so that the overlay does not show with the alpha of the last press until the
    // tween first runs.
    setAlpha(0);
    _fade = TweenValue<float>([] { return 0.0f; }, setAlpha, full, _fadeInDuration).SetTarget(material);
}

void DrawSiteGroupMeshOnPressBehaviour::Describe(ComponentRecord<DrawSiteGroupMeshOnPressBehaviour>& record) {
    using Self = DrawSiteGroupMeshOnPressBehaviour;
    record.Fields<&Self::_fadeInDuration>();
    record.Injects<&Self::_pressManager, &Self::_layout, &Self::_conditions, &Self::_materials, &Self::_meshes,
                   &Self::_villageRoot>();
}

}
