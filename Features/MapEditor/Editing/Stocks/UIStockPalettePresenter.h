/*
 * Declares the palette that pages through a scene's stocks. Its cells report clicks and drags, the
 * scene model and the signal bus report changes, and the subscriptions to all of these are dropped
 * together in OnDestroy.
 */
#pragma once

#include <vector>

#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Stocks/UIStockPaletteCell.h"

namespace Nimb::Game {

class AddOrEditStockFlow;

// All that can be placed in the present scene, page by page. After the last one comes the place for a new one.
class UIStockPalettePresenter : public Component {
public:
    void LoadStocks(const std::shared_ptr<PlaySceneEdited>& scene);
    void RefreshCells();
    void SetSelectedCell(PlayStockKey key) const;
    void SetUnSelectCell() const;
    void PrevPage();
    void NextPage();

    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIStockPalettePresenter>& record);

private:
    using Stock = UIStockPaletteCell::Stock;

    int PageCount() const;
    void HandleOnClickEdit(const Stock& stock);
    void HandleOnClickAdd();
    Task<> EditAsync(Stock stock);
    Task<> AddAsync();

    // Their number is the page size and divides the stock count, so it must not be zero.
    std::vector<Handle<UIStockPaletteCell>> _cells;
    Handle<Framework::SimpleFSMController> _pageButtonController;
    Handle<UIText> _pageCountText;
    PlaySceneEditedModel* _sceneEditedModel = nullptr;
    SignalBus* _signalBus = nullptr;
    AddOrEditStockFlow* _addOrEditStockFlow = nullptr;
    std::shared_ptr<PlaySceneEdited> _currentScene;
    // Counts from 0 and is shown as one more; RefreshCells pulls it back when pages vanish.
    int _currentPage = 0;
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
