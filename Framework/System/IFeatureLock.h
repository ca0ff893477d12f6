#pragma once

#include <functional>

#include "Base/Types/FeatureType.h"
#include "Engine/Core/Event.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Data {
struct ManagedFeature;
}

namespace Nimb::Framework {

// What the player may not use yet, or not now.
struct IFeatureLock {
    virtual ~IFeatureLock() = default;
    virtual bool IsLocked(const ManagedFeature& feature) const = 0;
    // Calls back once, when the feature unlocks. Never for a feature that is not locked now.
    virtual Subscription SubscribeOneShot(const ManagedFeature& feature, std::function<void()> callback) = 0;

    // The same for a feature as a whole.
    bool IsLocked(FeatureType feature) const;
    bool IsUnlocked(FeatureType feature) const { return !IsLocked(feature); }
    bool IsUnlocked(const ManagedFeature& feature) const { return !IsLocked(feature); }
    Subscription SubscribeOneShot(FeatureType feature, std::function<void()> callback);
};

// Locks nothing.
struct DumbFeatureLock : IFeatureLock {
    using IFeatureLock::IsLocked;
    using IFeatureLock::SubscribeOneShot;
    bool IsLocked(const ManagedFeature&) const override { return false; }
    Subscription SubscribeOneShot(const ManagedFeature&, std::function<void()>) override { return {}; }
};

}
