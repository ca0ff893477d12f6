#include "World/Buildings/SegmentRespawnService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/SceneObject.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentFactory.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Game {

void SegmentRespawnService::RespawnSegment(const GCell2& cell, const std::shared_ptr<SegmentRecord>& segment,
                                           const PipoMannequinRecord* mannequins) {
    const auto find = [&] {
        const SceneObject* object = _getter.TryGet(segment->Guid);
        return object ? object->GetComponent<SegmentSceneObject>() : nullptr;
    };
    const SegmentSceneObject* previous = find();
    const SegmentHideState hideState = previous ? previous->GetHideState() : SegmentHideState();
    if (previous) _destroyer.DestroySegment(segment->Guid);
    _factory.Respawn(_coords.ToFloating(cell), *segment, mannequins);
    if (SegmentSceneObject* next = find()) next->SetHideState(hideState);
    _events.OnRespawnedSegment(segment);
    _events.OnFireCreateTrainNode();
    _events.OnFireResetTrain();
}

}
