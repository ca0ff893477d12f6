/*
 * Connects to the room at the bound address and then starts the local player as a guest.
 * ConnectAsync reports failure through the alert and success through Status, and its result says
 * which it was. Status is written without a check, so whoever creates the component has to set it.
 */
#include "Features/MultiPlay/Standalone/EnterMultiPlayStandaloneBehaviour.h"

#include "Engine/Rooms/RoomClient.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Mode/Start/MultiPlayModeStarter.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Standalone/ServerAddr.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<EnterMultiPlayStandaloneBehaviour> registeredEnterStandalone;

}

Task<bool> EnterMultiPlayStandaloneBehaviour::ConnectAsync() {
    // IfAlive ties the wait to this component, whose fields are used right after it.
    const bool isConnected =
        co_await IfAlive(*this, _multiPlayNetworkCreator->IsConnectableClientWithCreateNetworkManager(
                                    _address->Host, _address->Port, _address->MapUrl));
    if (!isConnected) {
        _alert->Pop(std::string("$$Can't connect to Host."));
        co_return false;
    }
    Status->Text = _user->Name + " is connected with " + _address->Host + ".";
    // The network manager is asked for only after a successful connection.
    const RoomManager& room = _multiPlayNetworkCreator->GetMultiPlayNetworkManager();
    // The callback captures this, which is why OnDestroy disposes of the subscription.
    _loss = room.Client()->Disconnected.Subscribe([this] { Status->Text.clear(); });
    co_await MultiPlayModeStarter::StartLocalGuestAsync();
    co_return true;
}

void EnterMultiPlayStandaloneBehaviour::Describe(ComponentRecord<EnterMultiPlayStandaloneBehaviour>& record) {
    using Self = EnterMultiPlayStandaloneBehaviour;
    record.Injects<&Self::_address, &Self::_user, &Self::_multiPlayNetworkCreator, &Self::_alert>();
}

}
