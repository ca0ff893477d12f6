#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// Asks where the map is played.
class PlayMapAreaPresenter : public Object {
public:
    struct Services {
        Container& Container;
        const std::shared_ptr<PlayMapEdited>& PlayMap;
        const VillageRecord& Village;
        Framework::PanelOpener& PanelOpener;
        PlayMapSaveState& State;
        SignalBus& Signals;
    };

    explicit PlayMapAreaPresenter(const Services& services) : _services(services) {}

    // Maps that were never given an area have one of a single chunk or none.
    bool IsMissing() const;
    Task<> PromptPlayAreaAsync();

private:
    const Services& _services;
};

}
