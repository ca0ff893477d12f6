/*
 * Turns village messages into commands. Keys and indices arrive as plain values and are wrapped in
 * their own types here, so receivers do not mix them up.
 */
#include "Model/Transactions/Commands/VillageCommands.h"

#include "Protocol/Entities/Village.pb.h"

namespace Nimb::Model {

ArchiveAttractionCommand::ArchiveAttractionCommand(const ProtoList<Protocol::ProtoArchivedAttractionInfo>& infos) {
    // The 0 is not read from the message. It holds the place of the size, which has to be found
    // from the building later.
    for (const auto& info : infos) ArchivedAttractionInfos.emplace_back(info, 0);
}

ActivateVillageBuffCommand::ActivateVillageBuffCommand(const Protocol::ProtoVillageBuff& message)
    : BuildingVillageBuffKey(BuildingKey(message.buildingkey()), VillageBuffKey(message.buffkey())) {}

UpdateCleanSiteCommand::UpdateCleanSiteCommand(const Protocol::ProtoSiteCleanInfo& message)
    : UpdateCleanSiteCommand(VillageSiteIndex(message.siteindex()), message.collectingcount(), message.iscleaned()) {}

}
