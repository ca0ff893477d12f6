/*
 * Tells a player whether he may still enter a friend's code and how many invitations he has
 * gathered, and takes the code itself. Entering a code marks the caller as invited and adds one to
 * the stored count of both players. The number that is told adds to this the neighbours' days that
 * have passed, which are worked out at each request and not stored.
 */
#include <algorithm>

#include "Base/Time/GameDateConverter.h"
#include "Engine/Core/Text.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/PlayerStore.h"

// Friends who bring each other into the game. The code of a player is his id in capitals.
namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int newFor = 7;
// On these days of a player a neighbour enters his code, since nobody else comes to a server of his own.
constexpr int daysOfNeighbors[] = {2, 4, 6, 9, 12};

// The difference is one of PST dates, not of 24-hour spans, and the first day is day 1. Whoever
// began late yesterday is on day 2 today.
int DaysSinceBeginning(const Caller& caller) {
    const auto days = GameDateConverter::CreateBasePST();
    return days.GetDateOf(caller.Now) - days.GetDateOf(UtcTime(caller.Player.liveops().firstdaymillisec())) + 1;
}

// A first day of 0 means that none is recorded, and such a player is not new. Days 1 to 7 are.
bool IsNew(const Caller& caller) {
    return caller.Player.liveops().firstdaymillisec() > 0 && DaysSinceBeginning(caller) <= newFor;
}

int CountInvitations(const Caller& caller) {
    const Saves::LiveOps& state = caller.Player.liveops();
    // Day 0 lies below each entry, so no neighbour counts before a first day is recorded. On day 6
    // the entries 2, 4 and 6 count, and with 1 stored friend the answer is 4.
    const int day = state.firstdaymillisec() > 0 ? DaysSinceBeginning(caller) : 0;
    const auto neighbors = std::ranges::count_if(daysOfNeighbors, [day](int when) { return when <= day; });
    return state.invitedfriends() + static_cast<int>(neighbors);
}

std::string FindFriend(Caller& caller, const std::string& code) {
    for (const std::string& mid : caller.Players.AllMids()) {
        // Both sides are put in capitals, so the code may be typed in either case. The id goes
        // back as it is stored, since EnterCode compares it with the caller's and changes the save
        // under it.
        if (ToUpper(mid) == ToUpper(code)) return mid;
    }
    throw Refusal("SVR_ERROR_50003_NOT_EXIST_USER");
}

void EnterCode(Caller& caller, const std::string& code) {
    Saves::LiveOps& state = *caller.Player.mutable_liveops();
    if (state.wasinvited()) throw Refusal("SVR_ERROR_57001_ALREADY_ENTER_FRIEND_INVITATION_CODE");
    if (!IsNew(caller)) throw Refusal("SVR_ERROR_57000_NOT_NEW_USER_SINCE_FRIEND_INVITATION");
    const std::string mid = FindFriend(caller, code);
    if (mid == caller.Mid) throw Refusal("SVR_ERROR_57002_FRIEND_INVITATION_CODE_LIKE_MID");
    const auto thank = [](Saves::LiveOps& player) { player.set_invitedfriends(player.invitedfriends() + 1); };
    // The checks above all come before this first write, so a code they refuse changes neither
    // player.
    state.set_wasinvited(true);
    thank(state);
    caller.Players.Change(mid, [&](Saves::Player& player) { thank(*player.mutable_liveops()); });
}

void AddInvitations(CallTable& calls) {
    calls.On(Rpcs::GetFriendInviteEventInfo, [](Caller& caller, const auto&, auto& answer) {
        answer.set_iscanuseinvitecode(IsNew(caller) && !caller.Player.liveops().wasinvited());
        answer.set_lastinvitepoint(CountInvitations(caller));
    });
    calls.On(Rpcs::EnterFriendInviteEventByCode,
             [](Caller& caller, const auto& request, auto&) { EnterCode(caller, request.friendinvitecode()); });
}

const RegisterCalls registeredInvitations(&AddInvitations);

}

}
