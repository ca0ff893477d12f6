/*
 * Notes the keys of features as unlock commands come in, and tells whether a given feature is
 * among them until it is marked as checked. Keys are stored as they come and matched to a feature
 * through the table only when asked.
 */
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryUnlockedState.h"

#include <algorithm>

#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

BlueprintMagazineCategoryUnlockedState::BlueprintMagazineCategoryUnlockedState(TransactionNotifier& notifier,
                                                                               const ManagedFeatureTable& features)
    : _features(features) {
    _unlocks += notifier.Subscribe<UnlockManagedFeatureCommand>([this](const UnlockManagedFeatureCommand& command) {
        _unlockedRecently.insert(command.UnlockedFeatures.begin(), command.UnlockedFeatures.end());
    });
    _unlocks += notifier.Subscribe<SetManagedFeatureCommand>([this](const SetManagedFeatureCommand& command) {
        // A command that locks a feature adds nothing, and it doesn't remove a key noted earlier
        // either.
        if (command.Unlocked) _unlockedRecently.insert(command.ManagedFeatureKey);
    });
}

bool BlueprintMagazineCategoryUnlockedState::IsOf(const ManagedFeatureKey& key, const ManagedFeature& feature) const {
    const ManagedFeatureInfo* row = _features.TryGetValue(key);
    // A key without a row in the table, or with a row of another type, matches no feature.
    return row && row->FeatureType == ManagedFeatureType::Contents && row->TryGetManagedFeature() == feature;
}

bool BlueprintMagazineCategoryUnlockedState::IsUnlockedRecently(const ManagedFeature& feature) const {
    return std::ranges::any_of(_unlockedRecently, [&](const auto& key) { return IsOf(key, feature); });
}

void BlueprintMagazineCategoryUnlockedState::SetChecked(const ManagedFeature& feature) {
    // Removes every key that matches, since one left behind would keep the feature marked as
    // recent.
    std::erase_if(_unlockedRecently, [&](const auto& key) { return IsOf(key, feature); });
}

}
