/*
 * Shows a logout button only to players without a built home, and on a confirmed tap logs them out
 * and restarts the app. OnStart decides whether the button is there and notes the time, from which
 * LogoutAsync later reports how long the player stayed.
 */
#include "Features/Onboarding/LongTake/FirstEntryModeLogoutButton.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

void FirstEntryModeLogoutButton::OnStart() {
    _openedTime = Time::RealNow();
    const auto& home = _records->VillageRecord.SegmentRecordSet.Home;
    // A missing home and one at level zero both count as none; from the next level on the button
    // hides itself.
    Owner().SetActive(!home || home->Level == Level::Zero);
}

void FirstEntryModeLogoutButton::HandleOnClickLogoutButton() {
    _flow.Run([this] { return LogoutAsync(); });
}

Task<> FirstEntryModeLogoutButton::LogoutAsync() {
    const Task<bool> answer = _commonPopupOpener->Open(FormattedTextKey(FirstEntryModeTextKeys::LoginWithAlreadyExist))
                                  .ShowDescription(FormattedTextKey(FirstEntryModeTextKeys::GoToTitleScene))
                                  .ShowActionButtonWithClose(FormattedTextKey(CorvishTextKeys::Action_Logout),
                                                             FormattedTextKey(CorvishTextKeys::Action_Cancel))
                                  .WaitAsync();
    // A no ends here, with nothing logged or changed.
    if (!co_await IfAlive(*this, answer)) co_return;
    // Seconds become whole milliseconds, with the rest cut off: 12.5 seconds are sent as 12500. It
    // is logged before the logout and the restart, which end this session.
    ClientLogger::LogoutOnFirstEntryMode(Milliseconds(static_cast<int>((Time::RealNow() - _openedTime) * 1000)));
    _loginManagerBridge->Logout(LogoutSource::NimbTutorial);
    _sceneLoader->RestartApp();
}

void FirstEntryModeLogoutButton::Describe(ComponentRecord<FirstEntryModeLogoutButton>& record) {
    using Self = FirstEntryModeLogoutButton;
    record.Injects<&Self::_records, &Self::_commonPopupOpener, &Self::_loginManagerBridge, &Self::_sceneLoader>();
    record.Operations<&Self::HandleOnClickLogoutButton>();
}

namespace {
const RegisterComponent<FirstEntryModeLogoutButton> registeredFirstEntryModeLogoutButton;
}

}
