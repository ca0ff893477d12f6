/*
 * Declares the cache of special-block records, with one entry for each segment fetched. A record
 * enters through GetAsync, and from then on the gift methods of IAttractionAltBlockCache change
 * its counts. Listeners of OnUpdate get the changed record itself, so they need not ask for it
 * again.
 */
#pragma once

#include <unordered_map>

#include "Base/Records/StructureModel.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Caches.h"
#include "Network/Requests/JoinedRequests.h"
#include "Network/World/Fwd.h"

namespace Nimb::Data {

class ReplacementBlockTable;

}

namespace Nimb::Network {

// Remembers which special blocks are missing in an attraction, and how many of them others have given.
class AttractionAltBlockRepo : public Object, public IAttractionAltBlockCache {
public:
    using Interfaces = Types<IAttractionAltBlockCache>;
    using Record = std::shared_ptr<AttractionAltBlockRecord>;
    // IfUnknown is content with a cached record of any age; Always goes past the cache even when
    // there is one.
    enum class Update { IfUnknown, Always };

    // All four are kept as references and have to outlive this object.
    AttractionAltBlockRepo(IFillSpecialBlockApi& api, const ReplacementBlockTable& replacementBlockTable,
                           const BlockDetailTable& blockDetailTable,
                           ReceiveSpecialBlockGiftAvailableRecord& receivableGifts)
        : _api(api),
          _replacementBlockTable(replacementBlockTable),
          _blockDetailTable(blockDetailTable),
          _receivableGifts(receivableGifts) {}

    // Raised after a fetch and after each gift change, with the record already up to date.
    // RemoveCache does not raise it.
    Event<SegmentGuid, const AttractionAltBlockRecord&> OnUpdate;

    // All get the same record, which goes on changing.
    Task<Record> GetAsync(SegmentGuid segmentGuid, StructureModel structure, Update update);
    // A request still running puts its record into the cache when it ends, even after this.
    void RemoveCache(SegmentGuid segmentGuid) { _cache.erase(segmentGuid); }
    void IncreaseGift(SegmentGuid segmentGuid, BlockKey specialBlock) override;
    void DecreaseGift(SegmentGuid segmentGuid, std::span<const BlockKey> specialBlocks) override;

private:
    Task<Record> RequestAsync(SegmentGuid segmentGuid, StructureModel structure);
    std::unordered_map<BlockKey, int> CountSpecialBlocks(const StructureModel& structure) const;

    IFillSpecialBlockApi& _api;
    const ReplacementBlockTable& _replacementBlockTable;
    const BlockDetailTable& _blockDetailTable;
    ReceiveSpecialBlockGiftAvailableRecord& _receivableGifts;
    // A new fetch replaces the pointer, so holders of the earlier record no longer see changes.
    std::unordered_map<SegmentGuid, Record> _cache;
    JoinedRequests<SegmentGuid, Record> _requests;
};

}
