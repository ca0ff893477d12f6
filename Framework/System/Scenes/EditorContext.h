#pragma once

#include "Engine/Injection/Container.h"

namespace Nimb::Framework::EditorContext {

// For tools that run outside of any scene. Made on first use.
inline Engine::Container& Container() {
    static Engine::Container container;
    return container;
}

}
