#pragma once

#include <memory>

#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class AchievementBoardDesignSettings;

class AchievementBoardPopupOpener : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;
    struct Services {
        const IClock& Clock;
        const AchievementDataTable& Seasons;
        const AchievementRecordSet& Records;
        Network::IAchievementApi& Api;
        Model::Transactor& Transactor;
        const Framework::IFeatureLock& FeatureLock;
        Framework::ILoadingFlag& Loading;
        Framework::PopupOpener& Popups;
    };

    explicit AchievementBoardPopupOpener(const Services& services) : _services(services) {}

    // The board of this season, once it is there. Null between the seasons.
    Task<SceneObject*> TryOpenAsync();
    // Wherever points are asked for.
    std::vector<Way> GetWays() override;
    // Of the board that opened last.
    const std::shared_ptr<AchievementBoardDesignSettings>& Design() const { return _design; }

private:
    Task<> FetchIfNewAsync(const AchievementDataInfo& season);

    const Services& _services;
    std::shared_ptr<AchievementBoardDesignSettings> _design;
};

// Each board has its own look, for all that is in it.
class AchievementBoardPopupInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

// Once a day the board opens by itself.
class AchievementBoardPopupInterruptionHandler : public Object, public IInterruptionHandler {
public:
    explicit AchievementBoardPopupInterruptionHandler(AchievementBoardPopupOpener& opener) : _opener(opener) {}

    void OnReserved(const SharedInterruptionArgument&) override {}
    Task<> PlayAsync() override;

private:
    AchievementBoardPopupOpener& _opener;
};

}
