#pragma once

#include <span>
#include <unordered_set>
#include <vector>

#include "Base/Geometry/BitField.h"
#include "Base/Types/ProgressKeys.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The guides of the tutorial that the player has seen, one flag for each.
class TutorialFlagRecord {
public:
    TutorialFlagRecord() = default;
    explicit TutorialFlagRecord(std::span<const std::uint64_t> flags) {
        for (const std::uint64_t word : flags) _tutorialFlags.emplace_back(word);
    }

    bool operator[](int index) const { return Has(index) && _tutorialFlags[WordOf(index)][index]; }
    // Throws an ArgumentOutOfRangeException below 0, where no flag can be.
    void Set(int index);
    void Unset(int index);
    void Clear() { _tutorialFlags.clear(); }

private:
    static std::size_t WordOf(int index) { return static_cast<std::size_t>(index / BitField64::Width); }
    bool Has(int index) const { return index >= 0 && WordOf(index) < _tutorialFlags.size(); }

    std::vector<BitField64> _tutorialFlags;
};

// The features of the game that the player may use.
class ManagedFeatureRecord {
public:
    using Features = std::unordered_set<ManagedFeatureKey>;

    ManagedFeatureRecord() = default;
    explicit ManagedFeatureRecord(const ProtoList<Protocol::ProtoManagedFeature>& features);

    const Features& UnlockedFeatures() const { return _unlockedFeatures; }
    bool IsUnlocked(ManagedFeatureKey key) const { return _unlockedFeatures.contains(key); }
    // Locks all others.
    void Reset(std::span<const ManagedFeatureKey> keys) { _unlockedFeatures = {keys.begin(), keys.end()}; }
    void Unlock(std::span<const ManagedFeatureKey> keys) { _unlockedFeatures.insert(keys.begin(), keys.end()); }
    void Set(ManagedFeatureKey key, bool unlocked);

private:
    Features _unlockedFeatures;
};

}
