/*
 * Declares the popup between a list cell and the start of a tour. LoadContents supplies both the
 * host and the start action, and the buttons work from what it stored.
 */
#pragma once

#include <functional>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Engine {
class UIText;
}
namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class CityTourTickets;
class ProfilePopupOpenActionBehaviour;
class UICreatorLicensePresenter;
class UIUserProfilePresenter;

// Tells more of a host, and begins the tour.
class UICityTourEntryPopupPresenter : public Component {
public:
    void LoadContents(const CityTourEntryRecord& entryRecord, std::function<void()> action);
    // Needs LoadContents to have run, since an empty std::function throws when called. Whether the
    // tour may start is left to the action.
    void HandleOnClickStart() { _action(); }
    void HandleOnClickProfileButton();
    static void Describe(ComponentRecord<UICityTourEntryPopupPresenter>& record);

private:
    // Their second states are for creators, and for those who lack tickets.
    Handle<Framework::SimpleFSMController> _isCreatorFSMController, _hasTicketFSMController;
    Handle<UICreatorLicensePresenter> _creatorLicense;
    Handle<UIUserProfilePresenter> _maker;
    Handle<UIText> _makerNameText, _ticketText, _boxText, _pipoText;
    Handle<ProfilePopupOpenActionBehaviour> _profileOpener;
    const CityTourTickets* _tickets = nullptr;
    // A copy, so the profile button still works if the entry list is replaced while the popup is
    // open.
    UserInfoRecord _host;
    std::function<void()> _action;
};

}
