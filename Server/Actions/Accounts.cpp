/*
 * Answers the calls about a player's account: the server's time, whether the account exists, its
 * registration and its village. AddAccounts ties each rpc to its handler, and is itself handed to
 * a static RegisterCalls object.
 */
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/PlayerStore.h"
#include "Services/AuthService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

void Register(Caller& caller, ProtoRegisterRes& answer) {
    // Refuses a second registration before anything is changed.
    if (caller.Players.Find(caller.Mid)) throw Refusal("SVR_ERROR_50004_ALREADY_EXIST_USER");
    caller.Players.Register(caller.Mid, caller.Now);
    // The caller was made before this player existed, so its player is set here. Find cannot come
    // back empty right after Register.
    caller.Player = *caller.Players.Find(caller.Mid);
    answer.set_mid(caller.Mid);
}

void AddAccounts(CallTable& calls) {
    calls.On(Rpcs::GetServerTimeInfo, [](Caller& caller, const auto&, auto& answer) {
        answer.set_curserverunixtimemillisec(caller.Now.GetValue());
    });
    // Whoever is registered has a village.
    calls.On(Rpcs::IsExistAccount, [](Caller& caller, const auto&, auto& answer) {
        const bool isKnown = caller.Players.Find(caller.Mid) != nullptr;
        answer.set_isexistaccount(isKnown);
        answer.set_isassignedvillage(isKnown);
    });
    calls.On(Rpcs::Register, [](Caller& caller, const auto&, auto& answer) { Register(caller, answer); });
    // Changes nothing, since no village is left to assign after registration.
    calls.On(Rpcs::AssignHomeVillage2, [](Caller&, const auto&, auto& answer) { answer.set_resultcode("complete"); });
    calls.On(Rpcs::GetMyHomeInfo, [](Caller& caller, const auto&, auto& answer) {
        answer.mutable_homeaddress()->set_villageid(caller.Village().base().id());
    });
    // Says that the client is still there.
    calls.On(Rpcs::Heartbeat, [](Caller&, const auto&, auto&) {});
}

const RegisterCalls registeredAccounts(&AddAccounts);

}

}
