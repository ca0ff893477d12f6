/*
 * Handles the calls that check, set and change a player's name, judging each name with
 * Names::Check against the word list of the rules. The first name and later changes share one
 * helper, which writes a name only after a valid verdict. A refused name is no error: the verdict
 * travels back in the answer and the stored name stays.
 */
#include "Server/Players/Names.h"

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// A template because both answers carry the same two fields in different message types. The serial
// tag is answered even when the name is refused.
template <class Answer>
bool TakeName(Caller& caller, const std::string& name, Answer& answer) {
    *answer.mutable_namevalidationresult() = Names::Check(name, caller.Rules.Words());
    ProtoSimpleUser& user = *caller.Player.mutable_world()->mutable_simpleuserinfo();
    if (answer.namevalidationresult().isvalid()) user.set_name(name);
    answer.set_serialtag(user.serialtag());
    return answer.namevalidationresult().isvalid();
}

// Beginners are called by their ids. Whoever has a name pays for the next one.
void TakeFirstName(Caller& caller, const ProtoRegisterUserNameReq& request, ProtoRegisterUserNameRes& answer) {
    // A name that still equals the id marks a beginner. Any other name is refused here, so this
    // free call cannot stand in for a paid change.
    if (caller.Player.world().simpleuserinfo().name() != caller.Mid) throw Refusal();
    TakeName(caller, request.username(), answer);
}

void ChangeName(Caller& caller, const ProtoEditUserNameReq& request, ProtoEditUserNameRes& answer) {
    if (request.username() == caller.Player.world().simpleuserinfo().name()) {
        throw Refusal("SVR_ERROR_30101_EDIT_USER_NAME_SAME_PREV_NAME");
    }
    // Leaves before the payment, so an invalid name costs nothing and keeps a free change unspent.
    if (!TakeName(caller, request.username(), answer)) return;
    ProtoMiscInfos& misc = *caller.Player.mutable_misc();
    Belongings belongings(caller);
    // The flag spares one price: it is cleared after each successful change, whether that was free
    // or paid.
    if (!misc.isusernamefirstchangefree()) {
        belongings.Pay(caller.Rules.Get<Data::GeneralSettings>().NameChange.PriceItems);
    }
    misc.set_isusernamefirstchangefree(false);
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

// And of all else that is written on play maps.
Names::Limits LimitsOfDescriptions(const Caller& caller) {
    const int longest = caller.Rules.Get<Data::MultiPlaySettings>().PlayMapDescriptionMaxLengthByte;
    return {.Longest = static_cast<std::size_t>(longest), .IsText = true};
}

void AddNames(CallTable& calls) {
    calls.On(Rpcs::EditUserName, ChangeName);
    calls.On(Rpcs::RegisterUserName, TakeFirstName);
    calls.On(Rpcs::CheckValidUserName, [](Caller& caller, const auto& request, auto& answer) {
        *answer.mutable_namevalidationresult() = Names::Check(request.username().name(), caller.Rules.Words());
    });
    calls.On(Rpcs::ValidateName, [](Caller& caller, const auto& request, auto& answer) {
        // Without special characters the default limits apply, otherwise those of map descriptions
        // with their own length in bytes.
        const Names::Limits limits = request.allowspecialchar() ? LimitsOfDescriptions(caller) : Names::Limits();
        *answer.mutable_namevalidationresult() = Names::Check(request.name(), caller.Rules.Words(), limits);
    });
}

const RegisterCalls registeredNames(&AddNames);

}

}
