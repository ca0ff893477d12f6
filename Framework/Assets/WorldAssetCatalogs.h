#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "Engine/Tweens/Ease.h"
#include "Framework/Assets/Fwd.h"

// What the drawn world shares.
namespace Nimb::Framework {

// What hides a building while it is put up.
class ConstructionBoxCatalog : public Asset {
public:
    // All of it, from the start to the finished building.
    Handle<SceneObject> ConstructionBoxTemplate;
    // Only the work in between.
    Handle<SceneObject> SimpleConstructionBoxTemplate;
    // For the restoration centre when its looks stay, and when they change.
    Handle<SceneObject> EarthRestoreCenterConstructionBoxTemplate;
    Handle<SceneObject> EarthRestoreCenterConstructionBoxStructureChangeTemplate;

    static void Describe(Record<ConstructionBoxCatalog>& record);
};

class GlobalMaterialCatalog : public Asset {
public:
    Handle<Material> NimbPaletteShared;
    Handle<Material> NimbPaletteTransparentShared;
    Handle<Material> NimbBuildingShared;
    Handle<Material> NimbBuildingTransparentShared;
    Handle<Material> NimbTofuShared;
    Handle<Material> NimbBuildingEffectOriginal;
    Handle<Material> NimbBuildingFade;

    static void Describe(Record<GlobalMaterialCatalog>& record);
};

class WorldEffectRepo : public Asset {
public:
    Handle<SceneObject> ShopProductActivationEffect;
    Handle<SceneObject> BuildingActivationEffect;

    static void Describe(Record<WorldEffectRepo>& record);
};

// The shaders that code puts into materials.
struct GlobalShaderCatalog {
    Shader* NimbPalette = Find("Nimb/NimbPalette");
    Shader* NimbPaletteTransparent = Find("Nimb/NimbPaletteTransparent");
    Shader* NimbPaletteEffect = Find("Nimb/NimbPaletteEffect");
    Shader* NimbPalettePostTransparent = Find("Nimb/NimbPalettePostTransparent");
    Shader* NimbTofu = Find("Nimb/NimbTofu");
    Shader* NimbTofuPostTransparent = Find("Nimb/NimbTofuPostTransparent");
    Shader* TextureAtlas = Find("Nimb/TextureAtlas");
    Shader* TextureAtlasTransparent = Find("Nimb/TextureAtlasTransparent");
    Shader* TextureAtlasEffect = Find("Nimb/TextureAtlasEffect");
    Shader* TextureOnly = Find("Nimb/TextureOnly");
    Shader* TextureOnlyTransparent = Find("Nimb/TextureOnlyTransparent");
    Shader* TextureOnlyEffect = Find("Nimb/TextureOnlyEffect");
    Shader* TextureOnlyPostTransparent = Find("Nimb/TextureOnlyPostTransparent");
    Shader* TextureOnlyFade = Find("Nimb/TextureOnlyFade");
    Shader* NimbPaletteStencilReplace = Find("Nimb/NimbPaletteStencilReplace");
    Shader* NimbPaletteEffectStencilReplace = Find("Nimb/NimbPaletteEffectStencilReplace");
    Shader* NimbPaletteIgnoreZTest = Find("Nimb/NimbPaletteIgnoreZTest");

private:
    static Shader* Find(const char* name);
};

// How far the camera stands from something, by a measure of it such as its area.
class CameraDistanceCurve : public Asset {
public:
    float Calculate(float x) const { return _curve.Evaluate(x); }
    static void Describe(Record<CameraDistanceCurve>& record);

private:
    Curve _curve;
};

// Drawn around groups of sites.
class SiteGroupMeshCatalog : public Asset {
public:
    Handle<Mesh> AreaMesh;
    Handle<Mesh> HorizontalOutlineMesh;
    Handle<Mesh> VerticalOutlineMesh;

    Mesh* GeAreaMesh() const { return AreaMesh.Get(); }
    Mesh* GetHorizontalMesh() const { return HorizontalOutlineMesh.Get(); }
    Mesh* GetVerticalMesh() const { return VerticalOutlineMesh.Get(); }

    static void Describe(Record<SiteGroupMeshCatalog>& record);
};

// How buildings and shadows become transparent. Durations are in seconds.
class WorldEffectSettings : public Asset {
public:
    float TransparencyFinalAlpha = 0.125f;
    float TransparencyIntroDuration = 0.38f;
    Ease TransparencyIntroEaseType = Ease::Linear;
    float TransparencyOutroDuration = 0.2f;
    Ease TransparencyOutroEaseType = Ease::Linear;
    float TransparencyMaxShadow = 0;
    float BuildingFadeThreshold = 0.05f;
    float ClickIgnoreThreshold = 0.2f;
    float ShadowFinalAlpha = 0.2f;

    static void Describe(Record<WorldEffectSettings>& record);
};

}
