#pragma once

#include <optional>
#include <vector>

#include "Data/Tables/Gacha/PipoGachaGateTable.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

struct PipoGate {
    PipoGachaGateInfo Info;
    // Set for the first draw of a new player, which costs nothing.
    std::optional<PipoGachaTutorialKey> Tutorial;
};

// The gates that are open for the player now.
class PipoGates : public Object {
public:
    PipoGates(const PipoGachaGateTable& gates, const PipoGachaTutorialTable& tutorials, const PipoGachaChances& chances,
              const GeneralSettings& settings, const QuestRecordSet& quests, const IClock& clock)
        : _gates(gates),
          _tutorials(tutorials),
          _chances(chances),
          _settings(settings),
          _quests(quests),
          _clock(clock) {}

    std::vector<PipoGate> List() const;
    // False for one that there is not.
    bool IsOpen(const PipoGachaGateKey& gate) const;
    // The first one that may bring the Pipo.
    std::optional<PipoGachaGateKey> FindFor(PerkKey pipo) const;

private:
    bool IsOpen(const PipoGachaGateInfo& gate) const;
    // A quest asks for it, and has counted none yet.
    bool IsFirstDraw() const;

    const PipoGachaGateTable& _gates;
    const PipoGachaTutorialTable& _tutorials;
    const PipoGachaChances& _chances;
    const GeneralSettings& _settings;
    const QuestRecordSet& _quests;
    const IClock& _clock;
};

}
