#include "Server/Players/Follows.h"

#include "Server/Calls/CallTable.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Follows {

void Count(Saves::Player& player) {
    player.mutable_fame()->set_sendfollowcount(player.follows_size());
    player.mutable_fame()->set_receivefollowcount(player.followers_size());
}

void EndAll(const Caller& leaving) {
    for (const Encounters::List* others : {&leaving.Player.follows(), &leaving.Player.followers()}) {
        for (const Saves::Encounter& other : *others) {
            leaving.Players.Change(other.mid(), [&](Saves::Player& player) {
                Encounters::Remove(*player.mutable_follows(), leaving.Mid);
                Encounters::Remove(*player.mutable_followers(), leaving.Mid);
                Count(player);
            });
        }
    }
}

}
