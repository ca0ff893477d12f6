#pragma once

#include <optional>
#include <span>
#include <utility>

#include "Base/Records/CompositeKeys.h"
#include "Base/Time/Fwd.h"
#include "Features/Production/Shops/ShopProductionSummary.h"
#include "Model/Records/Village/ShopProductionRecord.h"

namespace Nimb::Game {

// What the talents of the team add is part of the total.
struct TeamMasteryInfo {
    Base::Level Level;
    MasteryPoint TotalPoint, BonusPoint;

    bool operator==(const TeamMasteryInfo&) const = default;
};

// What a shop makes with a team of some level.
struct ShopBuildingProductionInfo {
    // How many stacks an item takes.
    int BaseRewardStack = 0;
    int MaxProductionItemCount = 0;
    // Until the empty store is full.
    Milliseconds TotalProduceDuration;
    // Both without the bonus.
    BlockPiece MaxBlockPieceStorage, BlockPiecePer24Hour;

    bool operator==(const ShopBuildingProductionInfo&) const = default;
};

// Reckons from what the server has said last what shops have made by now, as the server will when the player collects.
// Only bonus items are left to its luck. Missing rows and levels throw.
class ShopProductionSummarizeService : public Object {
public:
    using StaffMember = std::pair<PerkKey, Level>;

    ShopProductionSummarizeService(const BuildingSettings& settings, const ShopProductionRecord& production,
                                   const SegmentRecordSet& segments, const PerkPipoRecordSet& pipos,
                                   const ShopBuildingTable& shops, const ShopMasteryApplyTable& masteries,
                                   const PerkPipoRichTable& perks, const IClock& clock);

    ShopProductionSummary Summarize(SegmentGuid shop) const;

    // Of those who work there now, of Pipos of the player who could work in such a building, and of any others. One of
    // them can be left out.
    TeamMasteryInfo GetTeamMasteryInfo(SegmentGuid shop, std::optional<PerkKey> except = {}) const;
    TeamMasteryInfo GetTeamMasteryInfo(const BuildingKey& building, std::span<const PerkPipoGuid> pipos,
                                       std::optional<PerkKey> except = {}) const;
    TeamMasteryInfo GetTeamMasteryInfo(const BuildingKey& building, std::span<const StaffMember> pipos,
                                       std::optional<PerkKey> except = {}) const;
    ShopBuildingProductionInfo GetShopProductionBaseInfo(const BuildingKey& building, Level mastery) const;

private:
    using Entry = ShopProductionRecord::ShopProductionEntry;
    using PlacedPipos = decltype(ShopProductionSummary::PlacedPipos);
    struct Progress;

    BlockPiece GetPiecePerItem(const BuildingKey& building) const;
    Milliseconds GetDuration(int stacks) const { return _secondPerStack * stacks; }
    Progress Advance(const Entry& entry, const ShopBuildingProductionInfo& shop, UtcTime now) const;
    void AddProgress(const Entry& entry, const ShopBuildingProductionInfo& shop, Level mastery,
                     ShopProductionSummary& summary) const;
    void AddTeam(const Progress& progress, const ShopBuildingProductionInfo& shop,
                 ShopProductionSummary& summary) const;
    PlacedPipos GetPlacedPipoInfos(SegmentGuid shop, int producedItemCount, const UtcFromTo& currentItem) const;
    // Without a count of items, all talents count.
    int GetBonusBlockPieceRatio(const PlacedPipos& pipos, std::optional<int> producedItemCount) const;
    BlockPiece GetReceivableBlockPiece(const ShopProductionSummary& summary, const Entry& entry) const;

    const Seconds _secondPerStack;
    const ShopProductionRecord& _production;
    const SegmentRecordSet& _segments;
    const PerkPipoRecordSet& _pipos;
    const ShopBuildingTable& _shops;
    const ShopMasteryApplyTable& _masteries;
    const PerkPipoRichTable& _perks;
    const IClock& _clock;
};

}
