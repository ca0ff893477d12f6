/*
 * Fills two shop commands from messages. The shop's guid goes to the SegmentCommand base first,
 * then the rest is copied.
 */
#include "Model/Transactions/Commands/BuildingCommands.h"

#include "Protocol/Entities/Segment.pb.h"

namespace Nimb::Model {

UpdateShopProductionEntryCommand::UpdateShopProductionEntryCommand(const Protocol::ProtoSegmentProductionInfo& message)
    : SegmentCommand(Base::SegmentGuid::FromByteString(message.segmentguidbytes())), ShopProductionEntry(message) {}

UpdateSkipTalentApplyCommand::UpdateSkipTalentApplyCommand(
    Base::SegmentGuid shop, const ProtoList<Protocol::ProtoSlotSkipFirstBonusApplyUpdatePair>& slots)
    : SegmentCommand(shop) {
    // Slot 2 with the flag set becomes the pair (2, true); slots not named get no entry.
    for (const auto& slot : slots) SkipTalentApplyList.emplace_back(slot.slotindex(), slot.skipfirstbonusapply());
}

}
