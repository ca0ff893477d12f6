#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Ways/CityTourModeStarter.h"

namespace Nimb::Framework {
class Alert;
struct ILoadingFlag;
}
namespace Nimb::Model {
enum class CityTourPerkPipoStatus;
struct SessionDataStore;
}
namespace Nimb::Network {
struct ICellApi;
struct ISimpleUserRecordRepo;
}

namespace Nimb::Game {

class CityTourTransitioner;

// Starts a tour, or goes on with the one that was left. What cannot be reached is told before anything is paid.
class CityTourModeStartFlow : public Object {
public:
    struct Services {
        Network::ICellApi& CellApi;
        Framework::ILoadingFlag& Loading;
        Framework::Alert& Alert;
        Network::ICityTourApi& CityTourApi;
        Transactor& Changes;
        CityTourTransitioner& Transitioner;
        const CityTourModeStarter& Starter;
        const VillagePlaceCandidatePointCalculator& Places;
        const PerkPipoRecordSet& Pipos;
        SessionDataStore& Session;
    };

    explicit CityTourModeStartFlow(const Services& services) : _services(services) {}

    // The callback runs once the screen is covered. Nothing happens while another start is on its way.
    Task<> StartAsync(CityTourEntryGuid cityTourEntryGuid, UserInfoRecord hostUserInfoRecord, CityTourRun run,
                      std::function<void()> onFaded);
    // Without asking the server for a tour.
    Task<> StartAsync(CityTourRecord cityTourRecord);

    CityTourCandidates CreateCandidates(const VillageRecord& villageRecord) const;
    CityTourPerkPipoStatus GetPerkPipoStatus(const Protocol::ProtoStartCityTourRes& proto) const;

private:
    Task<> RequestAsync(CityTourEntryGuid entry, UserInfoRecord host, CityTourRun run, std::function<void()> onFaded);
    // Null when there is nothing to see, which the player is told.
    Task<std::shared_ptr<VillageRecord>> FetchVillageAsync(HomeAddress address) const;
    Task<> EnterAsync(CityTourModeStarter::Tour tour, std::function<void()> onFaded);

    const Services _services;
    OneFlow _flow;
};

}
