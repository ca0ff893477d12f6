/*
 * Keeps tutorial flags packed into words that grow on demand, and unlocked features as a set of
 * keys.
 */
#include "Model/Records/Players/UnlockRecords.h"

#include "Base/Types/Value.h"
#include "Protocol/Entities/ManagedFeature.pb.h"

namespace Nimb::Model {

void TutorialFlagRecord::Set(int index) {
    // Must come before the resize: Has is false for negative indexes too, and only without them
    // can the resize do nothing but grow.
    if (index < 0) ThrowOutOfRange("index", index);
    // With 64 flags to a word, index 130 lies in word 2, so the vector grows to 3 words.
    if (!Has(index)) _tutorialFlags.resize(WordOf(index) + 1);
    _tutorialFlags[WordOf(index)].Set(index);
}

void TutorialFlagRecord::Unset(int index) {
    if (Has(index)) _tutorialFlags[WordOf(index)].Unset(index);
}

ManagedFeatureRecord::ManagedFeatureRecord(const ProtoList<Protocol::ProtoManagedFeature>& features) {
    for (const auto& feature : features) {
        // A feature under maintenance still counts as unlocked here if its state says so.
        const bool isUnlocked = feature.state() == Protocol::ProtoManagedFeatureState::Unlocked ||
                                feature.state() == Protocol::ProtoManagedFeatureState::MaintenanceUnlocked;
        if (isUnlocked) _unlockedFeatures.emplace(feature.key());
    }
}

void ManagedFeatureRecord::Set(ManagedFeatureKey key, bool unlocked) {
    if (unlocked) {
        _unlockedFeatures.insert(key);
    } else {
        _unlockedFeatures.erase(key);
    }
}

}
