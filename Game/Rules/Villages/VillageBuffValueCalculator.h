#pragma once

#include "Base/Types/BuildingType.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// What the buffs of the player's buildings change in the whole village.
struct IVillageBuffValueCalculator {
    virtual ~IVillageBuffValueCalculator() = default;
    // All throw an InvalidOperationException for a buff that no row has, or that is only on or off.
    virtual bool IsOn(VillageBuffType type) const = 0;
    virtual double CalculateRatio(VillageBuffType type) const = 0;
    virtual Milliseconds Calculate(VillageBuffType type, Milliseconds duration) const = 0;
};

class VillageBuffValueCalculator : public Object, public IVillageBuffValueCalculator {
public:
    using Interfaces = Types<IVillageBuffValueCalculator>;

    VillageBuffValueCalculator(const VillageBuffRecord& buffs, const VillageBuffTable& table)
        : _buffs(buffs), _table(table) {}

    bool IsOn(VillageBuffType type) const override;
    double CalculateRatio(VillageBuffType type) const override;
    Milliseconds Calculate(VillageBuffType type, Milliseconds duration) const override;

private:
    const VillageBuffRecord& _buffs;
    const VillageBuffTable& _table;
};

}
