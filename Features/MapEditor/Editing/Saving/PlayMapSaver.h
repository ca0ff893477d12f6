#pragma once

#include <memory>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Base {
struct PlayMapInfoEdited;
}
namespace Nimb::Framework {
class PanelOpener;
struct IAlert;
}
namespace Nimb::Model {
class Transactor;
struct PlayMapInfoRecord;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

class PlayMapTextureRepo;

// Which village a map is played in: that of the day when it was made, or the player's village of today.
enum class PlayMapVillage { Kept, Today };

// Sends the map to the server.
class PlayMapSaver : public Object {
public:
    struct Services {
        const PlayMapEdited& PlayMap;
        Base::PlayMapInfoEdited& Info;
        // None for a map that the server does not know.
        Optional<Model::PlayMapInfoRecord> Record;
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        PlayMapAutoSaveService& AutoSave;
        const PlayMapSaveState& State;
        Framework::IAlert& Alert;
        PlayMapTextureRepo& Pictures;
        Framework::PanelOpener& Panels;
        Engine::Container& Container;
    };
    using Answer = std::shared_ptr<const Protocol::ProtoTemporarySaveMultiModePlayMapRes>;

    explicit PlayMapSaver(const Services& services) : _services(services) {}

    // Of a refused name or description, the server stores nothing at all.
    static bool IsAccepted(const Protocol::ProtoTemporarySaveMultiModePlayMapRes& answer);
    // False when nothing is stored, and then the player knows. What the server has against the name or the description
    // stands in the settings, which are open by then. What he changes meanwhile is still unsaved afterwards.
    Task<bool> SaveAsync(PlayMapVillage village = PlayMapVillage::Kept);
    // Why the last save was refused, for the first one who asks.
    Answer TakeRefusal() { return std::exchange(_refusal, nullptr); }

private:
    bool Refuse() const;

    const Services& _services;
    Answer _refusal;
};

}
