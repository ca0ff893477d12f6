/*
 * Answers IGameAccounts from two sources: the player's own record at once, and the user repo
 * through a task. Both are held by reference and must outlive this object.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Main/Fwd.h"
#include "Network/Player/SimpleUserRecordRepo.h"

namespace Nimb::Game {

// What the account's screens tell players of their game.
class GameAccounts : public Object, public IGameAccounts {
public:
    using Interfaces = Types<IGameAccounts>;

    GameAccounts(const UserRecord& user, Network::ISimpleUserRecordRepo& users) : _user(user), _users(users) {}

    GameAccount Current() const override;
    Task<GameAccount> FindAsync(Mid mid) override;

private:
    const UserRecord& _user;
    Network::ISimpleUserRecordRepo& _users;
};

}
