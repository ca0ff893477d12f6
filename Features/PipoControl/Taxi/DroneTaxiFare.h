#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Network {
struct IDroneTaxiApi;
}

namespace Nimb::Game {

// Lasts as long as the game, so that the player sees what he has paid also when his walk ends meanwhile.
class DroneTaxiFare : public Object {
public:
    DroneTaxiFare(Network::IDroneTaxiApi& droneTaxiApi, Transactor& transactor)
        : _droneTaxiApi(droneTaxiApi), _transactor(transactor) {}

    Task<> PayDroneTaxiAsync(Task<> arrival) const;

private:
    Network::IDroneTaxiApi& _droneTaxiApi;
    Transactor& _transactor;
};

}
