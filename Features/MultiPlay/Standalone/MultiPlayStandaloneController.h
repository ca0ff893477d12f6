#pragma once

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

// By which the scene is known.
class MultiPlayStandaloneController : public Engine::Component {
public:
    static void Describe(Engine::ComponentRecord<MultiPlayStandaloneController>&) {}
};

}
