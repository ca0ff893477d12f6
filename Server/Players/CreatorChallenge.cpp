/*
 * Keeps one creator challenge per player, inside the world message of the save: a building site
 * and a theme. Start and SelectTheme fill in those two, in either order, and TryComplete ends the
 * challenge when it is given the matching site. A creator grade that is not empty marks a creator,
 * and from then on Start and SelectTheme refuse.
 */
#include "Server/Players/CreatorChallenge.h"

#include <algorithm>

#include "Base/Types/EnumHelper.h"
#include "Base/Types/LevelKeys.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server::CreatorChallenge {

using namespace Protocol;

namespace {

ProtoCreatorChallengeBuildInfo& ChallengeOf(const Caller& caller) {
    ProtoEnterWorld2Res& world = *caller.Player.mutable_world();
    // Nobody becomes a creator twice.
    if (!world.simpleuserinfo().creatorgrade().empty()) throw Refusal();
    return *world.mutable_creatorchallengebuildinfo();
}

// The player may have put it away.
bool HasSegment(const Caller& caller, const std::string& segment) {
    return std::ranges::any_of(caller.Village().segments(),
                               [&](const ProtoSegment& each) { return each.segmentguidbytes() == segment; });
}

}

void Start(Caller& caller, const std::string& segment) {
    ProtoCreatorChallengeBuildInfo& challenge = ChallengeOf(caller);
    // While the site of an earlier start still stands in the village, no other can take its place.
    if (HasSegment(caller, challenge.segmentguidbytes())) throw Refusal();
    challenge.set_segmentguidbytes(segment);
}

void SelectTheme(Caller& caller, const std::string& theme) {
    const auto& themes = caller.Rules.Get<Data::CreatorSettings>().CreatorChallenge.Theme;
    if (std::ranges::find(themes, CreatorChallengeThemeKey(theme)) == themes.end()) throw Refusal();
    ChallengeOf(caller).set_themekey(theme);
}

void TryComplete(Caller& caller, const std::string& segment) {
    ProtoEnterWorld2Res& world = *caller.Player.mutable_world();
    if (world.creatorchallengebuildinfo().segmentguidbytes() != segment) return;
    // Once this is cleared, a second call for the same site returns early and cannot set the
    // experience back to zero.
    world.clear_creatorchallengebuildinfo();
    world.set_lastrewardedcreatorexpkey(0);
    world.mutable_simpleuserinfo()->set_creatorgrade(EnumName(CreatorGrade::Sprout));
    world.mutable_simpleuserinfo()->set_creatorexp(0);
}

}
