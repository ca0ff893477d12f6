/*
 * Gives the poses of a Pipo from the placement table through an interface, so that users depend on
 * neither the table nor its layout.
 */
#pragma once

#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Game {

struct IPipoPoseProvider {
    virtual ~IPipoPoseProvider() = default;
    // That this Pipo can take.
    virtual const std::vector<PoseInfo>& Get(PerkKey key) const = 0;
};

class PipoPoseProvider : public Object, public IPipoPoseProvider {
public:
    using Interfaces = Types<IPipoPoseProvider>;

    explicit PipoPoseProvider(const PerkPipoPlacementTable& placements) : _placements(placements) {}
    const std::vector<PoseInfo>& Get(PerkKey key) const override { return _placements[key].Pose; }

private:
    // Held by reference, so the table has to outlive the provider.
    const PerkPipoPlacementTable& _placements;
};

}
