/*
 * Opens the panel that edits the rules of one stock. A container for that stock and its scene is
 * made first, the panel is pushed with it, then the panel takes the container over and gets its
 * content.
 */
#include "Features/MapEditor/Editing/Stocks/StockEditorOpener.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Stocks/StockServices.h"
#include "Features/MapEditor/Editing/Stocks/UIStockPreview.h"
#include "Features/MapEditor/Rules/UIPlayRuleSetEditorPresenter.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

void UIStockEditorPresenter::LoadContent(const std::shared_ptr<IPlayStockEdited>& stock,
                                         const std::shared_ptr<PlaySceneEdited>& scene) {
    _title->Text = stock->Name;
    _preview->LoadContents(*stock);
    _ruleSetEditorPresenter->LoadContent(RuleHolderInfo::Stock(stock), scene);
}

void UIStockEditorPresenter::Describe(ComponentRecord<UIStockEditorPresenter>& record) {
    using Self = UIStockEditorPresenter;
    record.Fields<&Self::_title, &Self::_preview, &Self::_ruleSetEditorPresenter>();
}

Task<> StockEditorOpener::OpenAsync(std::shared_ptr<IPlayStockEdited> stock, std::shared_ptr<PlaySceneEdited> scene) {
    // Held by this coroutine while the push is awaited, since the panel is given only a reference.
    auto services = StockServices::Create(_container, scene, stock);
    auto* panel = co_await _panelOpener.PushAsync<UIStockEditorPresenter>("UIStockEditorPanel", *services);
    // Only after the push, which still needs the container. Without this it would go when the
    // coroutine ends, under an open panel.
    panel->GetComponent<Framework::PanelContextBehaviour>()->Keep(std::move(services));
    panel->LoadContent(stock, scene);
}

namespace {
const RegisterComponent<UIStockEditorPresenter> registeredUIStockEditorPresenter;
}

}
