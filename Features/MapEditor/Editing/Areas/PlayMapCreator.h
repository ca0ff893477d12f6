#pragma once

#include <optional>

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Model {
class PlayMapInfoRecordSet;
struct PlayMapInfoRecord;
}

namespace Nimb::Game {

// Pays for a new map and saves it for the first time. When only the save fails, the next call saves again instead of
// paying for another one. It belongs to the scene, so that it knows of that map for as long as the game runs.
class PlayMapCreator : public Object {
public:
    struct Services {
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        const Model::PlayMapInfoRecordSet& OwnMaps;
        const Data::MultiPlaySettings& Settings;
        const TextRepo& Texts;
        Framework::IAlert& Alert;
    };

    explicit PlayMapCreator(const Services& services) : _services(services) {}

    // There is a map that only has to be saved.
    bool IsPaid() const { return _paid.has_value(); }
    // The one that was created last.
    PlayMapGuid Created() const { return _created; }
    // False when the map is not saved, and then the player knows. Whoever asks while one is being created waits for
    // that.
    Task<bool> CreateAsync(PlayMapPacked map, PlayMapCreateSourceInfo source, PlayMapVillage village);
    // A map whose first save got lost has none yet, and gets one that is proposed.
    std::string NameOf(const Model::PlayMapInfoRecord& map) const;

private:
    Task<bool> PayAndSaveAsync(PlayMapPacked map, PlayMapCreateSourceInfo source, PlayMapVillage village);
    Task<PlayMapGuid> PayAsync(PlayMapPacked map, PlayMapCreateSourceInfo source);
    // The first that none of the player's maps has.
    std::string ProposeName(PlayMapGuid map) const;

    const Services& _services;
    std::optional<Task<bool>> _creation;
    std::optional<PlayMapGuid> _paid;
    PlayMapGuid _created;
};

}
