#pragma once

#include "Engine/Core/Event.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Whether the streamers follow the camera by themselves. Whoever moves the camera between worlds switches them to what
// they are told first, so that nothing is asked for that the camera only flies over.
enum class AreaChangeDetectMode { Explicit = 1, ByRenderArea = 2, Normal = 3 };

class GlobalStreamerState : public Object {
public:
    AreaChangeDetectMode Mode = AreaChangeDetectMode::Normal;
    // What the camera sees now is to be drawn at once.
    Event<> OnSetByRenderArea;

    void SetNormal() {
        Mode = AreaChangeDetectMode::Normal;
        OnSetByRenderArea();
    }
    void SetExplicitOnly() { Mode = AreaChangeDetectMode::Explicit; }
    bool IsUpdatedByRenderArea() const {
        return (static_cast<int>(Mode) & static_cast<int>(AreaChangeDetectMode::ByRenderArea)) != 0;
    }
};

struct CellStreamerEventBus {
    Event<const std::vector<FCell2>&> OnRenderAreaChanged;
};

}
