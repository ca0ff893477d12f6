#pragma once

#include <memory>
#include <vector>

#include "Engine/Entities/Entity.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tweens/Tween.h"
#include "World/Buildings/ISegmentEffectHandler.h"
#include "World/Buildings/SegmentMaterialState.h"
#include "World/Core/ISegmentVisibility.h"
#include "World/Pipos/PipoMannequinFade.h"

namespace Nimb::Game {

// What all buildings of a world share.
struct SegmentSceneObjectServiceProvider {
    Handle<Engine::World> World;
    const GlobalMaterialCatalog& Materials;
    const GlobalShaderCatalog& Shaders;
};

struct SegmentHideState {
    int HideCount = 0;
};

// Stands on the scene object of every building. Whoever wants to hide it or to change its materials asks here, and
// takes the request back afterwards.
class SegmentSceneObject : public Component, public ISegmentVisibility, public IPipoFadeOwner {
public:
    // Which buildings share their combined meshes.
    int StructureMeshKey = 0;

    void Init(const SegmentSceneObjectServiceProvider& services, Entity renderGroup);
    Entity RenderGroupEntity() const { return _renderGroupEntity; }

    void IncreaseHideCount();
    void DecreaseHideCount();
    SegmentHideState GetHideState() const { return {_hideCount}; }
    void SetHideState(SegmentHideState state);
    bool IsHidden() const { return _hideCount > 0; }
    bool EntityIsValid() const;

    // By the distance, and by what of the world is shown.
    void SetVisibility(bool isVisible) override;
    void SetNonCulVisibility(bool isVisible) override;

    void EnableEffect();
    void DisableEffect();
    void SetPostTransparency();
    void DisablePostTransparency();
    void SetFade(bool isFaded);
    void ClearEffect();
    SegmentMaterialType MaterialType() const { return _materialState.Current; }

    // These show while there is an effect.
    void SetStructureTint(Color color);
    void SetStructureAlpha(float alpha);
    Tween DOStructureAlpha(float endValue, float duration);
    void KillStructureAlpha() { _alphaTween.Complete(); }

    // What the building is drawn with from now on, in the form that it has.
    void ResetAndReapplyEffect(const std::vector<MeshRenderer*>& renderers, Transform& renderRoot,
                               Transform& nonCullingRoot);
    void ClearRenderers();
    // Shown and hidden along with the building.
    void SetAdditionalRenderer(Transform& renderer) { _additionalRenderer = renderer; }

    void RegisterPipoFade(PipoMannequinFade& fade) override;
    std::optional<Vector3> BottomCenter() const override;

    // Their materials have textures of their own, where all others share a palette.
    static bool IsTextureOnly(const Material& material);

    void OnDestroy() override;
    static void Describe(ComponentRecord<SegmentSceneObject>& record);

private:
    void ApplyEffect();
    void RebuildHandlers(const std::vector<MeshRenderer*>& renderers);
    void ClearHandlers();
    template <class Handler, class Catalog>
    void AddHandler(const Catalog& catalog, const std::vector<MeshRenderer*>& renderers);
    void ApplyAlpha(float alpha);
    void ShowGroup(bool isShown);

    const SegmentSceneObjectServiceProvider* _services = nullptr;
    Entity _renderGroupEntity;
    int _hideCount = 0;
    bool _isVisible = true;
    bool _isElementVisible = true;
    SegmentMaterialState _materialState;
    float _alpha = 1;
    Color _color = Color::Clear;
    Tween _alphaTween;
    std::vector<std::unique_ptr<ISegmentEffectHandler>> _effectHandlers;
    Handle<Transform> _additionalRenderer, _renderRoot, _nonCullingRenderRoot;
    std::vector<Handle<PipoMannequinFade>> _pipoFades;
};

}
