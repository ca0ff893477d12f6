#include "World/Buildings/SegmentServices.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Land/MultiAnimatorControlBehaviour.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger segmentOutlineServiceLogger{"SegmentOutlineService"};
}

void SegmentOutlineService::Create(SegmentGuid guid) {
    if (_outlines.contains(guid)) return;
    SceneObject* segment = _getter.Get(guid);
    if (segment) _outlines.emplace(guid, SSOutlineFeed::AddComponent(*segment, OutlineCollecting::Now));
}

void SegmentOutlineService::Destroy(SegmentGuid guid) {
    const auto found = _outlines.find(guid);
    if (found == _outlines.end()) {
        return segmentOutlineServiceLogger.Error("해당하는 외곽선이 존재하지 않습니다: " + guid.ToString());
    }
    const Handle<SSOutlineFeed> outline = found->second;
    _outlines.erase(found);
    if (!outline) return segmentOutlineServiceLogger.Error("이미 외곽선이 파괴되었습니다: " + guid.ToString());
    Engine::Destroy(outline.Get());
}

void SegmentAnimatorService::Play(SegmentGuid guid, int triggerId) {
    if (SceneObject* segment = _getter.Get(guid)) {
        segment->GetOrAddComponent<MultiAnimatorControlBehaviour>().SetTrigger(triggerId);
    }
}

void SegmentAnimatorService::Reset(SegmentGuid guid) {
    const SceneObject* segment = _getter.Get(guid);
    auto* animators = segment ? segment->GetComponent<MultiAnimatorControlBehaviour>() : nullptr;
    if (animators) animators->ResetToDefault();
}

}
