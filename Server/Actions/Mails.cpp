#include <algorithm>

#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

bool IsInBox(const ProtoMail& mail, UtcTime now) {
    return !mail.isreceiveditems() && UtcTime(mail.expireunixtime()) > now;
}

template <class Mails>
void List(const Caller& caller, Mails& mails, bool inBox) {
    for (const ProtoMail& mail : caller.Player.mails()) {
        if (IsInBox(mail, caller.Now) == inBox) *mails.Add() = mail;
    }
}

// Clients that want all mails also name those that have expired meanwhile.
void Receive(Caller& caller, const ProtoReceiveMailItemsReq& request, ProtoReceiveMailItemsRes& answer) {
    Belongings belongings(caller);
    auto& mails = *caller.Player.mutable_mails();
    int received = 0;
    for (const std::string& guid : request.mailguid()) {
        const auto mail = std::ranges::find(mails, guid, &ProtoMail::mailguid);
        if (mail == mails.end() || !IsInBox(*mail, caller.Now)) continue;
        if (!mail->rewarditemsjsonstring().empty()) {
            belongings.Receive(Json::Read<RewardItems>(mail->rewarditemsjsonstring()));
        }
        mail->set_isreceiveditems(true);
        mail->set_movetopastmaillistunixtime(caller.Now.GetValue());
        ++received;
    }
    if (received == 0) throw Refusal("SVR_ERROR_54300_MAIL_NOT_EXIST");
    *answer.mutable_itemupdateresult() = belongings.Changes();
    List(caller, *answer.mutable_mails(), true);
}

void AddMails(CallTable& calls) {
    calls.On(Rpcs::ReceiveMailItems, Receive);
    calls.On(Rpcs::GetMailList,
             [](Caller& caller, const auto&, auto& answer) { List(caller, *answer.mutable_mails(), true); });
    calls.On(Rpcs::GetPastMailList,
             [](Caller& caller, const auto&, auto& answer) { List(caller, *answer.mutable_pastmails(), false); });
    calls.On(Rpcs::CheckNewMail, [](Caller& caller, const auto&, auto& answer) {
        answer.set_normalmailexistence(std::ranges::any_of(
            caller.Player.mails(), [&](const ProtoMail& mail) { return IsInBox(mail, caller.Now); }));
    });
}

const RegisterCalls registeredMails(&AddMails);

}

}
