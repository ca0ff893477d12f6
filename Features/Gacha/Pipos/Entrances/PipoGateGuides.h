#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Openers/Guides.h"

// Lead players to the gates who lack a Pipo.
namespace Nimb::Game {

// The guide names the gate.
class AcquisitionGuideActionProvider_StaticPipoGate : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    AcquisitionGuideActionProvider_StaticPipoGate(PerkPipoGachaPanelOpener& opener, const PipoGates& gates)
        : _opener(opener), _gates(gates) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::StaticPipoGate; }
    TextKey ActionButtonTextKey() const override;
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    PerkPipoGachaPanelOpener& _opener;
    const PipoGates& _gates;
};

// The guide names the Pipo, for whom the first gate is found that may bring it now.
class AcquisitionGuideActionProvider_DynamicPipoGate : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    AcquisitionGuideActionProvider_DynamicPipoGate(PerkPipoGachaPanelOpener& opener, const PipoGates& gates)
        : _opener(opener), _gates(gates) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::DynamicPipoGate; }
    TextKey ActionButtonTextKey() const override;
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    PerkPipoGachaPanelOpener& _opener;
    const PipoGates& _gates;
};

}
