/*
 * Declares a way provider that leads nowhere by itself but translates a spending condition into a
 * deed and passes it to IForceUIMoveService.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Data {
class FunctionalItemTable;
}

namespace Nimb::Game {

struct IForceUIMoveService;

// To where players need what they are asked to spend.
class SpendingWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    SpendingWays(const Data::FunctionalItemTable& items, Later<IForceUIMoveService> ways)
        : _items(items), _ways(ways) {}

    std::vector<Way> GetWays() override;

private:
    using FindDeed = PlayEventType (SpendingWays::*)(const PlayCondition& condition) const;

    // Both groups of kinds share this builder and differ only in the finder, which must match the
    // FindDeed signature, const included.
    Way To(std::vector<PlayEventType> kinds, FindDeed find);
    // The deed that it is spent on.
    PlayEventType FindDeedForItem(const PlayCondition& condition) const;
    PlayEventType FindDeedForCurrency(const PlayCondition& condition) const;

    const Data::FunctionalItemTable& _items;
    // Reached only inside the lambdas, never in the constructor.
    const Later<IForceUIMoveService> _ways;
};

}
