/*
 * Declares the panel that lists the day's tours and drives entering, re-entering and discarding
 * them. The opener calls LoadContents and then asks about a tour in progress. Popups and cells
 * report back with a host key, and the private tasks run one after another from there.
 */
#pragma once

#include <functional>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Engine {
class GridView;
class ListViewItem;
class UIText;
}
namespace Nimb::Framework {
class PopupOpener;
class PopupStack;
}
namespace Nimb::Model {
class CityTourEntryRecordSet;
}

namespace Nimb::Game {

class CityTourModeStartFlow;
class CityTourResultPopupOpener;
class CityTourTickets;
enum class CityTourRun;

// The villages that the player can tour today.
class UICityTourEntryPanelPresenter : public Component {
public:
    // Rebuilds the host order from the records and updates the reset time, so call it again when
    // the set of entries changes.
    void LoadContents();
    // False when there is none.
    bool ShowReenterPopupIfExistProgressCityTour();

    void OnAwake() override;
    // The callback captures this panel and touches the grid, so it must end with the panel.
    void OnDestroy() override { _ticketChanges.Dispose(); }
    static void Describe(ComponentRecord<UICityTourEntryPanelPresenter>& record);

private:
    ListViewItem* GetCell(int index);
    // Null for one who is on the list no more.
    const CityTourEntryRecord* Find(Mid host) const;
    void HandleOnClickCityTourEntryCell(Mid host);
    // The popup's start button leads here. It ends in a tour, a way to more tickets, or a message
    // when there are no Pipos.
    void HandleOnClickCityTourStart(Mid host);
    Task<> OpenCityTourEntryPopup(Mid host);
    Task<> AskToReenterAsync(Mid host);
    Task<> DiscardAsync(Mid host);
    Task<> EnterCityTourAsync(Mid host, CityTourRun run);

    Handle<GridView> _gridView;
    Handle<UIText> _resetTimeText;
    // This and the pointers below are null until injection, which has to come before OnAwake since
    // that reads _display.
    const Model::CityTourEntryRecordSet* _entries = nullptr;
    const PerkPipoRecordSet* _pipos = nullptr;
    const Data::TextRepo* _texts = nullptr;
    const Calendar* _calendar = nullptr;
    DisplayRecordValue* _display = nullptr;
    Framework::IAlert* _alert = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    CityTourTickets* _tickets = nullptr;
    CityTourModeStartFlow* _startFlow = nullptr;
    CityTourResultPopupOpener* _results = nullptr;
    Network::ICityTourApi* _cityTourApi = nullptr;
    Transactor* _transactor = nullptr;
    Container* _container = nullptr;

    // The list itself is replaced whenever the server sends a new one.
    std::vector<Mid> _hosts;
    Subscription _ticketChanges;
    // Shared by the entry popup, the start of a tour and the question about a running one.
    OneFlow _flow;
};

}
