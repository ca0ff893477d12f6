/*
 * Shows one place in the stock palette, either with a stock or as the button for a new one.
 * _currentContent decides which: it is null for the latter, and taps and drags from the drag
 * behaviour are then passed over. The cell hands input on through its events, and redraws when its
 * stock reports an update.
 */
#include "Features/MapEditor/Editing/Stocks/UIStockPaletteCell.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Stocks/UIStockPreview.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIStockPaletteCell::OnAwake() {
    SetUnselected();
    _fingers += _dragOutBehaviour->OnFirstDragOut.Subscribe([this](const auto& drag) {
        if (_currentContent) OnDragOut(_currentContent, drag);
    });
    _fingers += _dragOutBehaviour->OnClick.Subscribe([this] {
        if (_currentContent) OnClickEdit(_currentContent);
    });
}

void UIStockPaletteCell::OnDestroy() {
    _fingers.Dispose();
    _updates.Dispose();
}

void UIStockPaletteCell::SetContent(const Stock& stock) {
    _currentContent = stock;
    // Takes the place of the subscription to the stock shown before, as cells are reused from page
    // to page.
    _updates = stock->OnUpdated.Subscribe([this] { Refresh(); });
    _contentController->SetStateWithoutTransition(1);
    Refresh();
}

void UIStockPaletteCell::SetAdd() {
    _currentContent = nullptr;
    // Refresh reads the content without a check, so no update may arrive once it is null.
    _updates.Dispose();
    _contentController->SetStateWithoutTransition(0);
}

void UIStockPaletteCell::Refresh() const {
    _stockName->Text = _currentContent->Name;
    _preview->LoadContents(*_currentContent);
}

void UIStockPaletteCell::SetSelected(PlayStockKey key) {
    // A cell without a stock leaves its cover as it is.
    if (_currentContent) _selectedCover->SetActive(_currentContent->StockId == key);
}
void UIStockPaletteCell::SetUnselected() { _selectedCover->SetActive(false); }

void UIStockPaletteCell::Describe(ComponentRecord<UIStockPaletteCell>& record) {
    using Self = UIStockPaletteCell;
    record.Fields<&Self::_dragOutBehaviour, &Self::_contentController, &Self::_preview, &Self::_stockName,
                  &Self::_selectedCover>();
    record.Operations<&Self::HandleOnClickCellAdd>();
}

namespace {
const RegisterComponent<UIStockPaletteCell> registeredUIStockPaletteCell;
}

}
