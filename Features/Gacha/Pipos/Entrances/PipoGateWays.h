#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

// To the gates, for whatever counts new Pipos and their levels.
class PipoGateWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    explicit PipoGateWays(PerkPipoGachaPanelOpener& opener) : _opener(opener) {}

    std::vector<Way> GetWays() override;

private:
    PerkPipoGachaPanelOpener& _opener;
};

}
