#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Editing/Stocks/UIDragOutBehaviour.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

// A kind of thing that can be dragged into the world, or the place for a new one.
class UIStockPaletteCell : public Component {
public:
    using Stock = std::shared_ptr<IPlayStockEdited>;

    Event<const Stock&> OnClickEdit;
    Event<> OnClickAdd;
    Event<const Stock&, const UIDragOutBehaviour::DragStream&> OnDragOut;

    void SetContent(const Stock& stock);
    void SetAdd();
    void SetSelected(PlayStockKey key);
    void SetUnselected();
    void HandleOnClickCellAdd() { OnClickAdd(); }

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIStockPaletteCell>& record);

private:
    void Refresh() const;

    Handle<UIDragOutBehaviour> _dragOutBehaviour;
    // For a new one, or with a stock.
    Handle<Framework::SimpleFSMController> _contentController;
    Handle<UIStockPreview> _preview;
    Handle<UIText> _stockName;
    Handle<SceneObject> _selectedCover;
    Stock _currentContent;
    Subscriptions _fingers;
    Subscription _updates;
};

}
