/*
 * Takes the payment for a ride: it waits for the arrival task first and only then calls the taxi
 * API, whose result goes to the transactor through CommitAsync.
 */
#include "Features/PipoControl/Taxi/DroneTaxiFare.h"

#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/DroneTaxiApi.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredDroneTaxiFare("DroneTaxiFare", [](Container& container) {
    container.BindSingle<DroneTaxiFare>();
});

}

Task<> DroneTaxiFare::PayDroneTaxiAsync(Task<> arrival) const {
    co_await arrival;
    co_await CommitAsync(_transactor, _droneTaxiApi.PayDroneTaxiAsync());
}

}
