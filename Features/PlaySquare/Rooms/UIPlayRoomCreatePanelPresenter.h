/*
 * Declares the panel that creates a room from a map chosen elsewhere. Its widgets and services
 * come in through Describe, the map and its maker through LoadContents, and the button through
 * HandleOnClickCreateRoom, which starts the private coroutines. Those share the map record and the
 * name field, and hand the loading screen on as a handle.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Fwd.h"
#include "Network/World/MultiPlayApi.h"

namespace Nimb::Data {
class TimeCurrencyTable;
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class Alert;
class PanelOpener;
class SimpleFSMController;
class UIElementPrice;
class UIValidateInputFieldBehaviour;
struct IPanelExit;
}
namespace Nimb::Model {
class TransactionNotifier;
}
namespace Nimb::Network {
struct IInputApi;
}

namespace Nimb::Game {

class CommonPopupOpener;
class EnoughChecker;
class TimeCurrencyUpdateDaemon;
class UIMypoProfileImageWithNamePresenter;
class UIPlayMapCellBasePresenter;
class UIPlaySquareWaitCreateRoomLoadingPresenter;
struct IAcquisitionGuideService;

// Takes the name of a new room, and leads the player into it as soon as it is there.
class UIPlayRoomCreatePanelPresenter : public Component {
public:
    // Has to be called before HandleOnClickCreateRoom can create anything. The panel shares
    // ownership of the map, so the record lives on while a creation is waiting.
    void LoadContents(std::shared_ptr<PlayMapInfoRecord> map, const UserInfoRecord& maker);
    void HandleOnClickCreateRoom();

    void Construct(Model::TransactionNotifier& notifier, TimeCurrencyUpdateDaemon& timeCurrencies);
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlayRoomCreatePanelPresenter>& record);

private:
    using Loading = Handle<UIPlaySquareWaitCreateRoomLoadingPresenter>;

    bool IsEnoughPrice() const;
    void UpdateEnoughState() const;
    bool PrevCheckCreateRoom();
    Task<> CreateRoomAsync();
    // Both arguments are taken by value, so the coroutine keeps its own copies across its waits.
    Task<> MakeAndEnterAsync(std::string name, Loading loading);
    // Expects a result that either failed or carries a refused name.
    void ShowWhyNot(const Network::CreateMultiModePlayRoomApiResult& result);
    void OpenMultiPlayTokenAcquisitionGuide() const;

    Handle<Framework::UIElementPrice> _roomCreatePriceElement;
    Handle<UIPlayMapCellBasePresenter> _mapCellPresenter;
    Handle<UIMypoProfileImageWithNamePresenter> _mypoProfile;
    // Its second state is for maps that have one.
    Handle<Framework::SimpleFSMController> _descFsmController;
    Handle<UIText> _description;
    Handle<Framework::UIValidateInputFieldBehaviour> _validateInputFieldBehaviour;
    IPlaySquareRoomManager* _playSquareRoomManager = nullptr;
    Framework::Alert* _alert = nullptr;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    Framework::PanelOpener* _panelOpener = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    Network::IInputApi* _inputApi = nullptr;
    const Data::TimeCurrencyTable* _timeCurrencyTable = nullptr;
    // The one service here that may be absent, so it is tested before use.
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
    CommonPopupOpener* _commonPopupOpener = nullptr;

    // Null until LoadContents. Its guid and player count go into the creation request.
    std::shared_ptr<PlayMapInfoRecord> _playMapInfoRecord;
    // Each click on the create button hands its checks and its task to this flow.
    OneFlow _creation;
    Subscriptions _subscriptions;
};

}
