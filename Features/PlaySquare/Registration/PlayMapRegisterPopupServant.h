#pragma once

#include <memory>
#include <string>

#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/PlaySquare/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Data {
class PlayMapAutoSaveRegistry;
}
namespace Nimb::Model {
class Transactor;
}

namespace Nimb::Game {

// What registering a map asks of the server, and the ways on from there. It belongs to the scene, since the popup
// closes on the way.
class PlayMapRegisterPopupServant : public Object {
public:
    struct Services {
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        const Data::PlayMapAutoSaveRegistry& AutoSaves;
        MyPlayMapListServant& OwnMaps;
        PlaySquarePanelOpener& PlaySquare;
    };

    explicit PlayMapRegisterPopupServant(const Services& services) : _services(services) {}

    // Whether this device has a newer state of the map than the server. Only the editor can bring the two together.
    bool HasUnsavedChanges(PlayMapGuid map) const;
    // The verdicts on the name and on the description. One refusal is enough for nothing to be saved.
    Task<std::shared_ptr<const Protocol::ProtoTemporarySaveMultiModePlayMapRes>> SaveTextsAsync(
        PlayMapGuid map, std::string name, std::string description);
    Task<> PublishAsync(PlayMapGuid map);

    void GoToEdit(const PlayMapInfoRecord& map, PlayMapEditorStartOption option);
    void GoToPlay(PlayMapGuid map);

private:
    const Services& _services;
    OneFlow _leaving;
};

}
