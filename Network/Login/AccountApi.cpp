/*
 * Sends the account calls of a player through the shared sender: existence, registration, world,
 * login, name and quitting. Plain questions return the response, while calls with expected errors
 * go through TrySend with their own error enum. The two calls that set a name also give TrySend a
 * function that builds a transaction from the response. Login differs, as its context makes the
 * call and holds the result.
 */
#include "Network/Login/AccountApi.h"

#include "Engine/Tasks/Await.h"
#include "Model/Records/RecordCollection.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/ItemUpdateCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/AuthService.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// A refused name gives an empty list. The transaction made from it is still valid, with a count of
// 0, so committing it works and changes nothing.
template <class TResponse>
CommandList NameCommands(const TResponse& response, const std::string& userName) {
    if (!response.namevalidationresult().isvalid()) return {};
    CommandList commands;
    commands.Add<SetUserNameCommand>(userName);
    // The tag comes from the server, whereas the name is the one that was sent.
    commands.Add<SetSerialTagCommand>(SerialTag(response.serialtag()));
    return commands;
}

}

Owned<LoginContext> AccountApi::CreateLoginContext() const { return MakeOwned<LoginContext>(_sender->Channel()); }

Task<std::shared_ptr<const Protocol::ProtoIsExistAccountRes>> AccountApi::IsExistAccountAsync() {
    return Send(*_sender, Rpcs::IsExistAccount, {});
}

Task<std::shared_ptr<const Protocol::ProtoGetMyHomeInfoRes>> AccountApi::GetMyHomeInfoAsync() {
    return Send(*_sender, Rpcs::GetMyHomeInfo, {});
}

Task<RegisterApiResult> AccountApi::RegisterAsync(NimbLanguage language) {
    Protocol::ProtoRegisterReq request;
    request.set_gamelanguage(std::string(GetISOCode(language, Hyphen::Without)));
    return TrySend<RegisterError>(*_sender, Rpcs::Register, request);
}

// Asks again until the server says "complete" or "error". Any other code means another round after
// the delay, and the number of rounds has no limit here.
Task<std::shared_ptr<const Protocol::ProtoAssignHomeVillageRes2>> AccountApi::AssignWorldAsync() {
    while (true) {
        const auto response = co_await Send(*_sender, Rpcs::AssignHomeVillage2, {});
        if (response->resultcode() == "complete") co_return response;
        if (response->resultcode() == "error") throw InvalidOperationException(response->ShortDebugString());
        co_await Delay(1);
    }
}

Task<LoginResult> AccountApi::LoginAsync(LoginContext& context) {
    // The response itself carries nothing: the call leaves its result in the context, from which
    // it is taken once the send has succeeded. A context whose result was taken has none left, and
    // TakeResult then throws.
    co_await SenderUtils::Send(*_sender, context.MakeCall(*_sender));
    co_return context.TakeResult();
}

Task<CheckValidUserNameApiResult> AccountApi::CheckValidUserNameAsync(std::string userName, NimbLanguage language) {
    Protocol::ProtoCheckValidUserNameReq request;
    request.mutable_username()->set_name(userName);
    request.mutable_username()->set_countrycode(std::string(GetISOCode(language, Hyphen::Without)));
    return TrySend<CheckValidUserNameError>(*_sender, Rpcs::CheckValidUserName, request);
}

Task<RegisterUserNameApiResult> AccountApi::RegisterUserNameAsync(std::string userName) {
    Protocol::ProtoRegisterUserNameReq request;
    request.set_username(userName);
    // The name is captured by copy, because this method is no coroutine: its parameter is gone
    // once the task is returned, while the function runs when the response is there.
    return TrySend<RegisterUserNameError>(
        *_sender, Rpcs::RegisterUserName, request, [userName](const Protocol::ProtoRegisterUserNameRes& response) {
            return Transaction(TransactionType::RegisterUserNickname, NameCommands(response, userName));
        });
}

Task<EditUserNameApiResult> AccountApi::EditUserNameAsync(std::string userName) {
    Protocol::ProtoEditUserNameReq request;
    request.set_username(userName);
    return TrySend<EditUserNameError>(*_sender, Rpcs::EditUserName, request,
                                      [userName](const Protocol::ProtoEditUserNameRes& response, UtcTime requestTime) {
                                          CommandList commands = NameCommands(response, userName);
                                          // A refused name has left the list empty, and then no
                                          // item changes are added either. With an accepted name
                                          // they follow the name and tag commands, and are parsed
                                          // with the time of the request.
                                          if (!commands.empty() && response.has_itemupdateresult()) {
                                              ItemUpdateResultUtils::ParseAndAppendCommands(
                                                  response.itemupdateresult(), commands, FireUIChangeSignalFlag::All,
                                                  requestTime);
                                          }
                                          return Transaction(TransactionType::EditUserNickname, std::move(commands));
                                      });
}

Task<QuitGameAccountApiResult> AccountApi::QuitGameAccountAsync() {
    return TrySend<QuitGameAccountError>(*_sender, Rpcs::QuitGameAccount, {});
}

}
