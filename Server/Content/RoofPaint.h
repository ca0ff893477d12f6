#pragma once

#include <unordered_map>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/BlockKeys.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Gives the houses of each village two roof colours of their own, so that neighbours differ from afar.
class RoofPaint {
public:
    RoofPaint(const GameRules& rules, int villageNumber);
    // One that nobody has changed yet.
    void Paint(Protocol::ProtoVillageDetail& village) const;
    void Paint(BuildingBlueprint& blueprint) const;

private:
    const GameRules& _rules;
    std::unordered_map<BlockKey, BlockKey> _painted;
};

}
