#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// How much the world bears around a character that the player walks with.
class PipoControlWorldSettings : public Asset {
public:
    // In blocks.
    int MaxColliderCount = 10'000;
    // In metres from the camera's root.
    float StreetPipoDetailDistance = 50;
    int MaxStreetPipoDetail = 20;

    static void Describe(Record<PipoControlWorldSettings>& record);
};

}
