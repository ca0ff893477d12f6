/*
 * Lays the stocks of the current scene out over a fixed set of cells, in pages, and starts the
 * flows for adding and editing. A new scene goes back to the first page, while a stock signal
 * redraws the page in view. Both ways end in RefreshCells, which needs a scene and at least one
 * cell. Drags are passed on as a signal and not handled here.
 */
#include "Features/MapEditor/Editing/Stocks/UIStockPalettePresenter.h"

#include <fmt/format.h>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Screen/PageArrows.h"
#include "Features/MapEditor/Editing/Stocks/AddOrEditStockFlow.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIStockPalettePresenter::OnStart() {
    for (const auto& cell : _cells) {
        _subscriptions += cell->OnClickEdit.Subscribe([this](const Stock& stock) { HandleOnClickEdit(stock); });
        _subscriptions += cell->OnClickAdd.Subscribe([this] { HandleOnClickAdd(); });
        _subscriptions += cell->OnDragOut.Subscribe(
            [this](const Stock& stock, const auto& drag) { _signalBus->Fire(BeginDragStockSignal{stock, drag}); });
    }
    _subscriptions += _sceneEditedModel->CurrentScene().Subscribe([this](const auto& scene) { LoadStocks(scene); });
    _subscriptions += _signalBus->Subscribe<AfterUpdateStockSignal>([this](const auto&) { RefreshCells(); });
}

void UIStockPalettePresenter::LoadStocks(const std::shared_ptr<PlaySceneEdited>& scene) {
    _currentScene = scene;
    _currentPage = 0;
    RefreshCells();
}

int UIStockPalettePresenter::PageCount() const {
    // One more place than there are stocks, for the new one. With 8 cells, 7 stocks fit on one
    // page, while 8 stocks need a second that holds only the add place.
    return static_cast<int>(_currentScene->Stocks.size() / _cells.size()) + 1;
}

void UIStockPalettePresenter::RefreshCells() {
    const auto& stocks = _currentScene->Stocks;
    const int pages = PageCount();
    // The last one may have gone with its stocks.
    _currentPage = std::min(_currentPage, pages - 1);
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        // Counted from 0: with 8 cells, cell 2 on page 1 shows stock 10.
        const std::size_t index = i + _cells.size() * static_cast<std::size_t>(_currentPage);
        // One place for a new stock is enough.
        _cells[i]->Owner().SetActive(index <= stocks.size());
        // An index equal to the size is the add place; cells past it were switched off above, so
        // their content does not matter.
        if (index < stocks.size()) {
            _cells[i]->SetContent(stocks[index]);
        } else {
            _cells[i]->SetAdd();
        }
    }
    _pageButtonController->SetStateWithoutTransition(static_cast<int>(ArrowsBeside(_currentPage, pages)));
    _pageCountText->Text = fmt::format("{}/{}", _currentPage + 1, pages);
    // Cells may now show other stocks, so an old selection would mark the wrong one.
    SetUnSelectCell();
}

void UIStockPalettePresenter::SetSelectedCell(PlayStockKey key) const {
    for (const auto& cell : _cells) cell->SetSelected(key);
}
void UIStockPalettePresenter::SetUnSelectCell() const {
    for (const auto& cell : _cells) cell->SetUnselected();
}

void UIStockPalettePresenter::PrevPage() {
    if (_currentPage == 0) return;
    --_currentPage;
    RefreshCells();
}
void UIStockPalettePresenter::NextPage() {
    // PageCount is taken afresh, as stocks may have come or gone since the last redraw.
    if (_currentPage >= PageCount() - 1) return;
    ++_currentPage;
    RefreshCells();
}

void UIStockPalettePresenter::HandleOnClickEdit(const Stock& stock) {
    // Copies the stock: the reference points into the cell, which may get other content while the
    // flow runs.
    _flow.Run([=, this] { return EditAsync(stock); });
}
void UIStockPalettePresenter::HandleOnClickAdd() {
    _flow.Run([this] { return AddAsync(); });
}

Task<> UIStockPalettePresenter::EditAsync(Stock stock) {
    SetSelectedCell(stock->StockId);
    co_await IfAlive(*this, _addOrEditStockFlow->EditStockAsync(_currentScene, stock));
    SetUnSelectCell();
}

Task<> UIStockPalettePresenter::AddAsync() {
    const Stock added = co_await IfAlive(*this, _addOrEditStockFlow->AddStockAsync(_currentScene));
    if (!added) co_return;
    _signalBus->Fire<AfterUpdateStockSignal>();
    _currentPage = PageCount() - 1;
    RefreshCells();
    // Goes straight on to the new stock's details, inside the same flow run as the add.
    co_await EditAsync(added);
}

void UIStockPalettePresenter::Describe(ComponentRecord<UIStockPalettePresenter>& record) {
    using Self = UIStockPalettePresenter;
    record.Fields<&Self::_cells, &Self::_pageButtonController, &Self::_pageCountText>();
    record.Injects<&Self::_sceneEditedModel, &Self::_signalBus, &Self::_addOrEditStockFlow>();
    record.Operations<&Self::PrevPage, &Self::NextPage>();
}

namespace {
const RegisterComponent<UIStockPalettePresenter> registeredUIStockPalettePresenter;
}

}
