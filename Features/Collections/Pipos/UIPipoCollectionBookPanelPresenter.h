/*
 * Declares the panel that lists the sets of Pipos in a grid. It builds cells on the grid's
 * request, opens the detail popup through _opening, and listens for refreshes from OnStart until
 * OnDestroy.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct PipoCollectionInfo;
}
namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class PipoCollectionBookService;

// All sets of Pipos that the player can collect.
class UIPipoCollectionBookPanelPresenter : public Component {
public:
    void OnStart() override;
    // The subscribed callback holds a bare this, so the subscription must not outlive the panel.
    void OnDestroy() override { _refresh.Dispose(); }
    static void Describe(ComponentRecord<UIPipoCollectionBookPanelPresenter>& record);

private:
    // The index is a row of the collection table.
    ListViewItem* GetCell(int index);
    void SetGroupCount() const;
    void Refresh() const;
    Task<> OpenDetailAsync(int index);

    Handle<GridView> _gridView;
    Handle<UIText> _groupCountText;
    const PipoCollectionTable* _pipoCollectionTable = nullptr;
    const PipoCollectionBookService* _pipoCollectionBookService = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    Container* _diContainer = nullptr;
    SignalBus* _signalBus = nullptr;
    OneFlow _opening;
    Subscription _refresh;
};

}
