/*
 * Keeps both sides of following in agreement: counts are taken from the lists' sizes, and when a
 * player leaves, his own lists tell whose records must change.
 */
#include "Server/Players/Follows.h"

#include "Server/Calls/CallTable.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Follows {

void Count(Saves::Player& player) {
    player.mutable_fame()->set_sendfollowcount(player.follows_size());
    player.mutable_fame()->set_receivefollowcount(player.followers_size());
}

void EndAll(PlayerStore& players, const std::string& leaving) {
    const auto left = players.Find(leaving);
    if (!left) return;
    for (const Encounters::List* others : {&left->follows(), &left->followers()}) {
        for (const Saves::Encounter& other : *others) {
            // Both lists are cleared whichever one led here, so a mutual pair is visited twice,
            // with a fresh count each time.
            players.Change(other.mid(), [&](Saves::Player& player) {
                Encounters::Remove(*player.mutable_follows(), leaving);
                Encounters::Remove(*player.mutable_followers(), leaving);
                Count(player);
            });
        }
    }
}

}
