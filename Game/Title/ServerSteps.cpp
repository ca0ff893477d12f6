/*
 * Asks the game server for the time, finds out whether an account exists, and logs in or
 * registers. The route from the account check tells which of the two login steps fits, and both
 * end in the same LoginAsync. A world is assigned before the login: by the check for known players
 * who lack a village, by the register step for new ones. The time sync and the registration ask
 * the player and try again, while errors thrown by the other calls leave their step.
 */
#include "Game/Title/ServerSteps.h"

#include "Base/Time/DeviceTime.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Localization.h"
#include "Engine/Core/Log.h"
#include "Framework/System/IPrompt.h"
#include "Game/Analytics/Listeners/GrpcExchangeHandler.h"
#include "Network/Requests/Metadata.h"
#include "Protocol/Rpcs.h"
#include "Protocol/Services/AuthService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// The context and the listener live in this coroutine until the answer is there. The listener is
// added before the login, so that it can hear its exchanges.
Task<std::shared_ptr<LoginResult>> LoginAsync(AccountApi& accountApi) {
    const Owned<LoginContext> context = accountApi.CreateLoginContext();
    const auto exchangeLogger = MakeOwned<GrpcExchangeHandler>();
    context->AddExchangeEventListener(*exchangeLogger);
    co_return std::make_shared<LoginResult>(co_await accountApi.LoginAsync(*context));
}

}

std::string GameServerTimeSyncSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::TimeSyncOnProgress);
}

Task<> GameServerTimeSyncSubroutine::RunAsync() {
    while (true) {
        try {
            co_return co_await SyncTimeMachine();
        } catch (...) {
            StopWhenGone();
            Log::Exception(std::current_exception());
        }
        // Outside the handler, as C++ allows no co_await in one.
        co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle,
                                          TitleSceneTextKeys::AskRetryGameServerAuth);
        StopWhenGone();
    }
}

Task<> GameServerTimeSyncSubroutine::SyncTimeMachine() {
    const auto& rpc = Protocol::Rpcs::GetServerTimeInfo;
    const auto answer = std::make_shared<Protocol::ProtoGetServerTimeInfoRes>();
    const std::int64_t requestTime = DeviceTime().Milliseconds();
    co_await _channel->Call(rpc.Path, std::make_shared<Protocol::Empty>(), answer, Metadata(),
                            std::chrono::system_clock::now() + std::chrono::seconds(15), CancellationToken());
    StopWhenGone();
    // Server time plus its extra offset, minus the device's time from before the call. Sent at
    // 1000 and answered with 5000 and 200, the offset is 4200 ms.
    _clock.AdjustOffsetMs = answer->curserverunixtimemillisec() + answer->timemachineoffsetmillisec() - requestTime;
}

std::string GameServerAccountCheckSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::GameServerAccountCheckOnProgress);
}

Task<LoginRoute> GameServerAccountCheckSubroutine::RunAsync() {
    const auto account = co_await _accountApi.IsExistAccountAsync();
    StopWhenGone();
    if (!account->isexistaccount()) co_return LoginRoute::Register;
    if (!account->isassignedvillage()) co_await _accountApi.AssignWorldAsync();
    co_return LoginRoute::Normal;
}

std::string GameServerLoginSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::GameServerLoginOnProgress);
}

Task<std::shared_ptr<LoginResult>> GameServerLoginSubroutine::RunAsync() {
    co_await _accountApi.GetMyHomeInfoAsync();
    StopWhenGone();
    co_return co_await LoginAsync(_accountApi);
}

Task<std::shared_ptr<LoginResult>> GameServerRegisterLoginSubroutine::RunAsync() {
    // The id comes only with the registration, so the old preferences can be deleted no earlier.
    const Mid mid = co_await TryRegisterUntilSuccessAsync();
    // An earlier player may have had the id.
    PreferenceCollection::TryDelete(mid);
    co_await _accountApi.AssignWorldAsync();
    StopWhenGone();
    co_return co_await LoginAsync(_accountApi);
}

Task<Mid> GameServerRegisterLoginSubroutine::TryRegisterUntilSuccessAsync() {
    while (true) {
        const RegisterApiResult result = co_await _accountApi.RegisterAsync(LanguageProvider::Get());
        StopWhenGone();
        if (const auto answer = result.TryGetResponse()) co_return Mid(answer->mid());
        // Another try would meet the same account, so this error ends the step without a prompt;
        // other errors lead to a new try.
        if (result.TryGetError() == RegisterError::SVR_ERROR_50004_ALREADY_EXIST_USER) {
            throw SubroutineDeadEndException();
        }
        co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle, TitleSceneTextKeys::AskRetry);
        StopWhenGone();
    }
}

}
