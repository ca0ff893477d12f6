#pragma once

#include <functional>
#include <memory>

#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class PopupOpener;
struct IAlert;
}

namespace Nimb::Game {

class PlayMapNameInputPopupOpener;
class StockSelectionPopupOpener;

// Brings new kinds of things into a scene, and shows what there is to say about one.
class AddOrEditStockFlow : public Object {
public:
    using Stock = std::shared_ptr<IPlayStockEdited>;
    using Scene = std::shared_ptr<PlaySceneEdited>;

    struct Services {
        Container& Parent;
        Framework::PopupOpener& Popups;
        PlayMapNameInputPopupOpener& Names;
        StockSelectionPopupOpener& Appearances;
        const TextRepo& Texts;
        const MultiPlaySettings& Settings;
        Framework::IAlert& Alert;
    };

    explicit AddOrEditStockFlow(const Services& services) : _services(services) {}

    // Null when the scene has no room. Cancelled when the player leaves any of the questions.
    Task<Stock> AddStockAsync(Scene scene);
    // Ends when the player has closed it.
    Task<> EditStockAsync(Scene scene, Stock stock);

private:
    Task<Stock> CreateAreaAsync(Scene scene);
    Task<Stock> CreatePropAsync(Scene scene);
    // With the next free id, and a name that the player gives it.
    Task<Stock> CreateAsync(Scene scene, TextKey kind, Stock stock);

    const Services& _services;
};

}
