/*
 * Turns server answers about attractions into records and keeps the storage list in order. Absent
 * or zero message fields become empty optionals, so callers test for presence and not for special
 * values. The block counts are worked out anew from the stored amounts at every question, and the
 * storage set sorts only when it is told to.
 */
#include "Model/Records/Buildings/AttractionRecords.h"

#include <algorithm>

#include "Data/Texts/RichTextHelper.h"
#include "Model/Records/Blueprints/BlueprintTypes.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Model {

// The height is measured on the member, as the parameter has been moved from by then. This relies
// on StructureModel being declared before MaxHeight.
StructureModelRecord::StructureModelRecord(Base::StructureModel structure)
    : StructureModel(std::move(structure)), MaxHeight(SegmentRoughHeightCalculator::Calculate(StructureModel)) {}

AttractionInfoRecord::AttractionInfoRecord(const Protocol::ProtoGetAttractionInfoRes& response)
    : BlueprintSource(GetSource(response.blueprintsource())),
      NeedToShowFillSpecialBlockPanel(response.attractioninfo().hasanyalterblock()) {
    const auto& info = response.attractioninfo();
    if (response.has_originmakeruserinfo()) OriginMaker.emplace(response.originmakeruserinfo());
    if (!info.linkedblueprintguidbytes().empty()) {
        LinkedBlueprintGuid = BlueprintGuid::FromByteString(info.linkedblueprintguidbytes());
    }
    if (info.lastblockbytesupdatemillisec() != 0) LastEditedTime = UtcTime(info.lastblockbytesupdatemillisec());
}

bool AttractionAltBlockRecord::CanReceiveGift() const {
    // With 5 in total, 3 filled and 2 given, a gift can be received, since 3 < 5, but no more can
    // be sent, since 5 - 3 - 2 leaves 0.
    return std::ranges::any_of(_infos, [](const auto& info) { return !info.FillComplete() && info.GiftAmount > 0; });
}

bool AttractionAltBlockRecord::CanSendGift() const {
    return std::ranges::any_of(_infos, [](const auto& info) { return !info.ReceiveComplete(); });
}

// The reference points into the record's own list, so changed amounts show in the next
// CanReceiveGift or CanSendGift.
AttractionAltBlockInfo& AttractionAltBlockRecord::GetInfo(BlockKey key) {
    const auto found = std::ranges::find(_infos, key, &AttractionAltBlockInfo::BlockKey);
    if (found == _infos.end()) throw InvalidOperationException("The attraction has no block " + key.ToString());
    return *found;
}

ArchivedAttractionInfo::ArchivedAttractionInfo(const Protocol::ProtoArchivedAttractionInfo& info, int size)
    : ArchivedAttractionInfo(Base::SegmentGuid::FromByteString(info.segmentguidbytes()),
                             UtcTime(info.archivedtimemillisec()), RichTextHelper::AsWritten(info.attractionname()),
                             size) {}

void ArchivedAttractionRecordSet::AddRecordWithSorting(Record record) {
    Add(std::move(record));
    SortByComparison();
}

void ArchivedAttractionRecordSet::SortByComparison() {
    // The stable sort puts a new record behind those that compare equal. Entries are dereferenced
    // here, so they must not be null.
    std::ranges::stable_sort(_records, [&](const Record& a, const Record& b) { return _comparison(*a, *b); });
}

ArchivedAttractionRecordSet::Record ArchivedAttractionRecordSet::Remove(SegmentGuid guid) {
    const auto found =
        std::ranges::find(_records, guid, [](const Record& record) { return record->SegmentRecord->Guid; });
    if (found == _records.end()) return nullptr;
    // The copy must be made before the erase, which destroys or overwrites the pointer that the
    // iterator refers to.
    const Record removed = *found;
    _records.erase(found);
    return removed;
}

}
