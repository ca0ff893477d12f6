#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Task.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Framework {
class GlobalEtcAssetCatalog;
}

namespace Nimb::Game {

// Light that rises around a building.
class RectLightWallBlingEffect : public Component {
public:
    void SetSize(UChunk2 size) const;
    // These end as well when the effect is out of sight.
    Task<> WaitAppearStateEndAsync() const;
    Task<> PlayHideAnimationAsync() const;
    Task<> WaitAppearToHideEndAsync();
    static void Describe(ComponentRecord<RectLightWallBlingEffect>& record);

private:
    bool IsIn(const std::string& state) const;

    Handle<Animator> _animator;
    std::string _hideState = "Hide";
    std::string _appearState = "Appear";
    Handle<Transform> _lightWall;
    std::vector<Handle<ParticleSystem>> _blingParticles;
};

class RectLightWallBlingEffectFactory : public Object {
public:
    RectLightWallBlingEffectFactory(Container& container, const Framework::GlobalEtcAssetCatalog& templates,
                                    Named<Transform, "SignatureBlingEffectRoot"> root,
                                    const ICoordTranslator& coordTranslator);

    // Around that building. Whoever asks for it gives it back.
    RectLightWallBlingEffect& Create(const SegmentRecord& segmentRecord) const;
    void Return(const Handle<RectLightWallBlingEffect>& effect) const { _pool.Return(effect); }

private:
    SceneObjectPool<RectLightWallBlingEffect> _pool;
    Transform& _root;
    const ICoordTranslator& _coordTranslator;
};

// Shows one light wall at a time. To be held by an Owned, since it may go while one appears or vanishes.
class SegmentLightWall : public Object {
public:
    explicit SegmentLightWall(const RectLightWallBlingEffectFactory& factory) : _factory(factory) {}

    // In place of the former one.
    void Show(const SegmentRecord& segmentRecord);
    // Both end without more when another wall takes the place of this one.
    Task<> HideAsync();
    Task<> HideAfterAppearingAsync();
    void Clear();

private:
    const RectLightWallBlingEffectFactory& _factory;
    Handle<RectLightWallBlingEffect> _effect;
    // Effects come back from the pool, so that they do not tell one wall from the next.
    int _shownCount = 0;
};

}
