#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

struct IAcquisitionGuideActionProvider;

// Leads to the first place of a guide that is open now. Features bind a provider for each kind of place that they own.
class AcquisitionGuideService : public Object, public IAcquisitionGuideService {
public:
    using Interfaces = Types<IAcquisitionGuideService>;

    AcquisitionGuideService(Container& container, const Framework::IFeatureLock& featureLock, Framework::Alert& alert)
        : _container(container), _featureLock(featureLock), _alert(alert) {}

    bool CanExecute(const AcquisitionGuide& guide) const override { return TryGetAction(guide).has_value(); }
    std::optional<AcquisitionGuideAction> TryGetAction(const AcquisitionGuide& guide) const override;
    Task<bool> TryExecuteAsync(AcquisitionGuide guide) override;
    Task<bool> ExecuteOrCommonErrorAlertAsync(AcquisitionGuide guide) override;
    Task<bool> ExecuteOrErrorAlertAsync(AcquisitionGuide guide, TextKey errorAlert) override;
    std::optional<TextKey> TryGetActionButtonTextKey(const AcquisitionGuide& guide) const override;

private:
    using Providers = Dictionary<AcquisitionGuideType, IAcquisitionGuideActionProvider*>;
    const Providers& GetProviders() const;

    // Where the providers are found when they are first needed, since the places behind them ask for this service.
    Container& _container;
    const Framework::IFeatureLock& _featureLock;
    Framework::Alert& _alert;
    mutable Providers _providers;
};

// For where nothing may lead away.
class MockAcquisitionGuideService : public Object, public IAcquisitionGuideService {
public:
    using Interfaces = Types<IAcquisitionGuideService>;

    bool CanExecute(const AcquisitionGuide&) const override { return false; }
    std::optional<AcquisitionGuideAction> TryGetAction(const AcquisitionGuide&) const override { return {}; }
    Task<bool> TryExecuteAsync(AcquisitionGuide) override { return Task<bool>::FromResult(false); }
    // The player does not hear of it.
    Task<bool> ExecuteOrCommonErrorAlertAsync(AcquisitionGuide) override { return Task<bool>::FromResult(true); }
    Task<bool> ExecuteOrErrorAlertAsync(AcquisitionGuide, TextKey) override { return Task<bool>::FromResult(true); }
    std::optional<TextKey> TryGetActionButtonTextKey(const AcquisitionGuide&) const override { return {}; }
};

}
