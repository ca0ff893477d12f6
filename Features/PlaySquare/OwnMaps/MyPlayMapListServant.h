#pragma once

#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "Base/Records/Price.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/PlaySquare/Fwd.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class PanelOpener;
class TopCurrencyListOpener;
struct IAlert;
struct ILoadingFlag;
}
namespace Nimb::Model {
class Transactor;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

class CommonPopupOpener;
class PlayMapCreator;
class PlayMapStarts;
struct INotEnoughOpener;

enum class PlayMapCellState { Published, Editing, Empty, Locked };

struct MyPlayMapItem {
    PlayMapCellState State;
    // None for a free place.
    std::shared_ptr<Model::PlayMapInfoRecord> Map;
};

// What players do with their own maps. Each has a place, and some places are bought.
class MyPlayMapListServant : public Object {
public:
    struct Services {
        Engine::Container& Container;
        const Data::MultiPlaySettings& Settings;
        Model::PlayMapInfoRecordSet& Maps;
        const VillageRecord& OwnVillage;
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        INotEnoughOpener& NotEnough;
        CommonPopupOpener& Popups;
        Framework::TopCurrencyListOpener& Currencies;
        Framework::PanelOpener& Panels;
        Framework::IAlert& Alert;
        Framework::ILoadingFlag& Loading;
        const PlayMapStarts& Starts;
        PlayMapCreator& Creator;
        PlayMapEditorStarter& Editor;
    };

    explicit MyPlayMapListServant(const Services& services) : _services(services) {}

    // The server is asked each time that they are shown, since other devices make maps too.
    Task<> RefreshAsync();
    // Maps in the making first, then the others, then free places, and one that can be bought.
    std::vector<MyPlayMapItem> BuildItems() const;
    // Those that the player has, and all that he can have.
    std::pair<int, int> GetSlotCount() const;
    std::optional<Price> TryGetUnlockPrice() const;

    // Asks what to begin with and where, takes the price, and leads into the editor.
    void CreatePlayMap();
    void ContinueEdit(const Model::PlayMapInfoRecord& map,
                      PlayMapEditorStartOption option = PlayMapEditorStartOption::None);
    Task<> UnlockCellAsync();
    Task<> DeletePlayMapAsync(std::shared_ptr<Model::PlayMapInfoRecord> map);

private:
    Task<> CreatePlayMapAsync();
    // False when what lies on the map cannot be read, which the player is told.
    Task<bool> TryEditAsync(Model::PlayMapInfoRecord map, PlayMapEditorStartOption option);

    const Services& _services;
    // Goes on while the panels that it began at are gone.
    OneFlow _flow;
};

}
