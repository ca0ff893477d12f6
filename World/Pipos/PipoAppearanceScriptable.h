#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Engine/Objects/EngineObject.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

// Looks that stay the same, for characters that scenes bring along.
class PipoAppearanceScriptable : public Asset {
public:
    const PipoAppearance& Get() const { return _appearance; }
    static void Describe(Record<PipoAppearanceScriptable>& record);

private:
    PipoAppearance _appearance;
};

}
