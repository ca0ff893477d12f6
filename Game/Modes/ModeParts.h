#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Modes/Fwd.h"

namespace Nimb::Game {

namespace ModeParts {

void Register(const GameModeKey& mode, const ComponentClass& part);
// One that fails is logged, and the others go on.
void Build(const GameModeEnvironment& environment);

}

// A feature adds what belongs to a mode from its own folder:
//     const RegisterModePart<MyVillageSegmentTapHandler> buildingTaps(GameModeKeys::MyVillage);
// The component stands on an object of its own below the mode's container, has the mode's services, and lasts as long
// as the mode does.
template <class T>
struct RegisterModePart {
    explicit RegisterModePart(const GameModeKey& mode) { ModeParts::Register(mode, ComponentClass::Of<T>()); }
};

}
