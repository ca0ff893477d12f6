/*
 * Declares the last step of a name change, which keeps the name between its display and the
 * request. The popup's opener calls LoadContents, and the popup's buttons call the two handlers.
 * The tasks behind them are private, as they rely on that stored name.
 */
#pragma once

#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"
#include "Network/Login/AccountApi.h"

namespace Nimb::Data {
class FunctionalItemTable;
}
namespace Nimb::Framework {
class BackKeyHandler;
struct IPopupExit;
}

namespace Nimb::Game {

struct IAcquisitionGuideService;

// Asks once more before the player gets a new name, with which the game starts again.
class UIUserNickNameChangeConfirmPopupPresenter : public Component {
public:
    void LoadContents(std::string nickName);

    // Does not wait: ChangeAsync shows its outcome itself.
    void HandleOnConfirm() { ChangeAsync(); }
    void HandleOnCancel();
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIUserNickNameChangeConfirmPopupPresenter>& record);

private:
    Task<> ChangeAsync();
    Task<> RestartAsync();
    void Explain(Network::EditUserNameError error);

    Handle<UIText> _nameText;
    Network::IAccountApi* _accountApi = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::BackKeyHandler* _backKeyHandler = nullptr;
    const Data::FunctionalItemTable* _functionalItemTable = nullptr;
    // May be empty, unlike the plain pointers around it, which are used without a test.
    Optional<IAcquisitionGuideService> _acquisitionGuideService;
    IGameSceneLoader* _gameSceneLoader = nullptr;
    // Copied into each request, so it stays the name that is shown.
    std::string _nickName;
};

}
