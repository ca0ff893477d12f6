#pragma once

#include <utility>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Lets a building drop onto its new place. Its copy from the player's hand stands there until all is over, and the
// building itself is hidden as long.
class SegmentPutDownVfxManager : public Component {
public:
    // The copy goes with the effect.
    void Play(const SegmentProxy& segment, Transform& segmentHandle);
    // Shows the building itself at once.
    void ForceDestroySegmentHandle(SegmentGuid segmentGuid);

    void OnDestroy() override;
    static void Describe(ComponentRecord<SegmentPutDownVfxManager>& record);

private:
    void HoldInEffect(const SegmentProxy& segment, SceneObject& segmentHandle, const SceneObject& effect) const;
    static void Empty(const SceneObject* effect);

    Handle<SceneObject> _effectTemplate;
    Container* _container = nullptr;
    std::vector<std::pair<SegmentGuid, Handle<SceneObject>>> _effects;
};

}
