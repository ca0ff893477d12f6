#pragma once

#include <memory>

#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// What the player finds on a tour. Each task gives what he got, which is his by then.
struct ICityTourApiProcessor {
    virtual ~ICityTourApiProcessor() = default;
    virtual Task<ItemUpdateCommitResult> ReceiveCityTourRewardAsync(CityTourRewardTier tier) = 0;
    virtual Task<ItemUpdateCommitResult> ReceiveCityTourPickUpPipoAsync() = 0;
    virtual Task<> AddHaveMetPipoAsync(PerkKey perkKey) = 0;
};

// Asks the server. What makes the tour complete counts it.
class CityTourApiProcessor : public Object, public ICityTourApiProcessor {
public:
    using Interfaces = Types<ICityTourApiProcessor>;

    CityTourApiProcessor(Network::IPipoApi& pipoApi, Network::ICityTourApi& cityTourApi, Transactor& transactor,
                         const CityTourModeInputModel& tour);

    Task<ItemUpdateCommitResult> ReceiveCityTourRewardAsync(CityTourRewardTier tier) override;
    Task<ItemUpdateCommitResult> ReceiveCityTourPickUpPipoAsync() override;
    Task<> AddHaveMetPipoAsync(PerkKey perkKey) override;

private:
    Network::IPipoApi& _pipoApi;
    Network::ICityTourApi& _cityTourApi;
    Transactor& _transactor;
    const std::shared_ptr<CityTourRecord> _cityTourRecord;
};

// For tours that the server does not know of. Each box seems to hold the same.
class EmptyCityTourApiProcessor : public Object, public ICityTourApiProcessor {
public:
    using Interfaces = Types<ICityTourApiProcessor>;

    Task<ItemUpdateCommitResult> ReceiveCityTourRewardAsync(CityTourRewardTier tier) override;
    Task<ItemUpdateCommitResult> ReceiveCityTourPickUpPipoAsync() override;
    Task<> AddHaveMetPipoAsync(PerkKey) override { return {}; }
};

}
