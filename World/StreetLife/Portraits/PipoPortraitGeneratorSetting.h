#pragma once

#include <string>

#include "Base/Types/PipoKeys.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

// Where the drawn pictures of residents are found.
class PipoPortraitGeneratorSetting : public Asset {
public:
    std::string PipoPortraitKey = "Icon_PerkPipo_{0}";
    // For those who have none.
    std::string DefaultPipoPortraitKey;

    std::string GetAssetKey(PerkKey key) const;
    static void Describe(Record<PipoPortraitGeneratorSetting>& record);
};

}
