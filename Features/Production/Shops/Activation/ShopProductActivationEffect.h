#pragma once

#include "Base/Scenes/HideFlag.h"
#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Injection/Argument.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Framework {
class WorldEffectRepo;
}

namespace Nimb::Game {

class SyncWorldSceneObjectBehaviour;

// Lets a shop breathe while it is at work. The building follows the size of this object.
class ShopProductActivationEffectBehaviour : public Component {
public:
    void SetSegment(SegmentGuid segmentGuid);
    static void Describe(ComponentRecord<ShopProductActivationEffectBehaviour>& record);

private:
    Handle<SyncWorldSceneObjectBehaviour> _syncer;
};

class ShopProductActivationEffectFactory : public Object {
public:
    ShopProductActivationEffectFactory(Container& container, const Framework::WorldEffectRepo& templates,
                                       Named<Transform, "ShopProductionEffectRoot"> root);

    ShopProductActivationEffectBehaviour& Create(const SegmentRecord& segmentRecord) const;
    void Destroy(const Handle<ShopProductActivationEffectBehaviour>& effect) const { _pool.Return(effect); }

private:
    const SceneObjectPool<ShopProductActivationEffectBehaviour> _pool;
    Transform& _effectRoot;
};

// Of all these effects at once. They are shown unless somebody hides them.
class ShopProductEffectVisibleFlag : public Object, public VisibleFlag {
public:
    explicit ShopProductEffectVisibleFlag(Named<Transform, "ShopProductionEffectRoot"> root)
        : VisibleFlag(root->Owner()) {
        SetShow(*this);
    }
};

// Hides them for as long as it is enabled.
class ShopProductActivationEffectHideBehaviour : public Component {
public:
    void OnEnable() override { _visibleFlag->SetHide(*this); }
    void OnDisable() override { _visibleFlag->UnsetHide(*this); }
    static void Describe(ComponentRecord<ShopProductActivationEffectHideBehaviour>& record);

private:
    ShopProductEffectVisibleFlag* _visibleFlag = nullptr;
};

}
