#pragma once

#include <optional>

#include "Network/Requests/ExchangeNotices.h"

namespace Nimb::Model {

struct LoginResult;

}

namespace Nimb::Network {

class LoginRequests;

// One login: asks the server for all that it knows about the player. For the sender it is a single call, which it may
// repeat. Then only what is missing is asked for again.
class LoginContext : public Object {
public:
    explicit LoginContext(std::shared_ptr<IServerChannel> channel);
    ~LoginContext() override;

    // Hears of each request. The listeners of the sender hear of the login as a whole.
    void AddExchangeEventListener(Handle<IExchangeEventListener> listener) { _notices->Register(std::move(listener)); }

    // Ends with the game that logs in: the session is then that of the next one.
    ServerCall MakeCall(Handle<const Object> game);
    // What the call has brought. Only one can have it.
    LoginResult TakeResult();

private:
    Task<std::shared_ptr<const Message>> LoginAsync(Handle<const Object> game, std::shared_ptr<Metadata> headers,
                                                    Deadline deadline, CancellationToken token);

    std::shared_ptr<IServerChannel> _channel;
    // Answers may come after the context has gone.
    std::shared_ptr<ExchangeNotices> _notices = std::make_shared<ExchangeNotices>();
    std::unique_ptr<LoginRequests> _requests;
    std::unique_ptr<LoginResult> _result;
};

}
