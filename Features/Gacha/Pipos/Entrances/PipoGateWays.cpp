/*
 * Offers one way to the gates for three play events; its callbacks ignore the condition and need
 * this object to stay alive.
 */
#include "Features/Gacha/Pipos/Entrances/PipoGateWays.h"

#include "Features/Gacha/Pipos/Gates/PerkPipoGachaPanelOpener.h"

namespace Nimb::Game {

std::vector<Way> PipoGateWays::GetWays() {
    using enum PlayEventType;
    return {{{PipoLevel, PipoGachaCount, Event_PipoGachaCount},
             [this](const PlayCondition&) { return _opener.CanOpen(); },
             [this](const PlayCondition&) { return _opener.OpenAsync(); }}};
}

}
