/*
 * Wraps a bare feature type in a ManagedFeature whose second member is empty and forwards it, so
 * implementers only write the virtual overloads.
 */
#include "Framework/System/IFeatureLock.h"

#include "Data/Tables/Interface/ManagedFeatureTable.h"

namespace Nimb::Framework {

bool IFeatureLock::IsLocked(FeatureType feature) const { return IsLocked(ManagedFeature{feature, {}}); }

Subscription IFeatureLock::SubscribeOneShot(FeatureType feature, std::function<void()> callback) {
    return SubscribeOneShot(ManagedFeature{feature, {}}, std::move(callback));
}

}
