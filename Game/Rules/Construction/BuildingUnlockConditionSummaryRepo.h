#pragma once

#include "Base/Collections/Dictionaries.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"

namespace Nimb::Game {

// Remembers for a screen of many buildings what it takes to get each. Knows nothing of later changes.
class BuildingUnlockConditionSummaryRepo {
public:
    explicit BuildingUnlockConditionSummaryRepo(const IBuildingUnlockConditionChecker& checker) : _checker(checker) {}

    // Stays where it is until it is removed.
    const BuildingUnlockConditionSummary& operator[](const BuildingKey& building) {
        return GetOrAdd(_cache, building, [this](const BuildingKey& key) { return _checker.Summarize(key); });
    }
    void RemoveCache(const BuildingKey& building) { _cache.Remove(building); }
    void ClearCache() { _cache.Clear(); }

private:
    const IBuildingUnlockConditionChecker& _checker;
    Dictionary<BuildingKey, BuildingUnlockConditionSummary> _cache;
};

}
