/*
 * Declares the check that decides whether construction can start, and the slot rule it relies on.
 * The checker gathers a count, a slot flag and a price into one summary, and the summary itself
 * derives the verdict from them. Since it is a snapshot, it has to be fetched again after the
 * wallet, the level or the segments change.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

namespace Nimb::Game {

// Only so many buildings can be under construction at a time.
struct IConstructionSlotChecker {
    virtual ~IConstructionSlotChecker() = default;
    virtual int ConstructionSlotCount() const = 0;
    virtual bool HasUnusedConstructionSlot() const = 0;
};

class ConstructionSlotChecker : public Object, public IConstructionSlotChecker {
public:
    using Interfaces = Types<IConstructionSlotChecker>;

    ConstructionSlotChecker(const GeneralSettings& settings, const SegmentRecordSet& segments);
    int ConstructionSlotCount() const override { return _constructionSlotCount; }
    bool HasUnusedConstructionSlot() const override;

private:
    const SegmentRecordSet& _segments;
    // Taken from the settings once, in the constructor, while the constructions in progress are
    // counted anew on each call.
    int _constructionSlotCount;
};

struct BuildingConstructionSummary {
    Base::BuildingKey BuildingKey;
    BuildableCount Count;
    bool HasConstructionSlot = false;
    BuildingConstructPriceSummary PriceSummary;

    bool CanBuildMore() const { return Count.CanBuildMore(); }
    // All three must hold. A free building passes the price part, as its summary is affordable by
    // default. Feature locks and unlock conditions are not looked at here;
    // BuildingUnlockConditionSummary tells of those.
    bool IsBuildable() const { return HasConstructionSlot && PriceSummary.IsAffordable && CanBuildMore(); }
};

struct IBuildingConstructionChecker {
    virtual ~IBuildingConstructionChecker() = default;
    virtual BuildingConstructionSummary Summarize(const BuildingKey& building) const = 0;
    // After a blueprint whose blocks are loaded.
    virtual BuildingConstructionSummary Summarize(const BuildingKey& building, BlueprintItemGuid blueprint) const = 0;
};

class BuildingConstructionChecker : public Object, public IBuildingConstructionChecker {
public:
    using Interfaces = Types<IBuildingConstructionChecker>;

    BuildingConstructionChecker(const BuildingConstructPriceChecker& prices, const IConstructionSlotChecker& slots,
                                const SegmentRecordSet& segments, const BuildingUnlockFlagTable& unlocks,
                                const UserRecord& user)
        : _prices(prices), _slots(slots), _segments(segments), _unlocks(unlocks), _user(user) {}

    BuildingConstructionSummary Summarize(const BuildingKey& building) const override;
    BuildingConstructionSummary Summarize(const BuildingKey& building, BlueprintItemGuid blueprint) const override;

private:
    // Both public overloads end here, so slots and counts are judged alike with or without a
    // blueprint.
    BuildingConstructionSummary Summarize(const BuildingKey& building, BuildingConstructPriceSummary price) const;

    // The checker owns none of these references, so what they refer to must outlive it.
    const BuildingConstructPriceChecker& _prices;
    const IConstructionSlotChecker& _slots;
    const SegmentRecordSet& _segments;
    const BuildingUnlockFlagTable& _unlocks;
    const UserRecord& _user;
};

}
