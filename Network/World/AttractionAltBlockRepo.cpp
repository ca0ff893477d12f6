/*
 * Fetches the special-block numbers of an attraction, combines them with a count taken from its
 * structure and keeps the result as one shared record per segment. GetAsync serves the cached
 * record or goes through RequestAsync, which builds a new one, caches it and raises OnUpdate.
 * IncreaseGift and DecreaseGift change the cached record in place, so they need an earlier
 * successful fetch for that segment.
 */
#include "Network/World/AttractionAltBlockRepo.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

constexpr DebugLogger attractionAltBlockRepoLogger{"AttractionAltBlockRepo"};

}

Task<AttractionAltBlockRepo::Record> AttractionAltBlockRepo::GetAsync(SegmentGuid segmentGuid, StructureModel structure,
                                                                      Update update) {
    const auto found = _cache.find(segmentGuid);
    if (update == Update::IfUnknown && found != _cache.end()) return Task<Record>::FromResult(found->second);
    // The lambda holds references to this method's parameters, so it has to run before Get
    // returns. The structure is moved into the coroutine, which keeps it across the wait.
    return _requests.Get(segmentGuid, [&] { return RequestAsync(segmentGuid, std::move(structure)); });
}

Task<AttractionAltBlockRepo::Record> AttractionAltBlockRepo::RequestAsync(SegmentGuid segmentGuid,
                                                                          StructureModel structure) {
    const auto answer = co_await _api.GetAttractionAlterBlockInfosAsync(segmentGuid);
    // This object may have gone during the wait, so no member may be touched before this check.
    if (!IsAlive()) co_return nullptr;
    const auto counts = CountSpecialBlocks(structure);
    std::vector<AttractionAltBlockInfo> infos;
    for (const auto& info : answer->alterblockinfos()) {
        const BlockKey key(info.specialblockkey());
        const auto count = counts.find(key);
        // A kind that the structure does not contain ends the request here, before the cache is
        // changed.
        if (count == counts.end()) throw KeyNotFoundException("The attraction lacks the block " + key.ToString());
        // With 10 such blocks in the structure, 4 missing at first and 3 filled since, 10 - 4 + 3
        // = 9 are in place.
        const int filled = count->second - info.initialalterblockcount() + info.filledblockcount();
        infos.push_back({key, info.initialalterblockcount(), filled, info.giftblockcount(), count->second});
    }
    const auto record = std::make_shared<AttractionAltBlockRecord>(std::move(infos));
    _cache[segmentGuid] = record;
    OnUpdate(segmentGuid, *record);
    co_return record;
}

std::unordered_map<BlockKey, int> AttractionAltBlockRepo::CountSpecialBlocks(const StructureModel& structure) const {
    std::unordered_map<BlockKey, int> counts;
    for (const BlockNode& node : structure) {
        const bool isReplacement = _replacementBlockTable.IsReplacementBlock(node.BlockKey);
        // Replacements are counted under their original block, so two of them add 2 to the
        // original's count. The detail table is only asked about blocks that are no replacements.
        if (!isReplacement && !_blockDetailTable[node.BlockKey].IsSpecialBlock()) continue;
        ++counts[_replacementBlockTable.GetOriginalBlockKey(node.BlockKey)];
    }
    return counts;
}

void AttractionAltBlockRepo::IncreaseGift(SegmentGuid segmentGuid, BlockKey specialBlock) {
    const auto found = _cache.find(segmentGuid);
    if (found == _cache.end()) {
        return attractionAltBlockRepoLogger.Error("캐시되지 않은 상태에서 선물 개수를 증가시키려 했습니다.");
    }
    ++found->second->GetInfo(specialBlock).GiftAmount;
    OnUpdate(segmentGuid, *found->second);
}

void AttractionAltBlockRepo::DecreaseGift(SegmentGuid segmentGuid, std::span<const BlockKey> specialBlocks) {
    const auto found = _cache.find(segmentGuid);
    if (found == _cache.end()) {
        return attractionAltBlockRepoLogger.Error("캐시되지 않은 상태에서 선물 개수를 감소시키려 했습니다.");
    }
    // This copy keeps the record alive should an OnUpdate listener call RemoveCache.
    const Record record = found->second;
    for (const BlockKey& key : specialBlocks) --record->GetInfo(key).GiftAmount;
    if (!record->CanReceiveGift()) _receivableGifts.Remove(segmentGuid);
    OnUpdate(segmentGuid, *record);
}

}
