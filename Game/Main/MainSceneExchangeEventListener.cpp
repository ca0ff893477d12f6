/*
 * Links the request sender with what the player sees while requests run or fail. The object
 * registers with the sender when it is made and leaves on disposal. In between, the sender's calls
 * raise and lower the loading flag around direct exchanges, and open popups before a kick or a
 * retry.
 */
#include "Game/Main/MainSceneExchangeEventListener.h"

#include "Base/Types/Response.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Accounts/LoginWrap.h"
#include "Game/Flows/Prompts/ServerErrorCodePopupOpener.h"

namespace Nimb::Game {

using namespace Network;

namespace {

// The content of an exception pointer can be read only by throwing it again, hence the try block.
// Null skips the rethrow, which would be undefined, and gives false.
bool IsAboutUnknownPlayer(const std::exception_ptr& error) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const RpcException& failure) {
        return failure.Detail == "SVR_ERROR_50003_NOT_EXIST_USER";
    } catch (...) {
        // Whatever else has failed, the account is still there.
    }
    return false;
}

}

MainSceneExchangeEventListener::MainSceneExchangeEventListener(ISender& sender, Framework::ILoadingFlag& loadingFlag,
                                                               IServerErrorCodePopupOpener& serverErrorCodePopupOpener,
                                                               Framework::SystemPopupOpener& systemPopupOpener)
    : _sender(sender),
      _loadingFlag(loadingFlag),
      _serverErrorCodePopupOpener(serverErrorCodePopupOpener),
      _systemPopupOpener(systemPopupOpener) {
    // Last in the constructor, when the references are set, so a call from the sender finds them
    // ready.
    sender.RegisterListener(*this);
    sender.SetRetryHandler(*this);
}

void MainSceneExchangeEventListener::BeforeRequest(const Exchange& exchange) {
    // The same test guards both AfterResponse overloads. If they differed, Set and Unset would no
    // longer pair up.
    if (exchange.Kind == ExchangeKind::Direct) _loadingFlag.Set();
}

void MainSceneExchangeEventListener::AfterResponse(const Exchange& exchange, const std::shared_ptr<const Message>&) {
    if (exchange.Kind == ExchangeKind::Direct) _loadingFlag.Unset();
}

void MainSceneExchangeEventListener::AfterResponse(const Exchange& exchange, const Exception&) {
    if (exchange.Kind == ExchangeKind::Direct) _loadingFlag.Unset();
}

// The error comes by value, as the coroutine reads it again after the popup's await.
Task<> MainSceneExchangeEventListener::BeforeKick(std::exception_ptr error, Guid requestId) {
    co_await _serverErrorCodePopupOpener.OpenAsync(error, requestId);
    // Another device has deleted the account. Logged in, the game would begin a new village that no address leads to.
    if (IsAboutUnknownPlayer(error)) InternalLoginManagerWrap::Logout();
}

// The retry count is not used, so the question is the same at each attempt.
Task<bool> MainSceneExchangeEventListener::ConfirmRetry(int) {
    return _systemPopupOpener.OpenYesNoAsync(ErrorTextKeys::ServerRequestRetryDesc, EmbeddedTermTextKeys::OK,
                                             EmbeddedTermTextKeys::Reconnect);
}

// Undoes both registrations of the constructor, as the sender was given this object by reference.
void MainSceneExchangeEventListener::Dispose() {
    _sender.UnregisterListener(*this);
    _sender.UnsetRetryHandler(*this);
}

}
