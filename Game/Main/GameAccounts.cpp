/*
 * Builds account summaries from user records: the current player's directly from the record at
 * hand, another's after awaiting the repo.
 */
#include "Game/Main/GameAccounts.h"

#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

GameAccount GameAccounts::Current() const { return {_user.Mid, _user.Name, _user.Level.GetValue()}; }

Task<GameAccount> GameAccounts::FindAsync(Mid mid) {
    const UserInfoRecord found = co_await _users.GetAsync(mid, Network::ISimpleUserRecordRepo::Age::JustFetched);
    const SimpleUserRecord& user = found.User;
    co_return GameAccount{mid, user.Name, user.Level.GetValue()};
}

}
