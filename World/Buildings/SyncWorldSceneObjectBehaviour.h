#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Color.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

struct SyncTarget;

// Lets a building follow the size of its own object, and be tinted. Animations of effects are made with it.
class SyncWorldSceneObjectBehaviour : public Component {
public:
    void ChangeSyncTarget(SegmentGuid guid);
    // Null while the building is not there, or has nothing to show yet.
    Transform* TryResolveSyncTarget();
    void EnableEffect();
    void DisableEffect();
    void ClearCache();

    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SyncWorldSceneObjectBehaviour>& record);

private:
    void Construct(SegmentSceneObjectGetter& getter, Optional<SyncTarget> target);

    bool _useColorTint = false;
    Color _color = Color::Clear;
    // They only help those who make the effect.
    bool _useInitDestroyChildren = true;
    SegmentSceneObjectGetter* _segmentSceneObjectGetter = nullptr;
    // Its own object without one.
    std::optional<SegmentGuid> _syncTargetGuid;
    bool _enableEffect = false;
    Handle<Transform> _cachedSyncTarget;
    Handle<SegmentSceneObject> _cachedSyncSegment;
};

}
