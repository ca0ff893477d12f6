/*
 * Adds to the main scene an ISegmentObjects that draws building segments again or removes them, by
 * passing each request to the world's respawn service or destroy system.
 */
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Rules/Commits/SegmentSpawnDaemon.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentRespawnService.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Game {

namespace {

// Lets the buildings of the roaming world follow the player's records.
class DrawnSegments : public Object, public ISegmentObjects {
public:
    using Interfaces = Types<ISegmentObjects>;
    DrawnSegments(const VillageRecord& village, SegmentRespawnService& respawner, SegmentDestroySystem& destroyer,
                  const SegmentSceneObjectGetter& getter)
        : _village(village), _respawner(respawner), _destroyer(destroyer), _getter(getter) {}

    void Respawn(const GCell2& cell, const SegmentRecord& segment, const PipoMannequinRecord& mannequins) override {
        // The segment is looked up by its Guid in the village's own records, so what is drawn
        // comes from there and not from the record passed in. The mannequins are the caller's.
        _respawner.RespawnSegment(cell, _village.SegmentRecordSet.TryGet(segment.Guid), &mannequins);
    }
    void Destroy(SegmentGuid guid) override {
        // A segment without a scene object is passed over.
        if (_getter.TryGet(guid)) _destroyer.DestroySegment(guid);
    }

private:
    const VillageRecord& _village;
    SegmentRespawnService& _respawner;
    SegmentDestroySystem& _destroyer;
    const SegmentSceneObjectGetter& _getter;
};

// Registers the part during static initialization; the binding itself waits until a container is
// there.
const RegisterMainScenePart registeredDrawnSegments("Game.DrawnSegments", [](Container& container) {
    container.BindInterfacesSingle<DrawnSegments>();
});

}

}
