/*
 * Joins the lists of one cells response into a flat record per cell. The cell names its village
 * and the village names its owner, so the owner can only be looked up after the village.
 */
#include "Protocol/CellSimple.h"

#include "Engine/Core/Errors.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Protocol {

namespace {

template <class Message, class Matches>
std::shared_ptr<const Message> Find(const google::protobuf::RepeatedPtrField<Message>& messages, Matches matches) {
    const auto found = std::ranges::find_if(messages, matches);
    if (found == messages.end()) throw Engine::InvalidOperationException("Sequence contains no matching element");
    // Copied out of the response, so that the record can outlive it.
    return std::make_shared<const Message>(*found);
}

}

void CellSimple::FromCellList(const ProtoGetCellsRes& response, Base::WorldId worldId,
                              std::vector<CellSimple>& result) {
    for (const ProtoCell& cell : response.cells()) {
        CellSimple simple{.CellAddress = {worldId, Base::CellIdParser::Parse(cell.id())}};
        // Zero means no village, and Village then stays null, which skips the owner search too.
        if (cell.villageid() != 0) {
            simple.Village = Find(response.villagebaseinfos(),
                                  [&](const ProtoVillageBase& village) { return village.id() == cell.villageid(); });
        }
        if (simple.Village && !simple.Village->ownermid().empty()) {
            simple.Owner = Find(response.simpleusers(),
                                [&](const ProtoSimpleUser& user) { return user.mid() == simple.Village->ownermid(); });
        }
        // Records are appended one by one, so those before a failing cell remain in the result.
        result.push_back(std::move(simple));
    }
}

}
