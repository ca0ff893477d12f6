#pragma once

#include <optional>

#include "Base/Records/PlayCondition.h"
#include "Base/Types/TimeValues.h"
#include "Features/Shop/Fwd.h"

// What the player may do just now with what the shop sells.
namespace Nimb::Game {

enum class MerchandiseAvailabilityType {
    Available,
    NeedWaitForOpen,
    NeedPlayCondition,
    NeedMembership,
    // Of single packages, never of their groups.
    NeedWaitForReset,
    PrevPackageNotPurchased,
    AvailablePeriodEnded,
    Closed
};

struct MerchandiseAvailability {
    using Type = MerchandiseAvailabilityType;

    static MerchandiseAvailability Closed() { return {}; }
    static MerchandiseAvailability AvailablePeriodEnded() { return {Type::AvailablePeriodEnded}; }
    static MerchandiseAvailability Available(std::optional<UtcTime> expireTime) {
        return {.Availability = Type::Available, .ExpireTime = expireTime};
    }
    static MerchandiseAvailability NeedWaitForOpen(UtcTime availableTime) {
        return {.Availability = Type::NeedWaitForOpen, .AvailableTime = availableTime, .ExpireTime = availableTime};
    }
    static MerchandiseAvailability NeedPlayCondition(const Base::PlayCondition& condition) {
        return {.Availability = Type::NeedPlayCondition, .PlayCondition = condition};
    }
    static MerchandiseAvailability NeedMembership() { return {Type::NeedMembership}; }
    static MerchandiseAvailability NeedWaitForReset(UtcTime availableTime) {
        return {.Availability = Type::NeedWaitForReset, .AvailableTime = availableTime};
    }
    static MerchandiseAvailability PrevPackageNotPurchased() { return {Type::PrevPackageNotPurchased}; }

    bool IsAvailable() const { return Availability == Type::Available; }
    bool ShouldShowGroupInList() const { return IsAvailable() || Availability == Type::NeedMembership; }
    bool operator==(const MerchandiseAvailability&) const = default;

    Type Availability = Type::Closed;
    // What the player has to do first.
    std::optional<Base::PlayCondition> PlayCondition = {};
    // When it opens or can be bought again.
    UtcTime AvailableTime = {};
    // Until then all of this holds.
    std::optional<UtcTime> ExpireTime = {};
};

// Of what pays every day, for as long as it does.
struct MerchandisePeriodicAvailability {
    static MerchandisePeriodicAvailability Active(UtcTime until) { return {true, until}; }
    static MerchandisePeriodicAvailability NotActive() { return {}; }

    bool operator==(const MerchandisePeriodicAvailability&) const = default;

    bool IsActive = false;
    UtcTime ActiveUntil = {};
};

enum class MerchandiseMembershipAvailability { Available, NeedPlayCondition, Closed };
enum class MerchandiseLiteMembershipAvailabilityType {
    Available,
    NeedPlayCondition,
    Activated,
    NeedWaitForReset,
    Closed
};

struct MerchandiseLiteMembershipAvailability {
    using Type = MerchandiseLiteMembershipAvailabilityType;

    bool IsVisible() const { return Availability == Type::Available || Availability == Type::Activated; }
    bool operator==(const MerchandiseLiteMembershipAvailability&) const = default;

    Type Availability = Type::Closed;
    // When it ends, or can be bought again.
    std::optional<UtcTime> ExpireTime = {};
};

}
