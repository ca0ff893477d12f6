#pragma once

#include "Engine/DefaultScreens/Fwd.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

// Takes away the screen that it stands in. Close buttons have it unless something is registered for them.
class ScreenCloser : public Component {
public:
    void Execute();
    static void Describe(ComponentRecord<ScreenCloser>& record);
};

// Marks the outermost object of a screen.
class ScreenRoot : public Component {};

}
