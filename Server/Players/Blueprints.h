#pragma once

#include <string>
#include <vector>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/Amounts.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"

// Attractions that players make, and sell to each other.
namespace Nimb::Server::Blueprints {

struct Publication {
    std::string Maker, Name, BuildingKey;
    Protocol::ProtoBlueprint Steps;
    Protocol::ProtoBlueprintSource Source = Protocol::BlueprintSourceNormal;
};

// Offers it to everybody from now on.
Saves::Blueprint Publish(PlayerStore& players, const Publication& publication, UtcTime now);
bool IsOnSale(const Saves::Blueprint& blueprint);
// Throws a Refusal for one that is sold no more.
Saves::Blueprint OnSale(Caller& caller, const std::string& guidBytes);
BlockPiece PriceOf(const GameRules& rules, const Saves::Blueprint& blueprint);

bool IsLikedBy(const Saves::Blueprint& blueprint, const std::string& mid);
void AddLike(const Caller& fan, Saves::Blueprint& blueprint);
// The blueprint's grade rises with its sales.
void AddSale(const Caller& buyer, Saves::Blueprint& blueprint);

// For publishing it, for its grades and for its sales, until the maker takes them.
google::protobuf::RepeatedPtrField<Protocol::ProtoBlueprintReceivableReward> WaitingRewards(
    const Saves::Blueprint& blueprint);

// Those of the game itself are published when somebody first gets them. Throws a Refusal for one that there is not.
Saves::Blueprint Preset(Caller& caller, const BlueprintPresetKey& key);
// Puts it into the player's bag, however full that is.
Protocol::ProtoBlueprintItem& AddItem(Caller& caller, const Saves::Blueprint& blueprint);

// What lists show of it.
Protocol::ProtoSaleBlueprintSimpleInfo SaleInfo(const Saves::Blueprint& blueprint);

Protocol::ProtoBlueprint MessageOf(const BuildingBlueprint& blueprint);
int CountBlocks(const Protocol::ProtoBlueprint& blueprint);

}
