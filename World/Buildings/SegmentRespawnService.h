#pragma once

#include <memory>

#include "Engine/Core/Object.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Builds a building anew after its records have changed. One that was hidden stays so.
class SegmentRespawnService : public Object {
public:
    SegmentRespawnService(SegmentSceneObjectGetter& getter, SegmentFactory& factory, SegmentDestroySystem& destroyer,
                          const ICoordTranslator& coords, const GameEventBus& events)
        : _getter(getter), _factory(factory), _destroyer(destroyer), _coords(coords), _events(events) {}

    void RespawnSegment(const GCell2& cell, const std::shared_ptr<SegmentRecord>& segment,
                        const PipoMannequinRecord* mannequins);

private:
    SegmentSceneObjectGetter& _getter;
    SegmentFactory& _factory;
    SegmentDestroySystem& _destroyer;
    const ICoordTranslator& _coords;
    const GameEventBus& _events;
};

}
