#pragma once

#include "Base/Types/BuildingType.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

// Leads from one of the player's buildings to the next one of its kind, and around from the last to the first. Only
// buildings that are running are visited.
class SegmentNavigator : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    // Whether there is another one to go to.
    bool CanMove() const;
    // Null when none is running. The building itself when it is the only one.
    std::shared_ptr<SegmentRecord> Next(const SegmentRecord& record) { return Find(record, 1); }
    std::shared_ptr<SegmentRecord> Prev(const SegmentRecord& record) { return Find(record, -1); }
    void Dispose() override { _subscriptions.Dispose(); }

protected:
    using Comparison = std::function<bool(const SegmentRecord&, const SegmentRecord&)>;

    SegmentNavigator(const SegmentRecordSet& segments, BuildingType buildingType, TransactionNotifier& notifier,
                     Comparison isBefore);
    // Which buildings are visited, in any order.
    virtual SegmentList Target() const;

private:
    std::shared_ptr<SegmentRecord> Find(const SegmentRecord& record, int step);
    void SortIfNeeded();

    const SegmentRecordSet& _segments;
    BuildingType _buildingType;
    Comparison _isBefore;
    SegmentList _sorted;
    bool _dirty = true;
    Subscriptions _subscriptions;
};

class AttractionNavigator : public SegmentNavigator {
public:
    AttractionNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier);
};

class ResidenceNavigator : public SegmentNavigator {
public:
    ResidenceNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier,
                       const ResidenceBuildingTable& table);
};

class ShopNavigator : public SegmentNavigator {
public:
    ShopNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier, const ShopBuildingTable& table);
};

// Only those that make the village happier.
class SpecialBuildingNavigator : public SegmentNavigator {
public:
    SpecialBuildingNavigator(const SegmentRecordSet& segments, TransactionNotifier& notifier,
                             const SpecialBuildingTable& table);

protected:
    SegmentList Target() const override;

private:
    const SpecialBuildingTable& _table;
};

}
