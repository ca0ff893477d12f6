/*
 * Builds the profile message by which one player sees another. ProfileOf serves several message
 * types: the fields they share are set plainly, the others only where the type has a getter of
 * that name, which is settled at compile time. Names, counts and pictures come from the save of
 * the player who is looked at, while the follow and like flags come from the caller's own.
 */
#pragma once

#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Encounters.h"

namespace Nimb::Server {

// The address of a player's picture. Empty when there is none.
inline std::string PictureOf(const Caller& caller, const Saves::Player& player, int slot) {
    const auto picture = player.pictures().find(slot);
    return picture == player.pictures().end() ? std::string() : caller.Address + "/pictures/" + picture->second;
}

// What players see of each other. The five types of profile are alike, and each leaves other things out.
template <class Profile>
Profile ProfileOf(const Caller& caller, const Saves::Player& player) {
    const Protocol::ProtoSimpleUser& user = player.world().simpleuserinfo();
    Profile profile;
    profile.set_mid(user.mid());
    profile.set_username(user.name());
    profile.set_serialtag(user.serialtag());
    profile.set_creatorgrade(user.creatorgrade());
    profile.set_creatorexp(user.creatorexp());
    *profile.mutable_mypoappearance() = player.mypo().mypoappearance();
    // A type without the getter drops the block when the template is instantiated. A misspelt name
    // in such a test would therefore compile and leave the field out without a word.
    if constexpr (requires { profile.totalvisithomecount(); }) {
        profile.set_totalvisithomecount(player.fame().totalvisithomecount());
    }
    if constexpr (requires { profile.totalvillagelikecount(); }) {
        profile.set_totalvillagelikecount(player.fame().totalvillagelikecount());
    }
    if constexpr (requires { profile.totalblueprintsellcount(); }) {
        profile.set_totalblueprintsellcount(player.fame().totalblueprintsellcount());
    }
    if constexpr (requires { profile.sendfollowcount(); }) profile.set_sendfollowcount(player.follows_size());
    if constexpr (requires { profile.receivefollowcount(); }) profile.set_receivefollowcount(player.followers_size());
    if constexpr (requires { profile.followtheuser(); }) {
        // Asked from the caller's side: whether the caller follows this user, not the reverse.
        profile.set_followtheuser(Encounters::Find(caller.Player.follows(), user.mid()) != nullptr);
    }
    if constexpr (requires { profile.likethevillage(); }) {
        // Unlike a follow, a like is looked up with the time of the call, so the answer can change
        // as time passes.
        profile.set_likethevillage(Encounters::FindRecent(caller.Player.likes(), user.mid(), caller.Now) != nullptr);
    }
    if constexpr (requires { profile.representativeimageurl(); }) {
        // Without a picture in slot 0 the message is still there, with an empty url.
        profile.mutable_representativeimageurl()->set_url(PictureOf(caller, player, 0));
    }
    if constexpr (requires { profile.homeaddress(); }) {
        profile.mutable_homeaddress()->set_villageid(player.world().villagedetailinfo().base().id());
    }
    return profile;
}

}
