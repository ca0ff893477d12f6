#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// What the panel shows of one event. Each event has a template of its own.
class EventPagePresenter : public Component {
public:
    // Once, before anything is loaded.
    virtual void Init() = 0;
    // Each time that the page is shown, and when a panel above it has gone. It may come in the middle of a claim.
    virtual void LoadContents(const EventKey& eventKey) = 0;
    // The page leaves the screen, for now or for good.
    virtual void Purge() = 0;
};

}
