/*
 * Keeps flags for the building types in step with the marks in the registry. A flag reads the
 * registry when it is made and when it is told to update, so a changed mark goes unnoticed until
 * then.
 */
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"

namespace Nimb::Game {

using enum BuildingType;
using enum DotFlagType;

BuildTypeRedDotFlag::BuildTypeRedDotFlag(BuildingType buildingType, DotFlagType dotFlagType,
                                         const BuildingRedDotStateRegistry& registry)
    : _buildingType(buildingType), _dotFlagType(dotFlagType), _registry(registry) {
    // Set without notice, as nobody can have subscribed during construction.
    SetValue(HasDot());
}

bool BuildTypeRedDotFlag::UpdateAndNotify() {
    SetValueAndNotify(HasDot());
    return Value();
}

// GetFlag looks these up by ToArrayIndex, so their order must match it.
BuildingRedDotFlagRepo::BuildingRedDotFlagRepo(const BuildingRedDotStateRegistry& registry)
    : _flags{{{Special, NewDot, registry},
              {Residence, NewDot, registry},
              {Shop, NewDot, registry},
              {Attraction, NewDot, registry}}},
      _green(Special, GreenDot, registry) {}

void BuildingRedDotFlagRepo::UpdateAllAndNotify() {
    _green.UpdateAndNotify();
    for (BuildTypeRedDotFlag& flag : _flags) flag.UpdateAndNotify();
}

// Reaches the NewDot flags only, not the green one.
Subscription BuildingRedDotFlagRepo::Subscribe(BuildingType buildingType, std::function<void()> onChange) {
    return GetFlag(buildingType).OnChange.Subscribe([onChange = std::move(onChange)](bool) { onChange(); });
}

}
