/*
 * Declares the component that owns the overlay for pressed land, its two private materials and the
 * fade between clear and full.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Restoration/Groups/SiteGroupPressManager.h"

namespace Nimb::Game {

// Lets land under clouds shine while it is pressed.
class DrawSiteGroupMeshOnPressBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    // Destroys the overlay too, if a press ever made one.
    void OnDestroy() override;
    static void Describe(ComponentRecord<DrawSiteGroupMeshOnPressBehaviour>& record);

private:
    void HandleStartPress(SiteGroupIndex group);
    void HandleEndPress();
    // Runs at the first press, so a village where nobody presses clouded land makes neither mesh
    // nor materials.
    void CreateOverlay();
    // Takes one of the two materials below, as it tells by address which catalog entry holds the
    // full alpha.
    void FadeIn(Material& material);

    float _fadeInDuration = 0.2f;
    SiteGroupPressManager* _pressManager = nullptr;
    const VillageLayout* _layout = nullptr;
    const SiteGroupUnlockConditionChecker* _conditions = nullptr;
    const RoamingWorldMaterialCatalog* _materials = nullptr;
    const Framework::SiteGroupMeshCatalog* _meshes = nullptr;
    Named<Transform, "MyVillageRoot"> _villageRoot;

    // Empty until the first press, then switched on and off instead of being made anew.
    Handle<MeshRenderer> _overlay;
    // Fading must not change those of others.
    Owned<Material> _lockedMaterial, _unlockableMaterial;
    Tween _fade;
};

}
