/*
 * Fills the account panel of the settings and answers its buttons. OnStart writes the player's
 * mid, the app version and the account state, and RefreshConnectedUserInfo draws the account part
 * again when connecting ends without a restart. Connecting, logging out, restoring purchases and
 * quitting the account all run through the one _flow, because they wait for popups or services.
 * Links, copying and the version details are answered directly in their handlers. Describe lists
 * the fields, the injected services and the handlers for the engine.
 */
#include "Features/Settings/Accounts/UISettingPopupInfoPanel.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Settings/Accounts/QuitGameAccountFlow.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Versions/VersionUtils.h"
#include "Game/Accounts/Endpoints.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Screens.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UISettingPopup_InfoPanel::OnStart() {
    _midText->Text = _userRecord->Mid.Text();
    _versionText->Text = Device::ApplicationVersion();
    // The button shows only when a purchase restorer has been injected, the same condition that
    // the click handler tests.
    _purchaseRestoreButton->SetActive(static_cast<bool>(_purchaseRestorer));
    RefreshConnectedUserInfo();
}

// Reads the login state afresh on each call, so it can run again after the account has changed. A
// guest gets the disconnected label and the login button; a connected player gets the other four
// parts instead.
void UISettingPopup_InfoPanel::RefreshConnectedUserInfo() {
    const bool isGuest = _loginManagerBridge->IsGuest();
    _emailAddress->Text = _loginManagerBridge->EmailAddress();
    for (const auto& part : {_copyEmailAddressButton, _connectedLabel, _myCorvishButton, _accountClosingButton}) {
        part->SetActive(!isGuest);
    }
    for (const auto& part : {_disconnectedLabel, _loginButton}) part->SetActive(isGuest);
    // Depends on the language alone: with Korean chosen, guests see it as well.
    _operationPolicyButton->SetActive(CorvishSettingsWrap::CurrentLanguage() == NimbLanguage::Ko);
}

void UISettingPopup_InfoPanel::HandleOnClickMyCorvishButton() {
    _flow.Run([this] { return ConnectAsync(); });
}

Task<> UISettingPopup_InfoPanel::ConnectAsync() {
    // Copied before the wait, so that the logout event below names the player who began
    // connecting, even if the record changes meanwhile.
    const Mid mid = _userRecord->Mid;
    const bool mustRestart =
        co_await IfAlive(*this, _loginManagerBridge->PromptConnectSocialPlatformAsync(*_commonPopupOpener));
    // Without a restart the panel stays on the screen, so its labels and buttons have to follow
    // the new login state.
    if (!mustRestart) co_return RefreshConnectedUserInfo();
    // Listeners hear of the logout while the old scene still stands; the restart comes last.
    _gameEventBus->OnLogout(mid, LogoutSource::Setting_ConnectAccount);
    _sceneLoader->RestartApp();
}

void UISettingPopup_InfoPanel::HandleOnClickLogoutButton() {
    _flow.Run([this] { return LogoutAsync(); });
}

// Asks first, with a different text for guests, and changes nothing unless the answer is yes. The
// login ends before the app restarts, so the restart already finds the player logged out.
Task<> UISettingPopup_InfoPanel::LogoutAsync() {
    const Task<bool> answer = _commonPopupOpener->Open(FormattedTextKey(CorvishTextKeys::AskLogout_Title))
                                  .ShowDescription(FormattedTextKey(_loginManagerBridge->IsGuest()
                                                                        ? CorvishTextKeys::AskLogout_MessageGuest
                                                                        : CorvishTextKeys::AskLogout_MessageNormal))
                                  .ShowActionButtonWithClose(FormattedTextKey(CorvishTextKeys::Action_Logout),
                                                             FormattedTextKey(CorvishTextKeys::Action_Cancel))
                                  .WaitAsync();
    if (!co_await IfAlive(*this, answer)) co_return;
    _loginManagerBridge->Logout(LogoutSource::Setting);
    _sceneLoader->RestartApp();
}

// The address is asked for at each click and never kept in the panel; the four links below do the
// same.
void UISettingPopup_InfoPanel::HandleOnClickCustomerService() { OpenUrl(ServerEndPointBridge::CustomerService()); }
void UISettingPopup_InfoPanel::HandleOnClickTOS() { OpenUrl(ServerEndPointBridge::TermsOfService()); }
void UISettingPopup_InfoPanel::HandleOnClickPrivacyPolicy() { OpenUrl(ServerEndPointBridge::PrivacyPolicy()); }
void UISettingPopup_InfoPanel::HandleOnClickParentsGuide() { OpenUrl(ServerEndPointBridge::ParentsGuide()); }
void UISettingPopup_InfoPanel::HandleOnClickOperationPolicy() { OpenUrl(ServerEndPointBridge::OperationPolicy()); }

void UISettingPopup_InfoPanel::HandleOnClickRestorePurchase() {
    // RestorePurchaseAsync uses the restorer without a test of its own, so an absent one has to be
    // stopped here.
    if (_purchaseRestorer) _flow.Run([this] { return RestorePurchaseAsync(); });
}

Task<> UISettingPopup_InfoPanel::RestorePurchaseAsync() {
    // Held by the coroutine until it ends, so the lock spans both the restoring and the popup
    // after it.
    const Subscription quiet = _interruptionLock->BeginForceLockScope(*this);
    co_await IfAlive(*this, _purchaseRestorer->RestoreAsync());
    // Says only that the restoring was requested. No result of RestoreAsync is read, so the text
    // does not depend on one.
    const Task<> told = _commonPopupOpener->Open(CashShopTextKeys::PurchaseRestore)
                            .ShowDescription(InAppPurchaseTextKeys::PurchaseRestoreRequested)
                            .HideXButton()
                            .ShowCloseButton(TermTextKeys::OK)
                            .WaitAsync();
    // Returning without this wait would release the lock while the popup is still open.
    co_await told;
}

void UISettingPopup_InfoPanel::HandleOnClickQuitGameAccount() {
    // The whole dialogue belongs to the injected flow object; the panel only starts it, through
    // the same _flow as its own tasks.
    _flow.Run([this] { return _quitGameAccountFlow->RunAsync(); });
}

void UISettingPopup_InfoPanel::HandleOnClickCopyMidButton() {
    // Takes the text from the label, so the clipboard, the notice and the screen all show the same
    // mid.
    Clipboard::SetText(_midText->Text);
    _alert->Pop(Format(SettingsPopupTextKeys::Notice_MidCopied, _midText->Text));
}

void UISettingPopup_InfoPanel::HandleOnClickCopyEmailButton() {
    Clipboard::SetText(_emailAddress->Text);
    _alert->Pop(Format(SettingsPopupTextKeys::Notice_EmailCopied, _emailAddress->Text));
}

void UISettingPopup_InfoPanel::HandleOnClickVersionDetail() {
    constexpr std::size_t shortVersion = 8;
    // Keeps the first eight characters: "0123456789" becomes "01234567", and a shorter version
    // stays whole. A missing version becomes an empty text, from which substr(0, 8) gives an empty
    // text again without throwing.
    const std::string data = Framework::VersionUtils::TryGetDataVersion().value_or("").substr(0, shortVersion);
    const std::string assets = Framework::VersionUtils::TryGetAssetVersion().value_or("N/A");
    // Nothing follows from closing this popup, so its task is not awaited.
    _commonPopupOpener->Open(SettingsPopupTextKeys::VersionDetail_Title)
        .ShowDescription(Format(SettingsPopupTextKeys::VersionDetail_Desc,
                                Framework::VersionUtils::GetOriginalAppVersion(), data, assets))
        .HideXButton()
        .ShowCloseButton(FormattedTextKey(CorvishTextKeys::Action_Confirm))
        .WaitAsync();
}

// The handlers are registered under plain strings. Renaming a method does not change its string,
// and whatever looks it up by that name depends on the string staying the same.
void UISettingPopup_InfoPanel::DescribeHandlers(ComponentRecord<UISettingPopup_InfoPanel>& record) {
    using Self = UISettingPopup_InfoPanel;
    record.Operation("HandleOnClickMyCorvishButton", &Self::HandleOnClickMyCorvishButton);
    record.Operation("HandleOnClickLogoutButton", &Self::HandleOnClickLogoutButton);
    record.Operation("HandleOnClickCustomerService", &Self::HandleOnClickCustomerService);
    record.Operation("HandleOnClickTOS", &Self::HandleOnClickTOS);
    record.Operation("HandleOnClickPrivacyPolicy", &Self::HandleOnClickPrivacyPolicy);
    record.Operation("HandleOnClickParentsGuide", &Self::HandleOnClickParentsGuide);
    record.Operation("HandleOnClickOperationPolicy", &Self::HandleOnClickOperationPolicy);
    record.Operation("HandleOnClickRestorePurchase", &Self::HandleOnClickRestorePurchase);
    record.Operation("HandleOnClickQuitGameAccount", &Self::HandleOnClickQuitGameAccount);
    record.Operation("HandleOnClickCopyMidButton", &Self::HandleOnClickCopyMidButton);
    record.Operation("HandleOnClickCopyEmailButton", &Self::HandleOnClickCopyEmailButton);
    record.Operation("HandleOnClickVersionDetail", &Self::HandleOnClickVersionDetail);
}

void UISettingPopup_InfoPanel::Describe(ComponentRecord<UISettingPopup_InfoPanel>& record) {
    using Self = UISettingPopup_InfoPanel;
    record.Fields<&Self::_emailAddress, &Self::_connectedLabel, &Self::_disconnectedLabel, &Self::_myCorvishButton,
                  &Self::_loginButton, &Self::_accountClosingButton, &Self::_copyEmailAddressButton, &Self::_midText,
                  &Self::_versionText, &Self::_purchaseRestoreButton, &Self::_operationPolicyButton>();
    // The purchase restorer is the one Optional among these; the others are used without a null
    // test.
    record.Injects<&Self::_loginManagerBridge, &Self::_commonPopupOpener, &Self::_alert, &Self::_userRecord,
                   &Self::_gameEventBus, &Self::_quitGameAccountFlow, &Self::_interruptionLock, &Self::_sceneLoader,
                   &Self::_purchaseRestorer>();
    DescribeHandlers(record);
}

namespace {
// Its construction registers the component; no other code refers to this object.
const RegisterComponent<UISettingPopup_InfoPanel> registeredUISettingPopupInfoPanel;
}

}
