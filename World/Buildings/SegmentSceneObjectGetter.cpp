#include "World/Buildings/SegmentSceneObjectGetter.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger segmentSceneObjectGetterLogger{"SegmentSceneObjectGetter"};
}

void SegmentSceneObjectGetter::OnCreate() {
    _segments = Query(With<const SegmentGuidComponent, const HybridActiveComponent, const Transform>()
                          .Without<PlacedPipoComponent>());
    _structures = Query(With<const ActiveRenderGroup, const BlockBufferElement>().Without<StashedComponent>());
}

SceneObject* SegmentSceneObjectGetter::Get(SegmentGuid guid) const {
    if (SceneObject* found = TryGet(guid)) return found;
    segmentSceneObjectGetterLogger.Error("찾으려한 세그먼트가 없습니다: " + guid.ToString());
    return nullptr;
}

SceneObject* SegmentSceneObjectGetter::TryGet(SegmentGuid guid) const {
    SceneObject* found = nullptr;
    _segments.ForEach([&](const SegmentGuidComponent& segment, const Handle<Transform>& transform) {
        if (!found && segment.Value == guid && transform) found = &transform->Owner();
    });
    return found;
}

SegmentSceneObject* SegmentSceneObjectGetter::Find(SegmentGuid guid) const {
    const SceneObject* found = TryGet(guid);
    return found ? found->GetComponent<SegmentSceneObject>() : nullptr;
}

Subscription SegmentSceneObjectGetter::Hide(SegmentGuid guid) const {
    SegmentSceneObject* const segment = Find(guid);
    if (!segment) return {};
    segment->IncreaseHideCount();
    return Subscription([self = Handle(this), guid] {
        SegmentSceneObject* const hidden = self ? self->Find(guid) : nullptr;
        if (hidden) hidden->DecreaseHideCount();
    });
}

int SegmentSceneObjectGetter::CountCombinedSegments() const {
    int count = 0;
    _structures.ForEach([&](const ActiveRenderGroup& group) { count += group.LOD == LOD::Detailed; });
    return count;
}

}
