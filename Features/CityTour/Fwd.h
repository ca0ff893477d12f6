#pragma once

#include "Features/VillageLife/Fwd.h"

namespace Nimb::Data {
struct CityTourBoxDesignInfo;
}
namespace Nimb::Model {
class CityTourRecord;
class Transactor;
struct CityTourEntryRecord;
}
namespace Nimb::Network {
struct ICityTourApi;
struct IPipoApi;
}

// The player walks through the village of somebody else, where boxes and a Pipo wait to be found. Ways leads there and
// home again, Finds is what waits, and Films are what he sees meanwhile.
namespace Nimb::Game {

class CityTourBoxCatalog;
class CityTourBoxRewardInteractionBehaviour;
class CityTourEntryRewardNotiOpener;
class CommonPopupOpener;
class ShareImageBehaviour;
class UIActiveVehicleAndPipoToggleBehaviour;
class VillagePlaceCandidatePointCalculator;
struct CityTourBoxRewardModel;
struct CityTourInteractionPipoModel;
struct CityTourModeEventBus;
struct CityTourModeInputModel;
struct ICityTourApiProcessor;

}
