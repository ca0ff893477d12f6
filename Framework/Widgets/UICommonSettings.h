#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// What widgets of all screens have in common.
struct UICommonSettings : Asset {
    // Of amounts that the player cannot pay.
    Color NotEnoughColor{1, 0, 0, 1};

    // That of the asset catalog, or the plain one.
    static const UICommonSettings& Default();
    static void Describe(Record<UICommonSettings>& record);
};

}
