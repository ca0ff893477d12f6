/*
 * Lets a player into the world and hands out the parts of the saved player that a client asks for.
 * Entering first brings the record up to date and gives it a new session token, then copies the
 * world into the answer. The other calls just read from the same record and change nothing.
 */
#include "Engine/Core/Guid.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Attendance.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Moments.h"
#include "Server/Players/Neighbors.h"
#include "Server/Players/VillageBuffs.h"
#include "Server/Rooms/PlaySeats.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

void AddEntering(CallTable& calls) {
    calls.On(Rpcs::EnterWorld2, [](Caller& caller, const auto&, auto& answer) {
        Moments::LeaveTheFuture(caller.Player, caller.Now);
        Neighbors::CatchUp(caller);
        Attendance::CountArrival(caller);
        // Whoever was logged in before is thrown out by it.
        caller.Player.mutable_world()->set_sessiontoken(Guid::New().ToString());
        VillageBuffs::Renew(caller.Player, caller.Rules);
        // Whoever comes anew is in no room, and what he paid for his way there stands in his purse.
        PlaySeats::Free(caller);
        // Copied only after the steps above, so that the answer carries the new token and whatever
        // else they changed in the world. The assignment replaces the whole answer, so fields that
        // belong to the answer alone must be set after it.
        answer = caller.Player.world();
        // Skips of another day no longer count. Only the answer is cleared, while the saved count
        // stays as it is.
        if (Deeds::IsOfAnotherDay(caller.Player.lasthelpskip(), caller.Now))
            answer.clear_blueprintbuildmodehelpskipcount();
        answer.set_serverunixtimemillisec(caller.Now.GetValue());
    });
    // Inventory and shops are saved in the very shape of their answers and are copied whole; the
    // calls around them fill a single field.
    calls.On(Rpcs::GetInventory2,
             [](Caller& caller, const auto&, auto& answer) { answer = caller.Player.inventory(); });
    calls.On(Rpcs::GetMyMypo,
             [](Caller& caller, const auto&, auto& answer) { *answer.mutable_usermypo() = caller.Player.mypo(); });
    calls.On(Rpcs::GetMiscInfos,
             [](Caller& caller, const auto&, auto& answer) { *answer.mutable_miscinfos() = caller.Player.misc(); });
    calls.On(Rpcs::GetShopPipoSlotAndProductionInfoList,
             [](Caller& caller, const auto&, auto& answer) { answer = caller.Player.shops(); });
    calls.On(Rpcs::GetBlockUnlockInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_blockunlockinfolist() = caller.Player.unlockedblocks();
    });
    calls.On(Rpcs::GetMembershipLiteInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_protomembershipliteinfolist() = caller.Player.memberships();
    });
    calls.On(Rpcs::GetUserAbilityLevels, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_abilities() = caller.Player.abilities();
    });
    calls.On(Rpcs::GetBlockEditTutorialInfoList, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_blockedittutorialinfos() = caller.Player.buildtutorials();
    });
}

const RegisterCalls registeredEntering(&AddEntering);

}

}
