/*
 * Leads the player through adding a stock to a scene, or through editing one in a popup. Adding
 * asks for the type, for a prop also its looks, and then the name; both kinds end in CreateAsync,
 * the one place where the scene is changed. Editing gives the popup services of its own, which
 * live as long as it is open.
 */
#include "Features/MapEditor/Editing/Stocks/AddOrEditStockFlow.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/Container.h"
#include "Features/MapEditor/Editing/Stocks/StockServices.h"
#include "Features/MapEditor/Editing/Stocks/UIStockDetailPopup.h"
#include "Features/MapEditor/Editing/Stocks/UIStockTypeSelectPopupPresenter.h"
#include "Features/MapEditor/Rules/Looks/StockSelectionPopupOpener.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/System/IAlert.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<AddOrEditStockFlow::Stock> AddOrEditStockFlow::AddStockAsync(Scene scene) {
    // With a limit of 30, the 30th stock can still be added and the next try gets an alert.
    // Callers must expect null then.
    if (std::ssize(scene->Stocks) >= _services.Settings.PlayMapRestriction.MaxStockCountInScene) {
        _services.Alert.Pop(PlayMapTextKeys::AlertMaxStockCountPerScene);
        co_return nullptr;
    }
    using View = UIStockTypeSelectPopupPresenter;
    auto* popup = co_await PopupViews::OpenAsync<View>(_services.Popups, "UIStockTypeSelectPopup");
    const PlayStockType type = co_await popup->WaitForResult();
    co_return co_await (type == PlayStockType::Area ? CreateAreaAsync(scene) : CreatePropAsync(scene));
}

Task<AddOrEditStockFlow::Stock> AddOrEditStockFlow::CreateAreaAsync(Scene scene) {
    return CreateAsync(std::move(scene), ParameterTypeTextKeys::ConstAreaStockToken,
                       std::make_shared<PlayStockAreaEdited>());
}

Task<AddOrEditStockFlow::Stock> AddOrEditStockFlow::CreatePropAsync(Scene scene) {
    const auto prop = std::make_shared<PlayStockPropEdited>();
    // The looks are chosen before the name is asked for.
    prop->AppearanceKey = co_await _services.Appearances.SelectPropAppearanceAsync({});
    co_return co_await CreateAsync(scene, ParameterTypeTextKeys::ConstPropStockToken, prop);
}

Task<AddOrEditStockFlow::Stock> AddOrEditStockFlow::CreateAsync(Scene scene, TextKey kind, Stock stock) {
    const std::string proposal = _services.Texts[kind];
    stock->Name = co_await _services.Names.PromptNameAsync(Format(PlayRuleTextKeys::NewItem, proposal), proposal);
    // The id is drawn after the last wait and the stock is added right away, so no other flow can
    // draw the same id in between. Until here the scene is untouched.
    stock->StockId = scene->NextStockId();
    scene->Stocks.push_back(stock);
    co_return stock;
}

Task<> AddOrEditStockFlow::EditStockAsync(Scene scene, Stock stock) {
    // Held by this coroutine, so it must not end before the popup does.
    const Owned<Container> services = StockServices::Create(_services.Parent, scene, stock);
    const SceneObject* object = co_await _services.Popups.OpenAsync("UIStockDetailPopup", *services);
    auto& popup = PopupViews::Find<UIStockDetailPopup>(object, "UIStockDetailPopup");
    popup.LoadContent(stock, scene);
    // Without this wait the services would be destroyed while the popup still uses them.
    co_await PopupViews::WaitUntilClosedAsync(*object);
}

}
