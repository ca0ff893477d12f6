#pragma once

#include <memory>
#include <optional>
#include <variant>

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Tasks/Task.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Data {
class PathTranslator;
class PlayMapBgmTable;
struct PlayMapPresetInfo;
}
namespace Nimb::Framework {
struct IAlert;
struct ILoadingFlag;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

// What the player can begin a map with: nothing, one of those that he has published, or a game that comes as a preset.
struct CreatePlayMapSelectResult_NewCustomMap {};
struct CreatePlayMapSelectResult_LoadCustomMap {
    std::shared_ptr<PlayMapInfoRecord> SelectedPlayMapInfoRecord;
};
struct CreatePlayMapSelectResult_LoadPreset {
    const Data::PlayMapPresetInfo* PlayMapPresetInfo = nullptr;
};
using CreatePlayMapSelectResult =
    std::variant<CreatePlayMapSelectResult_NewCustomMap, CreatePlayMapSelectResult_LoadCustomMap,
                 CreatePlayMapSelectResult_LoadPreset>;

struct PlayMapStart {
    // The map looks its settings up there. None for an empty one.
    std::shared_ptr<const PlaySettingProperties> Properties;
    std::shared_ptr<PlayMapEdited> Map;
    // That of a copied map. None for the player's own village of today.
    std::shared_ptr<VillageRecord> Village;
    PlayMapCreateSourceInfo Source;
};

// Brings the map that the player has chosen to begin with.
class PlayMapStarts : public Object {
public:
    struct Services {
        Network::IMultiPlayApi& Api;
        const Data::PathTranslator& Paths;
        const Data::PlayMapBgmTable& Music;
        const VillageRecord& OwnVillage;
        Framework::ILoadingFlag& Loading;
        Framework::IAlert& Alert;
    };

    explicit PlayMapStarts(const Services& services) : _services(services) {}

    // None when it cannot be had now. The player knows by then.
    Task<std::optional<PlayMapStart>> TryBeginAsync(CreatePlayMapSelectResult choice) const;

private:
    Task<PlayMapStart> BeginAsync(CreatePlayMapSelectResult choice) const;
    Task<PlayMapStart> CopyAsync(PlayMapGuid map) const;
    PlayMapStart Read(const Data::PlayMapPresetInfo& preset) const;

    const Services& _services;
};

}
