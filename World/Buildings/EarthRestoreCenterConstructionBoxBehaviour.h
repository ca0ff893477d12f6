#pragma once

#include "Base/Geometry/Ground.h"
#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Base {

class LocalPositionRationAnimationBindBehaviour;

}

namespace Nimb::Game {

// Stands around the player's home while it rises to its next level.
class EarthRestoreCenterConstructionBoxBehaviour : public Component {
public:
    // Takes the place of the building, and puts the robot on top of it.
    void SetTarget(const SceneObject& building, const StructureModel& structure, const UChunk2& size);
    Task<> PlayLongTakeFromStartingAsync();
    Task<> PlayLongTakeFromProgressAsync();
    bool HasSprout() const { return static_cast<bool>(_sprout); }

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<EarthRestoreCenterConstructionBoxBehaviour>& record);

private:
    Handle<Director> _levelUpStartTimeline, _levelUpProgressTimeline;
    Handle<Transform> _robotTrans;
    Handle<LocalPositionRationAnimationBindBehaviour> _localPositionRationAnimationBindBehaviour;
    Handle<Transform> _sprout;
    float _sproutOffset = 0;
    CancellationSource _cancellation;
    bool _isPlaying = false;
};

}
