/*
 * Puts buildings of the village into the scene, moves them and hides them, each found by its GUID.
 * Moving destroys the scene object and creates another, so a SegmentSceneObject pointer taken
 * earlier must not be used after Move. Hiding is counted on the object itself, which is why Move
 * carries that state over.
 */
#include "Features/VillageEdit/Editing/SegmentRenderSystem.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/SceneObject.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentFactory.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Core/SegmentPlacement.h"

namespace Nimb::Game {

SegmentSceneObject* SegmentRenderSystem::Find(SegmentGuid guid) const {
    const SceneObject* found = _getter.Get(guid);
    return found ? found->GetComponent<SegmentSceneObject>() : nullptr;
}

void SegmentRenderSystem::Spawn(SegmentGuid guid, const ScenePlacement& placement) {
    // Needs the segment in the village's records, while mannequins may be missing. The other
    // overload takes a record from its caller.
    Spawn(_village.SegmentRecordSet[guid], _village.PipoMannequinRecordSet.TryGetValue(guid), placement);
}

void SegmentRenderSystem::Spawn(const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
                                const ScenePlacement& placement) {
    const SegmentAppearanceDef appearance = SegmentAppearanceUtils::Create(_buildings, segment, mannequins);
    // The factory gets the corner counted from the village: with the village at (100, 200) and the
    // building's corner at (103, 205), the offset is (3, 5).
    const UChunk2 offset = placement.CalculateMin(appearance.BuildingSize) - _coords.ToFloating(_village.ChunkMin());
    _factory.Create(_coords.ToFloating(_village.CellCoord()), segment.Guid, segment.BuildingKey,
                    {CChunk2(offset), placement.Rotation}, appearance, _village.Simple.Owner == _player.Mid);
}

void SegmentRenderSystem::Move(SegmentGuid guid, const ScenePlacement& placement) {
    Move(_village.SegmentRecordSet[guid], _village.PipoMannequinRecordSet.TryGetValue(guid), placement);
}

void SegmentRenderSystem::Move(const SegmentRecord& segment, const PipoMannequinRecord* mannequins,
                               const ScenePlacement& placement) {
    // Read before DestroySegment, as the old object takes its count with it. With no previous
    // object the state is a default one.
    const SegmentSceneObject* previous = Find(segment.Guid);
    const SegmentHideState hideState = previous ? previous->GetHideState() : SegmentHideState();
    _destroyer.DestroySegment(segment.Guid);
    Spawn(segment, mannequins, placement);
    // Whoever hides it takes that back from the new one.
    if (SegmentSceneObject* next = Find(segment.Guid)) next->SetHideState(hideState);
}

void SegmentRenderSystem::SetHide(SegmentGuid guid) {
    // Two calls need two of UnsetHide. A building without a scene object is passed over.
    if (SegmentSceneObject* segment = Find(guid)) segment->IncreaseHideCount();
}
void SegmentRenderSystem::UnsetHide(SegmentGuid guid) {
    if (SegmentSceneObject* segment = Find(guid)) segment->DecreaseHideCount();
}

}
