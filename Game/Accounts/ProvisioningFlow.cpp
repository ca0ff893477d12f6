/*
 * Repeats the SDK's provisioning until it passes or there is no way on. A listener turns the SDK's
 * callbacks into one ProvisionOutcome, ProcessAsync hands it to the prompt for its kind, and that
 * prompt's answer tells RunAsync to pass, try again or quit. Quitting also throws, so whoever
 * awaits the flow does not continue with the start.
 */
#include "Game/Accounts/ProvisioningFlow.h"

#include "Base/Scenes/EngineApp.h"
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Account/Reports.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Platform/Device.h"
#include "Framework/System/IPrompt.h"
#include "Game/Accounts/SettingsWraps.h"

namespace Nimb::Game {

namespace {

// Each callback becomes an outcome with just the fields that belong to its kind. The first one
// ends the wait, and later ones change nothing.
struct OutcomeListener : CorvishSDK::Provisioning::ProvisioningInitializeListener {
    void OnSucceeded(bool softUpdate) override {
        End({.Kind = softUpdate ? ProvisionOutcome::Kind::SoftUpdate : ProvisionOutcome::Kind::Success});
    }
    void OnFailed(CorvishSDK::ResponseCode responseCode) override {
        End({.Kind = ProvisionOutcome::Kind::Failed, .ResponseCode = responseCode});
    }
    void OnMaintenance(const CorvishSDK::AppMaintenanceInfo& info) override {
        End({.Kind = ProvisionOutcome::Kind::Maintenance, .MaintenanceInfo = info});
    }
    void OnForceUpdate(const CorvishSDK::AppMaintenanceInfo& info, bool marketAvailable) override {
        End({.Kind = ProvisionOutcome::Kind::ForceUpdate, .MaintenanceInfo = info, .MarketAvailable = marketAvailable});
    }
    void End(ProvisionOutcome outcome) { Ended.TrySetResult(std::move(outcome)); }

    CompletionSource<ProvisionOutcome> Ended;
};

// The pattern comes from the servers.
std::string MaintenanceText(const CorvishSDK::AppMaintenanceInfo& info) {
    // Without a pattern there is nowhere to put the end time, so the message stands alone.
    if (info.extra.empty()) return info.message;
    try {
        // The end time is multiplied because it is given in seconds, so 60 becomes 60000
        // milliseconds. It is read as UTC and shown in the device's local time.
        const DateTime end = DateTime::FromMilliseconds(info.endTime * 1000, DateTimeKind::Utc).ToLocalTime();
        return info.message + "\n" + FormatText(info.extra, end);
    } catch (const Exception& error) {
        // A pattern that does not fit, or a time that cannot be converted, must not keep the
        // player from seeing the maintenance message.
        Log::Warning("[ProvisioningFlow] The end of the maintenance cannot be shown: " + error.Message());
        return info.message;
    }
}

}

Task<ProvisionOutcome> ProvisionAsync() {
    // Each attempt has its own listener, so a retry waits for a new outcome and not for the last
    // one.
    const auto listener = std::make_shared<OutcomeListener>();
    CorvishSDK::Provisioning::Initialize(listener);
    return listener->Ended.GetTask();
}

Task<> ProvisioningFlow::RunAsync() {
    while (true) {
        const Next next = co_await ProcessAsync(co_await ProvisionAsync());
        // These three steps follow every attempt whose prompt has ended, whatever the result, so
        // they run again after a retry and also before the app quits.
        CorvishSDK::Reports::Attribute("af_app_opened");
        CorvishSDK::CorvishEventBus::OnChangedFetchMetadata()();
        Data::BootingPrefs::AskForReview(&CorvishSettingsWrap::IsInReview);
        if (next == Next::Pass) co_return;
        if (next == Next::DeadEnd) {
            // Asking the app to quit does not leave the loop. Without the exception, provisioning
            // would start once more.
            ApplicationState::Quit();
            throw OperationCancelledException("프로비저닝을 진행할 방법이 없어 앱을 종료합니다.");
        }
    }
}

// Not a coroutine: it returns the task of the chosen handler, and its own outcome is gone before
// that task ends. The handlers therefore take their arguments by value.
Task<ProvisioningFlow::Next> ProvisioningFlow::ProcessAsync(ProvisionOutcome outcome) {
    switch (outcome.Kind) {
        case ProvisionOutcome::Kind::Success: return Task<Next>::FromResult(Next::Pass);
        case ProvisionOutcome::Kind::SoftUpdate: return OfferUpdateAsync();
        case ProvisionOutcome::Kind::Failed: return PromptFailureAsync(outcome.ResponseCode);
        case ProvisionOutcome::Kind::Maintenance: return PromptMaintenanceAsync(outcome.MaintenanceInfo);
        case ProvisionOutcome::Kind::ForceUpdate: return DemandUpdateAsync(outcome);
    }
    // Reached only by a value outside the enumeration, since each named kind returns above.
    throw ArgumentOutOfRangeException("result");
}

Task<ProvisioningFlow::Next> ProvisioningFlow::OfferUpdateAsync() {
    const bool accepts = co_await PromptUtils::PromptYesNoAsync(
        _prompt, CorvishTextKeys::AskSoftUpdateTitle, CorvishTextKeys::AskSoftUpdateDesc,
        CorvishTextKeys::AskSoftUpdateOK, CorvishTextKeys::AskSoftUpdateCancel);
    // The update is optional, so refusing it continues the start. Accepting it opens the address
    // and then quits the app.
    if (!accepts) co_return Next::Pass;
    // The outcome of a soft update carries no address, so it is taken from the last provisioning
    // result.
    OpenUrl(CorvishSDK::ProvisioningResult::Last().ForceUpdate.Url);
    co_return Next::DeadEnd;
}

Task<ProvisioningFlow::Next> ProvisioningFlow::PromptFailureAsync(CorvishSDK::ResponseCode code) {
    // Without room for its players, the server of this machine does not start.
    constexpr std::int64_t neededMegabytes = 8;
    // Checked before the code is shown, so a full disk is named as the cause whatever the SDK
    // reported. With 7 megabytes free the player reads about the disk, with 8 about the server.
    if (Device::FreeDiskMegabytes() < neededMegabytes) {
        co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle, TitleSceneTextKeys::NoDiskSpaceLeft);
        // The next attempt waits until the player has closed the prompt, which gives time to free
        // some space.
        co_return Next::Retry;
    }
    co_await _prompt.PromptWithSubDescriptionAsync(EmbeddedTextRepo::Get(ErrorTextKeys::ServerRequestRetryTitle),
                                                   EmbeddedTextRepo::Get(ErrorTextKeys::ServerRequestRetryDesc),
                                                   EmbeddedTextRepo::CorvishError(CorvishSDK::NameOf(code)),
                                                   EmbeddedTextRepo::Get(EmbeddedTermTextKeys::OK));
    co_return Next::Retry;
}

Task<ProvisioningFlow::Next> ProvisioningFlow::PromptMaintenanceAsync(CorvishSDK::AppMaintenanceInfo info) {
    // Nothing is tried again after this. The app quits once the prompt is closed, and the player
    // has to open it later.
    co_await PromptUtils::PromptAsync(_prompt, CorvishTextKeys::ErrorMaintenanceTitle, MaintenanceText(info));
    co_return Next::DeadEnd;
}

// While a market is available this does not return: the flag stays as it is, so each confirmation
// opens the address and the prompt comes back. Without a market there is one prompt, and then the
// app quits.
Task<ProvisioningFlow::Next> ProvisioningFlow::DemandUpdateAsync(ProvisionOutcome outcome) {
    // There is no way past it but the store's.
    while (outcome.MarketAvailable) {
        co_await PromptUtils::PromptAsync(_prompt, CorvishTextKeys::AskSoftUpdateTitle,
                                          CorvishTextKeys::AskForceUpdateDesc, CorvishTextKeys::AskForceUpdateOK);
        OpenUrl(outcome.MaintenanceInfo.url);
    }
    co_await PromptUtils::PromptAsync(_prompt, CorvishTextKeys::AskSoftUpdateTitle,
                                      CorvishTextKeys::AskForceUpdateInReviewDesc, CorvishTextKeys::Action_Quit);
    co_return Next::DeadEnd;
}

}
