/*
 * Places the home's scaffold and plays its timelines. SetTarget fits the position and heights to
 * the building, then a start timeline leads into the progress timeline, or progress is played at
 * once. Disabling cancels what is playing, and enabling again resumes with progress.
 */
#include "World/Buildings/EarthRestoreCenterConstructionBoxBehaviour.h"

#include "Base/Records/StructureModel.h"
#include "Base/Scenes/Directors.h"
#include "Base/Scenes/Following.h"
#include "Base/Scenes/Tasks.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Timelines/Director.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<EarthRestoreCenterConstructionBoxBehaviour> registeredEarthRestoreCenterConstructionBox;
}

void EarthRestoreCenterConstructionBoxBehaviour::SetTarget(const SceneObject& building, const StructureModel& structure,
                                                           const UChunk2& size) {
    constexpr float highestBlock = 4.5f;
    // The margin is added on top of the calculated height: a structure of 10 puts the robot at
    // 14.5.
    const float height = SegmentRoughHeightCalculator::Calculate(structure, HeightMargin::None) + highestBlock;
    GetTransform().SetPositionAndRotation(building.GetTransform().Position(), building.GetTransform().Rotation());
    const Vector2Int half = size.Half().ToUnit2();
    _robotTrans->SetLocalPosition({static_cast<float>(half.x), height, static_cast<float>(half.y)});
    if (_localPositionRationAnimationBindBehaviour) {
        _localPositionRationAnimationBindBehaviour->Set(std::nullopt, height, std::nullopt);
    }
    if (!_sprout) return;
    Vector3 place = _sprout->LocalPosition();
    // With the binding component the offset is halved along with the height, without it the offset
    // counts in full. For a height of 14.5 and an offset of 1 that gives 7.75 or 8.25.
    place.y = _localPositionRationAnimationBindBehaviour ? (height + _sproutOffset) / 2 : height / 2 + _sproutOffset;
    _sprout->SetLocalPosition(place);
}

Task<> EarthRestoreCenterConstructionBoxBehaviour::PlayLongTakeFromStartingAsync() {
    _isPlaying = true;
    co_await IfAlive(*this, PlayAsync(*_levelUpStartTimeline, _cancellation.Token()));
    co_await PlayLongTakeFromProgressAsync();
}

Task<> EarthRestoreCenterConstructionBoxBehaviour::PlayLongTakeFromProgressAsync() {
    _isPlaying = true;
    return ReplayAsync(*_levelUpProgressTimeline, _cancellation.Token());
}

void EarthRestoreCenterConstructionBoxBehaviour::OnEnable() {
    // Remembers only that something was played, so a start timeline cut short by disabling is not
    // repeated.
    if (_isPlaying) PlayLongTakeFromProgressAsync();
}

void EarthRestoreCenterConstructionBoxBehaviour::OnDisable() {
    // A cancelled source cannot be used again, so a new one takes its place and the next play gets
    // a fresh token.
    std::exchange(_cancellation, CancellationSource()).CancelAndDispose();
}

void EarthRestoreCenterConstructionBoxBehaviour::Describe(
    ComponentRecord<EarthRestoreCenterConstructionBoxBehaviour>& record) {
    using Box = EarthRestoreCenterConstructionBoxBehaviour;
    record.Fields<&Box::_levelUpStartTimeline, &Box::_levelUpProgressTimeline, &Box::_robotTrans,
                  &Box::_localPositionRationAnimationBindBehaviour, &Box::_sprout, &Box::_sproutOffset>();
}

}
