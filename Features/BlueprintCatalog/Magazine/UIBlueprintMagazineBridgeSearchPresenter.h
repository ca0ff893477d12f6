/*
 * Declares the search of the magazine, whose input handlers lead either to a request or back to
 * the categories. The field, the clear button, the state of the contents and the decorator change
 * together, so they are reset in one place.
 */
#pragma once

#include "Engine/Interface/InputField.h"
#include "Features/BlueprintCatalog/Lists/PagedBlueprintListDecorators.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// Finds blueprints by their names. What it has found takes the place of the categories.
class UIBlueprintMagazineBridgeSearchPresenter : public Component {
public:
    void HandleOnValueChange(std::string text);
    void HandleOnSubmit(std::string text);
    void HandleOnClickCancelSearch() { ClearSearchAndShowBridge(); }

    // Brings the field, the button and the contents into step before the first input.
    void OnStart() override { ClearSearchAndShowBridge(); }
    static void Describe(ComponentRecord<UIBlueprintMagazineBridgeSearchPresenter>& record);

private:
    // The states of the controller.
    enum class Content { Categories, Results, NoResults };

    void ClearSearchAndShowBridge();
    Task<> SearchAsync(std::string text);

    Handle<InputField> _searchInputField;
    Handle<SceneObject> _clearButton;
    // Gets Content as a number, 0 to 2, so the order of that enum must match the states set up
    // here.
    Handle<Framework::SimpleFSMController> _contentsSimpleFSMController;
    Handle<ListView> _searchListLoopListView;
    Network::IBlueprintMagazineApi* _blueprintMagazineApi = nullptr;
    const BlueprintListDecorator::Services* _lists = nullptr;
    const PagedBlueprintListDecorator::PageServices* _pages = nullptr;
    Framework::Alert* _alert = nullptr;

    // Only the latest answer counts.
    int _searchCount = 0;
    // Fills the list with the latest results; null while the categories are shown.
    Owned<SearchResultBlueprintListDecorator> _decorator;
};

}
