#pragma once

#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"

// Attractions that stand nowhere for the time being. Segments are told by their ids.
namespace Nimb::Server::Storage {

using Guids = google::protobuf::RepeatedPtrField<std::string>;

google::protobuf::RepeatedPtrField<Protocol::ProtoArchivedAttractionInfo> PutIn(Caller& caller, const Guids& segments);
void TakeOut(Caller& caller, const Guids& segments);
// For good, at the price that the building has for it. Also attractions that still stand.
void Delete(Caller& caller, const Guids& segments, Belongings& belongings);
// Attractions were once stored along with those that stood there.
void GiveBackMannequins(Saves::Player& player, const std::string& segment, Belongings& belongings);

}
