/*
 * Passes the closing of a footprint notice on to the game's event bus, so that the notice's side
 * needn't know who listens there.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

// Lets the whole game know when a guest has been welcomed.
class FootprintNoticeListener : public Object, public Framework::IFootprintNoticeListener {
public:
    using Interfaces = Types<Framework::IFootprintNoticeListener>;

    explicit FootprintNoticeListener(GameEventBus& events) : _events(events) {}
    void OnFootprintNoticeClose() override { _events.OnFootprintNoticeClose(); }

private:
    // Not owned; it must outlive the listener.
    GameEventBus& _events;
};

}
