/*
 * Declares the list cell for one host. The owner calls Init with a click callback, then
 * LoadContents for the entry to show, and a click passes that host's key back.
 */
#pragma once

#include <functional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Engine {
class UIText;
}
namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class CityTourTickets;
class UIUserProfilePresenter;

// A host, with the picture of his village and what waits in it.
class UICityTourEntryCellPresenter : public Component {
public:
    // Cast to int as the index for the state controller, so the order here must match the order of
    // its states.
    enum class State { NotEnoughTicket, CanEnter, Completed };

    // Has to come before a click, since calling an empty std::function throws.
    void Init(std::function<void(Mid)> onClick) { _onClick = std::move(onClick); }
    void LoadContents(const CityTourEntryRecord& entry);
    State GetEntryFSMState(const CityTourEntryRecord& entry) const;
    void HandleClickCell() { _onClick(_host); }
    static void Describe(ComponentRecord<UICityTourEntryCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _stateFSMController;
    Handle<UIUserProfilePresenter> _profile;
    Handle<IRepresentativeImageView> _image;
    Handle<UIText> _nameText, _ticketText, _likeText, _boxText, _pipoText;
    const CityTourTickets* _tickets = nullptr;
    Mid _host;
    std::function<void(Mid)> _onClick;
};

}
