/*
 * Runs the steps of the title screen that deal with accounts: provisioning, permission and
 * consent, the server endpoints, and login. Each step pairs a status text from the embedded texts
 * with a RunAsync. They treat failure differently: provisioning turns it into one type of
 * exception, while the endpoint step asks the player and tries again.
 */
#include "Game/Title/AccountSteps.h"

#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Engine/Core/Log.h"
#include "Engine/Native/Device/PlayerQuestions.h"
#include "Engine/Native/Push/Notifications.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/IPrompt.h"
#include "Game/Accounts/Endpoints.h"
#include "Game/Accounts/ProvisioningFlow.h"
#include "Game/Analytics/Context/AppContextProvider.h"

namespace Nimb::Game {

namespace {

using Consent = CompletionSource<>;

// The service may answer on any thread.
void Complete(const Consent& consent) {
    // Copies of the source share one result, so the task ends even though the local one in
    // AskConsentAsync is gone by then.
    RunOnMainThread([consent = consent]() mutable { consent.TrySetResult(); });
}

Task<> AskConsentAsync() {
    const Consent consent;
    UserConsent::Update([consent](const std::optional<std::string>& error) {
        // An error completes the task like an answer does. Otherwise the title screen would wait
        // forever.
        if (error) return Complete(consent);
        UserConsent::ShowFormIfRequired([consent](const auto&) { Complete(consent); });
    });
    return consent.GetTask();
}

}

LifeHold MemoryOf(const IPrompt& prompt) {
    // Only an Object can be held, so a prompt of another kind gets an empty hold.
    const auto* object = dynamic_cast<const Object*>(&prompt);
    return object ? LifeHold(*object) : LifeHold();
}

std::string ProvisioningSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::ProvisioningOnProgress);
}

Task<> ProvisioningSubroutine::RunAsync() {
    AppContextProvider::InitAppContextFields();
    ProvisioningFlow flow(_prompt);
    try {
        co_await flow.RunAsync();
    } catch (...) {
        StopWhenGone();
        Log::Exception(std::current_exception());
        // The cause is found only in the log; callers see this one type.
        throw ProvisioningFailedException();
    }
}

std::string RequestPermissionSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::PermissionGrantOnProgress);
}

Task<> RequestPermissionSubroutine::RunAsync() {
    using enum Notifications::PermissionStatus;
    // Asks again in each frame while the answer is pending. A refusal ends the loop just as a
    // grant does, and consent is asked for only after that.
    while (Notifications::RequestPermission() == RequestPending) {
        co_await NextFrame();
        StopWhenGone();
    }
    co_await AskConsentAsync();
}

std::string EndpointSetSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::EndPointSetOnProgress);
}

Task<EndpointSet> EndpointSetSubroutine::RunAsync() {
    // No limit on attempts: only a valid answer, or the check after the prompt, ends the loop.
    while (true) {
        try {
            const EndpointOrigins origins = EndpointSetApi::Request();
            // An empty asset origin is passed on as no origin at all.
            co_return EndpointSet::Static(origins.GameApi, origins.Data,
                                          origins.Asset.empty() ? std::nullopt : std::optional(origins.Asset));
        } catch (...) {
            Log::Exception(std::current_exception());
        }
        // Stands after the catch block because C++ does not allow co_await inside a handler.
        const std::string message =
            NimbFormatter::Format(EmbeddedTextRepo::Get(TitleSceneTextKeys::AskRetryCheckEndpoint), _appVersion);
        // Waiting for the player here also keeps a failing request from being repeated without a
        // pause.
        co_await _prompt.PromptAsync(EmbeddedTextRepo::Get(TitleSceneTextKeys::ErrorTitle), message);
        StopWhenGone();
    }
}

std::string CorvishLoginSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::PlatformAuthOnProgress);
}

// Nothing is caught here, so a failed login reaches the caller as the flow throws it.
Task<Mid> CorvishLoginSubroutine::RunAsync() { co_return co_await _loginFlow.LoginOnTitleSceneAsync(); }

}
