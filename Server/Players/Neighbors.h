#pragma once

#include "Data/Tables/Interface/SocialLogTypeTable.h"
#include "Server/Content/Dictionary.h"
#include "Server/Players/NewPlayer.h"

// Players without a client, whose villages lie around those of the others.
namespace Nimb::Server::Neighbors {

void Add(PlayerStore& players, int count, UtcTime now);
// Fills the market with what they have made in the last months. Those who sell are creators.
void PublishBlueprints(PlayerStore& players, const GameRules& rules, const Dictionary& dictionary, UtcTime now);
// For each day since their last ones, two new ones take the places of the oldest. Players like each only once, and are
// asked for it every day.
void RenewBlueprints(PlayerStore& players, const GameRules& rules, const Dictionary& dictionary, UtcTime now);
// Rises with each change of the games, so that those who have played before get it, too.
inline constexpr int MapsVersion = 5;
// Games for the square, which is empty without them. The folder holds what lies on each, and its picture. Those that
// are there already are renewed, and keep what players think of them.
void PublishMaps(PlayerStore& players, const FileTree& folder, const Dictionary& dictionary, UtcTime now);
// Of their villages. The folder holds one for each name.
void HangPictures(PlayerStore& players, const FileTree& folder);
// What somebody new is called, and how the village looks.
NewPlayer Describe(const std::string& mid, int number, const std::string& cellId, UtcTime now);

// They visit the caller, like what they see and buy blueprints, even while the server rests. The caller and the time
// alone decide who does what.
void CatchUp(Caller& caller);
// One of them does this for the caller now: he likes the village or a blueprint, or votes for the village.
void ThinkOf(Caller& caller, Data::SocialEventType deed);

}
