#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/CityTour/Ways/CityTourPlaces.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"

namespace Nimb::Game {

class PipoControlModeInputFactory;
enum class CityTourRun;
struct CityTourTotalRewardContainer;
struct IPipoStartPositionCalculator;

// Lets the player walk through the village of a host, in which his boxes and Pipos are put up.
class CityTourModeStarter : public Object {
public:
    struct Services {
        Container& Scene;
        GameModeManager& Modes;
        const ICoordTranslator& Coords;
        VillageLayoutRepo& Layouts;
        const CityTourSettings& Settings;
        const PipoControlModeInputFactory& Inputs;
        IPipoStartPositionCalculator& StartPositions;
        PublishedBlueprintRecordRepoCache& Blueprints;
        const MypoRecord& Mypo;
        const PipoAppearanceServiceCollection& Appearances;
        const IClock& Clock;
        const CityTourBoxDesignTable& BoxDesigns;
    };
    // Whether the server knows of the tour.
    enum class Kind { Requested, Unrequested };
    struct Tour {
        CityTourEntryGuid Entry;
        std::shared_ptr<CityTourRecord> Record;
        std::shared_ptr<VillageRecord> Village;
        CityTourCandidates Candidates;
        Kind RequestedStartTour;
        CityTourRun Run;
    };

    explicit CityTourModeStarter(const Services& services) : _services(services) {}

    // The player has to be between two worlds.
    Task<> StartAsync(Tour tour) const;

private:
    CityTourModeInputModel CreateFinds(Tour& tour) const;
    PipoControlModeInputModel CreateInputs(const Tour& tour) const;
    Task<std::shared_ptr<CityTourBoxCatalog>> LoadBoxesAsync() const;
    void Bind(Container& mode, const Tour& tour, std::shared_ptr<PublishedBlueprintRecordSet> blueprints) const;

    const Services _services;
};

}
