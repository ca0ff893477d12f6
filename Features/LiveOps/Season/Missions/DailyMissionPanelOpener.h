#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Season/Fwd.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// Leads to the missions of today and to the pass of the season. What is over is fetched anew before.
class DailyMissionPanelOpener : public Object {
public:
    struct Services {
        const DailyMissionRecordSet& Missions;
        VeskPassRecord& Pass;
        const VeskPassSeason& Season;
        Network::IDailyMissionApi& MissionApi;
        Network::IVeskPassApi& PassApi;
        Model::Transactor& Transactor;
        const Base::Calendar& Calendar;
        SignalBus& Signals;
        Framework::Alert& Alert;
        Framework::PanelOpener& Panels;
        Optional<IUnreadMailStatusUpdater> Mails;
    };

    explicit DailyMissionPanelOpener(const Services& services) : _services(services) {}

    // Ends when the panel is there. Between seasons there is none, which the player is told.
    Task<> OpenAsync();

private:
    Task<> PushAsync();
    // False when there is no season any more.
    Task<bool> RefreshSeasonAsync();

    const Services& _services;
    OneFlow _opening;
};

class ShowDailyMissionPanelBehaviour : public ActionBehaviour {
public:
    void Execute() override { _dailyMissionPanelOpener->OpenAsync(); }
    static void Describe(ComponentRecord<ShowDailyMissionPanelBehaviour>& record);

private:
    DailyMissionPanelOpener* _dailyMissionPanelOpener = nullptr;
};

// To where the pass is filled.
class DailyMissionWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    DailyMissionWays(DailyMissionPanelOpener& opener, const VeskPassSeason& season,
                     const Framework::IFeatureLock& featureLock)
        : _opener(opener), _season(season), _featureLock(featureLock) {}

    std::vector<Way> GetWays() override;

private:
    DailyMissionPanelOpener& _opener;
    const VeskPassSeason& _season;
    const Framework::IFeatureLock& _featureLock;
};

}
