#pragma once

#include <array>

#include "Data/Preferences/NewMarks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingCatalog/Fwd.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Game/Openers/VillageEdit.h"

// Whether the catalog has something that the player has not looked at yet. Whoever changes the marks updates these.
namespace Nimb::Game {

// On while a building of that type has such a dot.
class BuildTypeRedDotFlag : public Framework::RedDotFlag {
public:
    BuildTypeRedDotFlag(BuildingType buildingType, DotFlagType dotFlagType,
                        const BuildingRedDotStateRegistry& registry);

    BuildingType Type() const { return _buildingType; }
    // Gives the new value.
    bool UpdateAndNotify();

private:
    bool HasDot() const { return _registry.Contains(_buildingType, _dotFlagType); }

    const BuildingType _buildingType;
    const DotFlagType _dotFlagType;
    const BuildingRedDotStateRegistry& _registry;
};

class BuildingRedDotFlagRepo : public Object, public IBuildingRedDotFlagRepo {
public:
    using Interfaces = Types<IBuildingRedDotFlagRepo>;
    explicit BuildingRedDotFlagRepo(const BuildingRedDotStateRegistry& registry);

    bool GetValue(BuildingType buildingType) const override { return FlagOf(buildingType).Value(); }
    bool UpdateAndNotify(BuildingType buildingType) override { return GetFlag(buildingType).UpdateAndNotify(); }
    void UpdateAllAndNotify() override;
    Subscription Subscribe(BuildingType buildingType, std::function<void()> onChange) override;

    BuildTypeRedDotFlag& GetFlag(BuildingType buildingType) { return _flags.at(IndexOf(buildingType)); }
    // New Pipos have made a special building possible.
    const BuildTypeRedDotFlag& GetFlagGreen() const { return _green; }

private:
    static std::size_t IndexOf(BuildingType type) {
        return static_cast<std::size_t>(BuildingTypeUtils::ToArrayIndex(type));
    }
    const BuildTypeRedDotFlag& FlagOf(BuildingType type) const { return _flags.at(IndexOf(type)); }

    std::array<BuildTypeRedDotFlag, BuildingTypeUtils::All.size()> _flags;
    BuildTypeRedDotFlag _green;
};

// On while the player has blueprints that are new to him.
class BlueprintItemRedDotFlag : public Framework::RedDotFlag {
public:
    explicit BlueprintItemRedDotFlag(const NewBlueprintRegistry& registry) : _registry(registry) {
        SetValue(registry.Any());
    }
    void UpdateAndNotify() { SetValueAndNotify(_registry.Any()); }

private:
    const NewBlueprintRegistry& _registry;
};

}
