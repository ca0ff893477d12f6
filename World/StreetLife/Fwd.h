#pragma once

#include "World/Catalogs/Fwd.h"
#include "World/Core/Fwd.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Data {

struct StreetObjectSettings;

}

namespace Nimb::Game {

class PipoSpawnSystem;
class PipoUpdateSystem;
class VehicleEntityFactory;
class VehicleRailFactory;
class VehicleSpawnService;
struct PlannedVehicle;
struct VehicleMaterials;
class VillagerFactory;

}
