/*
 * Declares the settings panel that shows the player's identity and app version and offers the
 * account actions. Click handlers are the way in: the longer ones hand a private coroutine to
 * _flow, the short ones finish by themselves. OnStart has to run first, as it fills the labels
 * that the copy handlers read.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Game {

// Tells who plays which version, and leads to the account and to all that the law asks for.
class UISettingPopup_InfoPanel : public Component {
public:
    // Touches only the parts that depend on the login, so it may be called repeatedly.
    void RefreshConnectedUserInfo();

    void HandleOnClickMyCorvishButton();
    void HandleOnClickLogoutButton();
    void HandleOnClickCustomerService();
    void HandleOnClickTOS();
    void HandleOnClickPrivacyPolicy();
    void HandleOnClickParentsGuide();
    void HandleOnClickOperationPolicy();
    void HandleOnClickRestorePurchase();
    void HandleOnClickQuitGameAccount();
    void HandleOnClickCopyMidButton();
    void HandleOnClickCopyEmailButton();
    void HandleOnClickVersionDetail();

    void OnStart() override;
    static void Describe(ComponentRecord<UISettingPopup_InfoPanel>& record);

private:
    // Started only through _flow, from the handler of the matching button.
    Task<> ConnectAsync();
    Task<> LogoutAsync();
    Task<> RestorePurchaseAsync();

    static void DescribeHandlers(ComponentRecord<UISettingPopup_InfoPanel>& record);

    Handle<UIText> _emailAddress;
    Handle<SceneObject> _connectedLabel, _disconnectedLabel, _myCorvishButton, _loginButton, _accountClosingButton,
        _copyEmailAddressButton;
    Handle<UIText> _midText, _versionText;
    Handle<SceneObject> _purchaseRestoreButton, _operationPolicyButton;

    LoginManagerBridge* _loginManagerBridge = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::Alert* _alert = nullptr;
    const Model::UserRecord* _userRecord = nullptr;
    Model::GameEventBus* _gameEventBus = nullptr;
    QuitGameAccountFlow* _quitGameAccountFlow = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    Base::IGameSceneLoader* _sceneLoader = nullptr;
    // May be empty; test it before use.
    Optional<IPurchaseRestorer> _purchaseRestorer;
    // Shared by connecting, logging out, restoring and quitting the account.
    OneFlow _flow;
};

}
